import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Pressable } from '@/platform/pressable';

/** What an information sheet says. */
export interface Information {
  title: string;
  body: string;
  boldtext?: string;
  showIndicator?: boolean;
}

/** A small sign after a text, which a finger finds without its taking the room. */
export function InfoButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      <Icon name="information-outline" size={16} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    margin: -14,
    marginLeft: -10,
  },
  pressed: { opacity: 0.5 },
});
