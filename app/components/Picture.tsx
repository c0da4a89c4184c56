import { isValidElement, type ReactElement } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';
import { Icon, type IconName } from './Icon';

/** A picture file or address, the name of a glyph, or a drawing of our own. */
export type PictureSource = ImageSourcePropType | IconName | ReactElement;

interface Props {
  source: PictureSource;
  /** Of a glyph only; a picture takes its size from the style. */
  size?: number;
  color?: string;
  style?: StyleProp<ImageStyle>;
}

/** Draws whatever a control was given as its picture. */
export function Picture({ source, size, color, style }: Props) {
  if (isValidElement(source)) return source;
  if (typeof source === 'string') {
    return <Icon name={source as IconName} size={size} color={color} style={style as never} />;
  }
  return <Image source={source as ImageSourcePropType} style={style} accessible={false} />;
}
