import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { GrowingList } from '@/components/lists/GrowingList';
import { NobodyYet } from '@/components/lists/NobodyYet';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { PEMRecipientRecord } from '../records';

const initialOf = ({ user_full_name }: PEMRecipientRecord) =>
  (user_full_name ?? '').charAt(0).toUpperCase();

function Circle({ text, isSelected }: { text: string; isSelected?: boolean }) {
  return (
    <View style={[styles.circle, isSelected && styles.selected]}>
      {isSelected ? (
        <Icon name="check-bold" size={20} />
      ) : (
        <Text variant="button" style={styles.letter}>
          {text}
        </Text>
      )}
    </View>
  );
}

interface Choice {
  isSelected: boolean;
  onPress: () => void;
}

function Row({
  sign,
  name,
  phone,
  isSelected,
  onPress,
}: Choice & { sign: string; name: string; phone?: string }) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={phone ? `${name}, ${phone}` : name}
      aria-checked={isSelected}
      style={[styles.row, isSelected && styles.selectedRow]}
      onPress={onPress}
    >
      <Circle text={sign} isSelected={isSelected} />
      <View style={styles.words}>
        <Text variant="secondary">{name}</Text>
        {phone ? <Text variant="caption">{phone}</Text> : null}
      </View>
    </Pressable>
  );
}

export const SelectAllRow = (choice: Choice) => <Row sign="All" name="Select All" {...choice} />;

export function RecipientRow({ row, ...choice }: Choice & { row: PEMRecipientRecord }) {
  const phone = row.patient_phone_no || row.registered_phone_no;
  return (
    <Row sign={initialOf(row)} name={camalize(row.user_full_name)} phone={phone} {...choice} />
  );
}

interface StripProps {
  chosen: PEMRecipientRecord[];
  remove: (row: PEMRecipientRecord) => void;
}

export function ChosenStrip({ chosen, remove }: StripProps) {
  if (chosen.length === 0) return <NobodyYet height={60} />;
  return (
    <View style={styles.strip}>
      <GrowingList
        horizontal
        data={chosen}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.stripEnds}
        renderItem={({ item }) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Remove ${item.user_full_name ?? ''}`}
            style={styles.chosen}
            onPress={() => remove(item)}
          >
            <Circle text={initialOf(item)} />
            <View style={styles.cross}>
              <Icon name="close" size={12} color={palette.white} />
            </View>
          </Pressable>
        )}
      />
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  circle: {
    ...centred,
    width: 44,
    height: 44,
    borderRadius: 22,
    backgroundColor: palette.lightPrimary1,
  },
  selected: { backgroundColor: palette.primary },
  letter: { color: palette.navyTwo },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
  },
  selectedRow: { backgroundColor: palette.lightPrimary },
  words: { flex: 1, gap: 2 },
  strip: { height: 60 },
  stripEnds: { paddingHorizontal: 16 },
  chosen: { width: 56, height: 60, paddingTop: 14 },
  cross: {
    ...centred,
    position: 'absolute',
    top: 10,
    right: 8,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: palette.navyTwo,
  },
});
