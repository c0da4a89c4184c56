import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { PictureRow } from './PictureRow';
import {
  isFooterAllTicked,
  isHeaderAllTicked,
  withDetails,
  withFooterTicked,
  withHeaderTicked,
} from './record';
import { DetailRow, Heading } from './rows';
import { Section } from './Section';
import type { Band, Editor } from './useEditor';

const bands = {
  header: {
    name: 'Header',
    title: 'Default NVR Header \n(Personal Details)',
    detailsTile: 'Enter Personal \nDetails',
    isAllTicked: isHeaderAllTicked,
    withTicked: withHeaderTicked,
    // Name, degree and number are always printed.
    notAll: 'mixed',
  },
  footer: {
    name: 'Footer',
    title: 'Default NVR Footer \n(Clinic/Hospital Details)',
    detailsTile: 'Enter Clinic \nDetails',
    isAllTicked: isFooterAllTicked,
    withTicked: withFooterTicked,
    notAll: false,
  },
} as const;

interface Props {
  editor: Editor;
  band: Band;
  /** The details view. */
  children: ReactNode;
}

/** The header or the footer: made of details, or an uploaded picture. */
export function BandSection({ editor, band, children }: Props) {
  const { name, title, detailsTile, isAllTicked, withTicked, notAll } = bands[band];
  const { draft, isClinic } = editor;
  const showsTemplate = editor.showsTemplate[band];
  const isAll = isAllTicked(draft.profile);
  const usesTemplate = `is_uploaded_${band}_template_to_be_used` as const;
  const tickAll = () => {
    editor.edit((profile) => withTicked(profile, !isAll));
    if (!isAll) editor.fold({ [band]: true });
  };
  const box = { label: `Show all ${band} details`, value: isAll || notAll, onToggle: tickAll };

  return (
    <Section
      title={title}
      isOpen={editor.open[band]}
      isDisabled={draft.isStationery}
      onFold={(isOpen) => editor.fold({ [band]: isOpen })}
      box={showsTemplate ? undefined : box}
    >
      <View style={[styles.tiles, isClinic && styles.half]}>
        {!isClinic && (
          <Tile
            icon="square-edit-outline"
            label={detailsTile}
            isSelected={!showsTemplate}
            onPress={() => editor.showTemplate(band, false)}
          />
        )}
        <Tile
          icon="upload-outline"
          label={`Upload ${name} \nTemplate`}
          isSelected={showsTemplate}
          onPress={() => editor.showTemplate(band, true)}
        />
      </View>
      {showsTemplate ? (
        <>
          <Heading text={`UPLOAD ${name.toUpperCase()} TEMPLATE`} />
          {isClinic ? (
            <View style={styles.picture}>
              <PictureRow editor={editor} part={band} />
            </View>
          ) : (
            <DetailRow
              isLast
              label={`${name} Template`}
              flag={editor.details[usesTemplate]}
              onFlag={(flag) =>
                editor.edit(
                  (profile) => withDetails(profile, { [usesTemplate]: flag }),
                  `upload_${band}_error`,
                )
              }
            >
              <PictureRow editor={editor} part={band} />
            </DetailRow>
          )}
        </>
      ) : (
        children
      )}
    </Section>
  );
}

interface TileProps {
  icon: IconName;
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

function Tile({ icon, label, isSelected, onPress }: TileProps) {
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label.replace('\n', '')}
      aria-checked={isSelected}
      style={[styles.tile, isSelected && styles.selected]}
      onPress={onPress}
    >
      <Icon name={icon} size={40} />
      <Text variant="strong" style={styles.label}>
        {label}
      </Text>
      {isSelected && (
        <View style={styles.badge}>
          <Icon name="check-bold" size={14} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 12 },
  half: { width: '50%' },
  tile: {
    flex: 1,
    height: 130,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1.5,
    borderRadius: 8,
    borderColor: palette.warmGrey3,
  },
  selected: { borderColor: palette.primary, backgroundColor: palette.lightPrimary },
  label: { textAlign: 'center' },
  badge: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: palette.primary,
  },
  picture: { marginTop: 8 },
});
