import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Button } from '@/components/Button';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS } from '@/core/device';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { WheelPicker } from './WheelPicker';

export interface Wheel {
  /** For a screen reader. */
  name: string;
  caption?: string;
  entries: readonly string[];
  value: string;
  onChange: (value: string) => void;
}

interface Props {
  wheels: Wheel[];
  onSave: () => void;
  onClose: () => void;
}

/** Room for both buttons beside each other, on a narrow phone as on one that lies on its side. */
function buttonWidth(screenWidth: number, isTablet: boolean): number {
  const wanted = isTablet ? 300 : screenWidth - 300;
  return Math.max(60, Math.min(wanted, 300, (screenWidth - 60) / 2));
}

/** The bottom sheet of the pickers: wheels side by side, then "Cancel" and "Save". */
export function WheelSheet({ wheels, onSave, onClose }: Props) {
  const { screenWidth, isTablet } = useWindowSize();
  const button = { ...styles.button, minWidth: buttonWidth(screenWidth, isTablet) };
  const hasCaptions = wheels.some(({ caption }) => caption);
  return (
    <SystemModal
      accessibilityLabel={`Choose ${wheels.map(({ name }) => name).join(', ')}`}
      animationType="fade"
      onRequestClose={onClose}
    >
      <View style={styles.window}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close"
          onPress={onClose}
          style={styles.dim}
        />
        <Appear from="below" style={styles.sheet}>
          {hasCaptions && (
            <View style={styles.row} aria-hidden>
              {wheels.map(({ name, caption }) => (
                <Text key={name} style={styles.caption}>
                  {caption}
                </Text>
              ))}
            </View>
          )}
          <View style={styles.row}>
            {wheels.map(({ name, entries, value, onChange }) => (
              <WheelPicker
                key={name}
                accessibilityLabel={name}
                data={entries}
                selectedIndex={entries.indexOf(value)}
                onSelect={(index) => onChange(entries[index])}
                style={styles.wheel}
              />
            ))}
          </View>
          <View style={styles.buttons}>
            <Button
              title="Cancel"
              onPress={onClose}
              style={[button, styles.cancel]}
              textStyle={styles.cancelLabel}
            />
            <Button title="Save" onPress={onSave} style={button} />
          </View>
        </Appear>
      </View>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: palette.semiTransparent1 },
  sheet: {
    paddingTop: 20,
    paddingBottom: 40,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row' },
  wheel: { flex: 1, height: 200 },
  caption: { flex: 1, fontSize: 12, textAlign: 'center', color: palette.brownishGrey },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: 8,
    marginTop: isIOS ? 10 : -10,
    marginRight: 20 + 10,
  },
  button: { height: 40, paddingHorizontal: 8 },
  cancel: { backgroundColor: palette.white },
  cancelLabel: { color: palette.primary, fontFamily: typography.secondary, fontSize: 16 },
});
