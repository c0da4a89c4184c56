import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable, type PressableProps } from '@/platform/pressable';

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  text: string;
  isOpen: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The box of a choice field: what is chosen now, and an arrow that turns while the list is open. */
export function ChoiceBox({ text, isOpen, style, textStyle, disabled, ...rest }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      {...rest}
      disabled={disabled}
      aria-expanded={isOpen}
      aria-disabled={Boolean(disabled)}
      style={[styles.box, disabled && styles.disabled, style]}
    >
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {text}
      </Text>
      <View pointerEvents="none" style={[styles.arrow, isOpen && styles.turned]}>
        <Icon name="chevron-down" color={disabled ? palette.warmGrey12 : palette.brownishGrey} />
      </View>
    </Pressable>
  );
}

const ARROW = 24;

const styles = StyleSheet.create({
  box: {
    height: 50,
    marginVertical: 4,
    paddingHorizontal: 10,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey8,
    backgroundColor: palette.white,
  },
  disabled: { backgroundColor: palette.warmGrey9 },
  text: { fontSize: 16, marginRight: ARROW + 8, marginLeft: 2 },
  arrow: { position: 'absolute', right: 10, top: 0, bottom: 0, justifyContent: 'center' },
  turned: { transform: [{ rotate: '180deg' }] },
});
