import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text, type TextProps } from '@/components/Text';
import { typography } from '@/core/theme';
import { useSinglePress } from '@/platform/pressable';

interface Props {
  text?: string;
  onPress?: () => void;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textProps?: TextProps;
  touchableProps?: TouchableOpacityProps;
  leftIcon?: PictureSource;
  leftIconStyle?: StyleProp<ImageStyle>;
}

/** A line of text, perhaps with a picture before it, that can be pressed. */
export function TouchableText({
  text = '',
  onPress,
  textStyle,
  containerStyle,
  textProps,
  touchableProps,
  leftIcon,
  leftIconStyle,
}: Props) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={text}
      hitSlop={12}
      style={[styles.row, containerStyle]}
      {...touchableProps}
      onPress={useSinglePress(touchableProps?.onPress ?? onPress)}
    >
      {leftIcon !== undefined && (
        <Picture source={leftIcon} size={20} style={[styles.picture, leftIconStyle]} />
      )}
      <Text style={[styles.text, textStyle]} {...textProps}>
        {text}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { marginRight: 6, resizeMode: 'contain' },
  text: { fontFamily: typography.primary },
});
