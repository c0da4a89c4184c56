import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ErrorLine } from '@/components/form/ErrorLine';
import { FloatingTitle } from '@/components/form/FloatingTitle';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  value: string;
  /** Stands in the empty field, whose title then stays on the border. */
  placeholder?: string;
  icon?: IconName;
  isRequired?: boolean;
  error?: string;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A field that takes no typing: its value comes from a list or a calendar. */
export function PickField({
  title,
  value,
  placeholder = '',
  icon = 'calendar-month-outline',
  isRequired = false,
  error = '',
  disabled = false,
  onPress,
  style,
}: Props) {
  const raised = Boolean(value || placeholder);
  return (
    <View style={style}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={value ? `${title}: ${value}` : title}
        accessibilityHint={error}
        disabled={disabled}
        style={[styles.box, disabled && styles.disabled, error !== '' && styles.failed]}
        onPress={() => onPress()}
      >
        <Text
          variant="input"
          numberOfLines={1}
          style={[styles.value, (!value || disabled) && styles.faint]}
          text={value || placeholder}
        />
        <Icon name={icon} size={22} color={value && !disabled ? undefined : palette.warmGrey} />
        <FloatingTitle
          title={title}
          raised={raised}
          isRequired={isRequired}
          fontSize={raised ? 11.5 : 15}
          color={error ? palette.red2 : palette.brownishGrey}
          width={0}
        />
      </Pressable>
      <ErrorLine text={error} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: 4,
    paddingLeft: 15,
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  disabled: { borderColor: palette.warmGrey3, backgroundColor: palette.warmGrey9 },
  failed: { borderColor: palette.red2 },
  value: { flex: 1 },
  faint: { color: palette.warmGrey },
});
