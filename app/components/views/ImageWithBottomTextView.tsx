/*
 * Draws a picture with a centred text below it, in a column.
 */
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { typography } from '@/core/theme';

interface Props {
  imageSource: PictureSource;
  imageStyle?: StyleProp<ImageStyle>;
  bottomText?: string;
  bottomTextStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

export function ImageWithBottomTextView({
  imageSource,
  imageStyle,
  bottomText = '',
  bottomTextStyle,
  containerStyle,
}: Props) {
  // The caller's styles come last and win property by property: an imageStyle of width 100 keeps
  // the height of 140. An empty text still gets its Text element.
  return (
    <View style={[styles.column, containerStyle]}>
      <Picture source={imageSource} size={96} style={[styles.picture, imageStyle]} />
      <Text style={[styles.text, bottomTextStyle]}>{bottomText}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', marginBottom: 20 },
  picture: { width: 210, height: 140, resizeMode: 'contain' },
  text: { fontFamily: typography.tertiary, textAlign: 'center' },
});
