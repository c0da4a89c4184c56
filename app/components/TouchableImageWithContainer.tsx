import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { emptyFunction } from '@/core/notices/snackbar';
import { useSinglePress } from '@/platform/pressable';
import { Picture, type PictureSource } from './Picture';

interface Props {
  onPress?: unknown;
  containerStyle?: StyleProp<ViewStyle>;
  imageSource?: PictureSource;
  imageStyle?: StyleProp<ImageStyle>;
  activeOpacity?: number;
  /** Applied last: they override the others. */
  touchableProps?: TouchableOpacityProps;
  accessibilityLabel?: string;
}

/** A picture that can be pressed. */
export function TouchableImageWithContainer({
  onPress = emptyFunction,
  containerStyle,
  imageSource = {},
  imageStyle,
  activeOpacity = 0.2,
  touchableProps,
  accessibilityLabel,
}: Props) {
  const { width, tintColor } = StyleSheet.flatten(imageStyle) ?? {};
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      activeOpacity={activeOpacity}
      hitSlop={12}
      style={[styles.container, containerStyle]}
      {...touchableProps}
      onPress={useSinglePress(
        touchableProps?.onPress ?? (typeof onPress === 'function' ? () => onPress() : undefined),
      )}
    >
      <Picture
        source={imageSource}
        size={typeof width === 'number' ? width : undefined}
        color={typeof tintColor === 'string' ? tintColor : undefined}
        style={[styles.picture, imageStyle]}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center', borderRadius: 5 },
  picture: { resizeMode: 'contain' },
});
