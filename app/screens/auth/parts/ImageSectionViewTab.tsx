import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { Picture, type PictureSource } from '@/components/Picture';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { type RoleLook, RoleScene } from './RoleScene';

interface Props {
  imageSource: PictureSource;
  imageStyle?: StyleProp<ImageStyle>;
  header: string;
  description: string;
  buttonTitle: string;
  onPress: () => void;
  leftSectionStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  rightSectionStyle?: StyleProp<ViewStyle>;
  look: RoleLook;
  isLandScape?: boolean;
}

/** The card of a role on a tablet. */
export function ImageSectionViewTab({
  imageSource,
  imageStyle,
  header,
  description,
  buttonTitle,
  onPress,
  leftSectionStyle,
  containerStyle,
  rightSectionStyle,
  look,
  isLandScape = false,
}: Props) {
  return (
    <View style={[styles.card, containerStyle]}>
      <View style={[styles.left, leftSectionStyle]}>
        <RoleScene look={look} circle={290} style={StyleSheet.absoluteFill} />
        <View style={styles.picture}>
          <Picture source={imageSource} style={imageStyle} />
        </View>
      </View>
      <View style={[styles.right, { width: isLandScape ? 400 : 350 }, rightSectionStyle]}>
        <Text accessibilityRole="header" style={styles.header}>
          {header}
        </Text>
        <Text style={styles.description}>{description}</Text>
        <Button title={buttonTitle} style={styles.button} onPress={onPress} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { height: 300, flexDirection: 'row', borderRadius: 12, overflow: 'hidden' },
  left: { flex: 1 },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'none' },
  right: {
    alignItems: 'flex-start',
    justifyContent: 'center',
    paddingHorizontal: 32,
    backgroundColor: palette.navyTwo,
  },
  header: { fontFamily: typography.secondary, fontSize: 16, color: palette.white },
  description: { marginTop: 8, color: palette.white },
  button: { marginTop: 24, paddingHorizontal: 28 },
});
