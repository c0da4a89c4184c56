import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { DocumentDetails } from '@/components/documents/DocumentDetails';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type FileActionProps, PrescriptionMenuStatic } from './files/PrescriptionMenuStatic';
import { dateAndTime, timeOf, typeAndSize } from './files/rowTexts';
import type { PrescriptionFileItem } from './files/types';
import { ViewPrescription } from './prescriptionFile';

interface Props extends FileActionProps {
  data: PrescriptionFileItem;
}

/** One prescription file of a list. A tap opens it; the three dots offer the rest. */
export function PrescriptionListItem({ data, ...actions }: Props) {
  const [sheet, setSheet] = useState<'options' | 'details'>();
  const close = () => setSheet(undefined);
  const { name } = data;
  return (
    <View style={styles.card}>
      {/* It lies under the row, not around it: a screen reader finds no button inside a button. */}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={name}
        style={({ pressed }) => [styles.whole, pressed && styles.pressed]}
        onPress={() => ViewPrescription(data, actions.navigation, actions)}
      />
      <View style={styles.texts} pointerEvents="box-none">
        <View style={styles.nameLine} pointerEvents="box-none">
          <View style={styles.name} pointerEvents="none" aria-hidden>
            <Text variant="secondary" numberOfLines={2}>
              {name}
            </Text>
          </View>
          {data.showInfo && (
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`Details of ${name}`}
              style={styles.info}
              onPress={() => setSheet('details')}
            >
              <Icon name="information-outline" size={14} />
            </Pressable>
          )}
        </View>
        <View pointerEvents="none">
          <Facts data={data} />
        </View>
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Options of ${name}`}
        hitSlop={{ left: 5, right: 5 }}
        style={styles.dots}
        onPress={() => setSheet('options')}
      >
        <Icon name="dots-horizontal" />
      </Pressable>
      {sheet === 'options' && (
        <DynamicCrossModal
          hideNotch
          accessibilityLabel={name}
          subContainerStyle={styles.menu}
          onClose={close}
          onRequestClose={close}
        >
          <PrescriptionMenuStatic {...actions} selectedItem={data} dimissMenu={close} />
        </DynamicCrossModal>
      )}
      {sheet === 'details' && (
        <DocumentDetails
          title={data.docTitle}
          filedBy={data.createdBy}
          time={data.infoDateString}
          close={close}
        />
      )}
    </View>
  );
}

function Facts({ data }: { data: PrescriptionFileItem }) {
  if (data.showSizeAndType || data.showDateAndTime) {
    const when = data.showDateAndTime && dateAndTime(data);
    return (
      <>
        {data.showSizeAndType && <Text variant="caption">{typeAndSize(data)}</Text>}
        {when ? <Text variant="caption">{when}</Text> : null}
      </>
    );
  }
  const isShared = data.status?.toLowerCase() === 'shared';
  return (
    <Text variant="caption">
      {timeOf(data)}
      <Text variant="action">{'  ·  '}</Text>
      <Text variant="action" style={{ color: isShared ? palette.indicator : palette.primary }}>
        {camalize(data.status)}
      </Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: 10,
    paddingLeft: 16,
    paddingRight: 8,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  whole: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, borderRadius: 12 },
  pressed: { backgroundColor: palette.lightPrimary1 },
  texts: { flex: 1, gap: 4, paddingVertical: 10 },
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  info: {
    width: 44,
    height: 44,
    marginVertical: -12,
    paddingLeft: 8,
    justifyContent: 'center',
  },
  dots: { width: 35, height: 70, alignItems: 'center', justifyContent: 'center' },
  menu: { paddingHorizontal: 0, paddingTop: 8, paddingBottom: 12 },
});
