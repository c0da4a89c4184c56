import { StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** The ring of a radio button. A chosen one that can't be changed is grey. */
export function RadioMark({ isSelected, isLocked }: { isSelected: boolean; isLocked?: boolean }) {
  const inside = isLocked ? styles.locked : styles.selected;
  return (
    <View style={[styles.ring, isSelected && (isLocked ? styles.lockedRing : styles.selectedRing)]}>
      {isSelected && <View style={[styles.dot, inside]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 10,
    borderColor: palette.brownishGrey,
    backgroundColor: palette.white,
  },
  selectedRing: { borderColor: palette.navyTwo },
  lockedRing: { borderColor: palette.warmGrey12 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  selected: { backgroundColor: palette.primary },
  locked: { backgroundColor: palette.warmGrey12 },
});
