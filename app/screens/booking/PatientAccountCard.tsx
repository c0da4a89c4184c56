import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { Fact } from '@/components/Fact';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { PatientAccount } from './records';

interface Props {
  attendee: { item: PatientAccount; index: number };
  /** Given where one of several cards is chosen. */
  isSelected?: boolean;
  onPress?: () => void;
}

/** One person of a patient's login. */
export function PatientAccountCard({ attendee: { item }, isSelected, onPress }: Props) {
  const name = camalize(item.patient_name);
  return (
    <Pressable
      accessibilityRole={isSelected === undefined ? 'button' : 'radio'}
      accessibilityLabel={item.formatted_uhid ? `${name}, UHID ${item.formatted_uhid}` : name}
      aria-checked={isSelected}
      style={({ pressed }) => [styles.card, isSelected && styles.chosen, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Fact caption="Name" style={styles.name}>
        {/* Whole: members of a family may differ in the last word only. */}
        <Text variant="strong">{name}</Text>
      </Fact>
      {item.formatted_uhid ? (
        <Fact caption="UHID" value={item.formatted_uhid} style={styles.uhid} />
      ) : null}
      {isSelected && (
        <View style={styles.tick}>
          <Icon name="check-bold" size={14} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.primary, boxShadow: cardShadow },
  pressed: { backgroundColor: palette.highlightedBG },
  name: { flex: 1 },
  uhid: { flex: 1.05 },
  tick: {
    position: 'absolute',
    top: -8,
    right: -6,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: palette.primary,
  },
});
