import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DashedLine } from '@/components/DashedLine';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { roundMoney, rupees } from '@/core/money';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { Note } from '../../booking/parts';
import type { ReceiptProcedureRow } from '../records';
import { saysOnline } from '../rows';

interface Props {
  rows: readonly ReceiptProcedureRow[];
  onOpen: (index: number) => void;
  onAdd: () => void;
}

export function ProcedureLines({ rows, onOpen, onAdd }: Props) {
  const [noted, setNoted] = useState<number>();
  const leaving = (action: () => void) => () => {
    setNoted(undefined);
    action();
  };
  return (
    <View>
      <Text variant="secondary" accessibilityRole="header" text="Consultation Details" />
      {rows.map((row, index) => {
        const name = `${twoDigits(index + 1)}. ${row.procedureName ?? ''}`;
        const fee = rupees(roundMoney(row.consultation_fee_in_rupees), '');
        const line = (
          <>
            <Text style={styles.name} text={name} />
            {!row.is_deleted && !saysOnline(row.paymentMethod) && (
              <Icon name="pencil-outline" size={18} />
            )}
            <Text variant="strong" style={styles.fee} text={fee} />
          </>
        );
        return (
          <View key={index}>
            {row.is_deleted ? (
              <View style={styles.cancelled}>
                <View style={[styles.parts, styles.faint]}>{line}</View>
                <View style={styles.parts}>
                  <TouchableImageWithContainer
                    accessibilityLabel={`About ${name}`}
                    imageSource="information-outline"
                    imageStyle={styles.info}
                    onPress={() => setNoted(noted === index ? undefined : index)}
                  />
                  <Text variant="caption" text="Cancelled" />
                </View>
                {noted === index && <Note text="The particular procedure has been cancelled" />}
              </View>
            ) : (
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={`${name}, ${fee}`}
                style={({ pressed }) => [styles.parts, styles.live, pressed && styles.faint]}
                onPress={leaving(() => onOpen(index))}
              >
                {line}
              </Pressable>
            )}
            <DashedLine />
          </View>
        );
      })}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="+ Add Procedure"
        style={({ pressed }) => [styles.add, pressed && styles.faint]}
        onPress={leaving(onAdd)}
      >
        <Text variant="strong" style={styles.link} text="+ Add Procedure" />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  live: { minHeight: 48, paddingVertical: 8 },
  cancelled: { gap: 4, paddingVertical: 12 },
  faint: { opacity: 0.5 },
  name: { flexShrink: 1 },
  fee: { marginLeft: 'auto' },
  info: { width: 20, tintColor: palette.brownishGrey },
  add: { height: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  link: { color: palette.navyTwo },
});
