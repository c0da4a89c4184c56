import { StyleSheet, View } from 'react-native';
import { Switch } from '@/components/form/Switch';
import { Text, type TextVariant } from '@/components/Text';

interface Props {
  title: string;
  value: boolean;
  /** Without it the switch is locked. */
  onToggle?: (value: boolean) => void;
  variant?: TextVariant;
}

export function SwitchRow({ title, value, onToggle, variant = 'secondary' }: Props) {
  return (
    <View style={styles.row}>
      <Text variant={variant} style={styles.title} text={title} />
      <Switch accessibilityLabel={title} value={value} onToggle={onToggle} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { flex: 1 },
});
