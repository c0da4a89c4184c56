import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Switch } from '@/components/form/Switch';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text, type TextVariant } from '@/components/Text';

/** What the gear of a card opens. */
export function SettingsSheet({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <DynamicCrossModal hideNotch onClose={onClose} onRequestClose={onClose}>
      <Text variant="title" accessibilityRole="header">
        Settings
      </Text>
      <View style={styles.switches}>{children}</View>
    </DynamicCrossModal>
  );
}

interface SwitchLineProps {
  text: string;
  variant?: TextVariant;
  value: boolean;
  onToggle: (value: boolean) => void;
}

export function SwitchLine({ text, variant = 'input', value, onToggle }: SwitchLineProps) {
  return (
    <View style={styles.line}>
      <Text variant={variant} style={styles.text}>
        {text}
      </Text>
      <Switch accessibilityLabel={text} value={value} onToggle={onToggle} />
    </View>
  );
}

const styles = StyleSheet.create({
  switches: { marginTop: 16, gap: 20 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  text: { flex: 1 },
});
