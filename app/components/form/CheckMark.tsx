import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';

/** The box of a choice that may stand for several others. One that can't be changed is grey. */
export function CheckMark({ value, isLocked }: { value: boolean | 'mixed'; isLocked?: boolean }) {
  const inside = isLocked ? styles.locked : styles.ticked;
  return (
    <View style={[styles.box, isLocked && styles.lockedBox, value && inside]}>
      {value && (
        <Icon
          name={value === 'mixed' ? 'minus-thick' : 'check-bold'}
          size={14}
          color={isLocked ? palette.brownishGrey : palette.navyTwo}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 1.5,
    borderColor: palette.brownishGrey,
    backgroundColor: palette.white,
  },
  lockedBox: { borderColor: palette.warmGrey12 },
  ticked: { borderColor: palette.primary, backgroundColor: palette.primary },
  locked: { borderColor: palette.warmGrey10, backgroundColor: palette.warmGrey10 },
});
