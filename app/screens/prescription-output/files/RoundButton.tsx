import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';

interface Props {
  label: string;
  icon: IconName;
  onPress?: () => void;
}

/** An icon that acts, beside the main button of a bar. */
export function RoundButton({ label, icon, onPress }: Props) {
  return (
    <Button variant="secondary" title={label} style={styles.round} onPress={() => onPress?.()}>
      <Icon name={icon} size={22} />
    </Button>
  );
}

const styles = StyleSheet.create({ round: { width: 48, paddingHorizontal: 0 } });
