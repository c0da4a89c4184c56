import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { SET_CUSTOM_SECTIONS } from '@/screens/prescription/slice';
import type { CustomField, CustomSectionRecord } from '@/screens/prescription/types';
import { markTemplateChanged } from '../frame/prescriptionState';
import { StepCard } from '../frame/StepCard';
import { finishTyping } from '../frame/typing';
import type { TagInputHandle } from '../terms/TagTextInput';
import { TermField } from '../terms/TermField';
import { changedAt, fieldChips, MOST_FIELDS, withNewField, withoutField } from './customSections';
import { RenameModal } from './RenameModal';

const nothing: never[] = [];

interface Props {
  section: CustomSectionRecord;
  position: number;
  /** The input of its first field. */
  firstRef: Ref<TagInputHandle>;
}

/** One of the doctor's own sections. */
export function CustomSection({ section, position, firstRef }: Props) {
  const { custom_title: title } = section;
  const fields = section.fields ?? [];
  const [renamed, setRenamed] = useState<'section' | number>();

  const sectionsNow = () => currentPrescription().customSection;
  const fieldsNow = () => sectionsNow()[position]?.fields ?? [];
  const change = (changes: Partial<CustomSectionRecord>) =>
    put(SET_CUSTOM_SECTIONS, changedAt(sectionsNow(), position, changes));
  const changeField = (at: number, changes: Partial<CustomField>) =>
    change({ fields: changedAt(fieldsNow(), at, changes) });
  /** Inputs go by position: their text becomes a chip of its own field before anything moves. */
  const afterTyping = (action: () => void) => () => {
    finishTyping();
    action();
  };
  const remove = () =>
    put(
      SET_CUSTOM_SECTIONS,
      sectionsNow().filter((_, at) => at !== position),
    );

  return (
    <>
      <StepCard
        header={title}
        settingIcon="pencil-outline"
        settingIconLabel={`Rename ${title}`}
        settingIconOnPress={afterTyping(() => setRenamed('section'))}
        rightIcon="trash-can-outline"
        rightIconLabel={`Delete ${title}`}
        rightIconOnPress={afterTyping(remove)}
        stylesChildren={styles.body}
      >
        {fields.map(({ field_title, value }, at) => (
          <View key={at}>
            <View style={styles.heading}>
              <Text variant="strong" text={field_title} style={styles.title} />
              <IconButton
                icon="pencil-outline"
                label={`Rename ${field_title}`}
                size={20}
                onPress={afterTyping(() => setRenamed(at))}
              />
              <IconButton
                icon="trash-can-outline"
                label={`Delete ${field_title}`}
                size={20}
                onPress={afterTyping(() => change({ fields: withoutField(fieldsNow(), at) }))}
              />
            </View>
            <TermField
              ref={at === 0 ? firstRef : undefined}
              label={field_title}
              height={84}
              chips={value ?? nothing}
              onChange={(chips) => {
                changeField(at, { value: fieldChips(chips) });
                markTemplateChanged();
              }}
            />
          </View>
        ))}
        {fields.length < MOST_FIELDS && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Add Field to ${title}`}
            style={styles.add}
            onPress={afterTyping(() => change({ fields: withNewField(fieldsNow()) }))}
          >
            <Icon name="plus" size={20} />
            <Text variant="strong" text="Add Field" style={styles.addText} />
          </Pressable>
        )}
      </StepCard>
      {renamed !== undefined && (
        <RenameModal
          header={renamed === 'section' ? 'Rename section' : 'Rename Field'}
          renameString={renamed === 'section' ? title : fields[renamed].field_title}
          onButtonPress={(text) =>
            renamed === 'section'
              ? change({ custom_title: text })
              : changeField(renamed, { field_title: text })
          }
          onClose={() => setRenamed(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: 4, paddingTop: 4 },
  heading: { flexDirection: 'row', alignItems: 'center', marginRight: -12 },
  title: { flex: 1 },
  add: {
    height: 44,
    alignSelf: 'flex-end',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginBottom: -12,
  },
  addText: { color: palette.navyTwo },
});
