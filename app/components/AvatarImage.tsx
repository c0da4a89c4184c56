import { useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PersonArt } from '@/assets/art/PersonArt';
import { palette, typography } from '@/core/theme';
import { Picture, type PictureSource } from './Picture';
import { Text } from './Text';

interface Props {
  size?: number;
  fontSize?: number;
  fontFamily?: string;
  /** False leaves the circle empty; without any, a person is drawn. */
  initials?: string | false | null;
  imageURL?: string | null;
  /** Takes precedence over everything else. */
  source?: PictureSource;
  backgroundColor?: string;
  contnrStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** A person's picture in a circle, or the initials where there is none. */
export function AvatarImage({
  size,
  fontSize,
  fontFamily = typography.secondary,
  initials,
  imageURL,
  source,
  backgroundColor = palette.primary,
  contnrStyle,
  style,
}: Props) {
  const [hasFailed, setHasFailed] = useState(false);
  const diameter = size || 55;
  const circle = { width: diameter, height: diameter, borderRadius: diameter / 2 };
  const isNameless = initials === undefined || initials === null;
  const showsPicture = !hasFailed && Boolean(source || imageURL || isNameless);

  if (!showsPicture) {
    const letters = initials === 'undefined' ? '' : (initials || '').toUpperCase();
    return (
      <View style={style} aria-hidden>
        <View style={[styles.circle, circle, { backgroundColor }, contnrStyle]}>
          <Text style={[styles.initials, { fontSize: fontSize || 20, fontFamily }]}>{letters}</Text>
        </View>
      </View>
    );
  }
  return (
    <View style={style} aria-hidden>
      <View style={[styles.circle, styles.picture, circle, contnrStyle]}>
        <AvatarPicture
          source={source ?? (isNameless ? <PersonArt width="100%" height="100%" /> : undefined)}
          imageURL={imageURL ?? ''}
          diameter={diameter}
          onError={() => setHasFailed(true)}
        />
      </View>
    </View>
  );
}

interface AvatarPictureProps {
  source?: PictureSource;
  imageURL: string;
  diameter: number;
  onError: () => void;
}

function AvatarPicture({ source, imageURL, diameter, onError }: AvatarPictureProps) {
  if (typeof source === 'string' || (source && typeof source === 'object' && 'props' in source)) {
    return <Picture source={source} size={diameter * 0.55} color={palette.white} />;
  }
  return (
    <Image
      // Another person's picture gets a view of its own: an iPhone's keeps the one before until the next has come.
      key={imageURL.split('?')[0]}
      source={(source as ImageSourcePropType) ?? { uri: imageURL }}
      // Else Android keeps the whole photo in memory.
      resizeMethod="resize"
      style={styles.image as ImageStyle}
      onError={onError}
    />
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  picture: { zIndex: 10, overflow: 'hidden', backgroundColor: palette.primary },
  image: { width: '100%', height: '100%' },
  initials: { color: palette.white, textAlign: 'center' },
});
