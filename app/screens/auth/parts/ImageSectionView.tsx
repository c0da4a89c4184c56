import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { type RoleLook, RoleScene } from './RoleScene';

interface Props {
  imageSource: PictureSource;
  imageStyle?: StyleProp<ImageStyle>;
  header: string;
  description: string;
  buttonTitle: string;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** How far the picture stands out above the panel. */
  negativeMargin?: number;
  subContainerStyle?: StyleProp<ViewStyle>;
  look: RoleLook;
}

/** The card of a role on a phone. */
export function ImageSectionView({
  imageSource,
  imageStyle,
  header,
  description,
  buttonTitle,
  onPress = emptyFunction,
  containerStyle,
  negativeMargin = 0,
  subContainerStyle,
  look,
}: Props) {
  return (
    <View style={[{ marginTop: negativeMargin }, containerStyle]}>
      <RoleScene look={look} circle={200} style={[styles.panel, subContainerStyle]} />
      <View style={[styles.picture, { top: -negativeMargin, height: negativeMargin + PANEL }]}>
        <Picture source={imageSource} style={imageStyle} />
      </View>
      <View style={styles.bar}>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.header}>
            {header}
          </Text>
          <Text style={styles.description}>{description}</Text>
        </View>
        <Button
          title={buttonTitle}
          style={styles.button}
          textStyle={styles.label}
          onPress={onPress}
        />
      </View>
    </View>
  );
}

const PANEL = 164;

const styles = StyleSheet.create({
  panel: { height: PANEL, borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  picture: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  bar: {
    minHeight: 70,
    gap: 8,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingRight: 12,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    backgroundColor: palette.navyTwo,
  },
  texts: { flexShrink: 1 },
  header: { fontFamily: typography.secondary, fontSize: 12, color: palette.white },
  description: { marginTop: 1, fontSize: 10, lineHeight: 14, color: palette.white },
  button: { height: 40 },
  label: { fontSize: 14 },
});
