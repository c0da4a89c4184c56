import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { usePrescription } from './prescriptionState';

/** What the autosave has to say, and the eye that opens the whole prescription. */
export function SavedLine({ onOverview }: { onOverview: () => void }) {
  const text = usePrescription(({ isAutoSave, lastSaved }) => (isAutoSave ? lastSaved : ''));
  return (
    <View style={styles.row}>
      {text !== '' && (
        <>
          <Icon name="clock-outline" size={16} color={palette.brownishGrey} />
          <Text style={styles.text}>{text}</Text>
        </>
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Prescription overview"
        style={({ pressed }) => [styles.eye, pressed && styles.pressed]}
        onPress={onOverview}
      >
        <Icon name="eye-outline" />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1, color: palette.brownishGrey },
  eye: {
    width: 44,
    height: 44,
    marginLeft: 'auto',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
});
