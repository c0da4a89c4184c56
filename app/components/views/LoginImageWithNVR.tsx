/*
 * Draws a band with the brand lettering at the left, an optional picture at the right and an
 * optional round back button. The button is positioned absolutely, so it takes no room in the row,
 * and it comes last to lie over the rest.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BrandLettering } from '@/assets/art/BrandLettering';
import { Icon } from '@/components/Icon';
import { Picture, type PictureSource } from '@/components/Picture';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  leftImageStyle?: StyleProp<ViewStyle>;
  leftImageContainerStyle?: StyleProp<ViewStyle>;
  /** The picture of the role that signs in. */
  rightImageSource?: PictureSource;
  rightImageStyle?: StyleProp<ImageStyle>;
  rightImageContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  showBack?: boolean;
  onPressBack?: () => void;
  /**
   * Style of the round button; iconSize travels along in it but sets the size of the arrow.
   */
  backStyle?: StyleProp<ViewStyle & { iconSize?: number }>;
}

/** The banner of the sign-in screens. */
export function LoginImageWithNVR({
  leftImageStyle,
  leftImageContainerStyle,
  rightImageSource,
  rightImageStyle,
  rightImageContainerStyle,
  containerStyle,
  showBack = false,
  onPressBack = emptyFunction,
  backStyle = {},
}: Props) {
  // Flattening merges nested lists, the later entry winning, so iconSize is found wherever it
  // stands and is kept out of the view's style. With [{ iconSize: 16 }, { top: 40 }] the arrow is
  // 16 and the circle moves to top 40. A null style flattens to undefined, hence the empty object;
  // a missing or zero iconSize gives 20.
  const { iconSize, ...circleStyle } = StyleSheet.flatten(backStyle) ?? {};
  return (
    <View style={[styles.band, containerStyle]}>
      <View style={[styles.left, leftImageContainerStyle]}>
        <View style={[styles.lettering, leftImageStyle]}>
          <BrandLettering />
        </View>
      </View>
      <View style={rightImageContainerStyle}>
        {rightImageSource !== undefined && (
          <Picture source={rightImageSource} style={[styles.rightPicture, rightImageStyle]} />
        )}
      </View>
      {showBack && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Go back"
          hitSlop={8}
          style={[styles.back, circleStyle]}
          onPress={onPressBack}
        >
          <Icon name="arrow-left" size={iconSize || 20} color={palette.darkGrey} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The radius of 16 is half of the 32 by 32 button; a caller that changes the size through
 * backStyle has to change the radius too to keep a circle.
 */
const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 20,
    backgroundColor: palette.NVRLightIvory,
  },
  left: { marginLeft: 30, justifyContent: 'center' },
  lettering: { width: 100, height: 200, justifyContent: 'center' },
  rightPicture: { width: 300, height: 300, resizeMode: 'contain' },
  back: {
    position: 'absolute',
    top: 24,
    left: 24,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: palette.white,
  },
});
