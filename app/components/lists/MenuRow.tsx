import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  onPress: () => void;
  /** Stands before the title. */
  icon?: IconName;
  /** Stands at the end; an arrow when absent. */
  endIcon?: IconName | null;
  disabled?: boolean;
  /** A line under the row. */
  divider?: boolean;
  /** Acts as soon as the finger is down. */
  actsOnTouch?: boolean;
}

/** A row of a card that leads somewhere. */
export function MenuRow(props: Props) {
  const { title, onPress, icon, endIcon = 'chevron-right', disabled = false, divider } = props;
  const act = () => onPress();
  const grey = disabled ? palette.warmGrey5 : undefined;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      disabled={disabled}
      style={({ pressed }) => [styles.row, divider && styles.divider, pressed && styles.pressed]}
      onPressIn={props.actsOnTouch ? act : undefined}
      onPress={act}
    >
      {icon && <Icon name={icon} size={22} color={grey} />}
      <Text variant="secondary" style={[styles.title, disabled && { color: grey }]} text={title} />
      {endIcon && (
        <Icon name={endIcon} color={grey} style={!props.endIcon && !disabled && styles.arrow} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12 },
  divider: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
  title: { flex: 1 },
  arrow: { opacity: 0.3 },
});
