import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  onPressCross?: () => void;
  onClickCircle?: () => void;
  onSwitchCamera?: () => void;
}

/** Close, take the photo, turn the camera round. */
export function CameraButtonsView({
  onPressCross = emptyFunction,
  onClickCircle = emptyFunction,
  onSwitchCamera = emptyFunction,
}: Props) {
  return (
    <View style={styles.bar}>
      <CameraButton label="Close" icon="close" onPress={onPressCross} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Take Photo"
        style={({ pressed }) => [styles.shutter, pressed && styles.pressed]}
        onPress={onClickCircle}
      >
        <View style={styles.disc} />
      </Pressable>
      <CameraButton label="Switch camera" icon="camera-flip-outline" onPress={onSwitchCamera} />
    </View>
  );
}

interface RoundButtonProps {
  label: string;
  icon: IconName;
  onPress: () => void;
}

export const CameraButton = ({ label, icon, onPress }: RoundButtonProps) => (
  <TouchableImageWithContainer
    accessibilityLabel={label}
    imageSource={<Icon name={icon} size={22} color={palette.white} />}
    containerStyle={styles.round}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  bar: {
    height: 190,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 64,
  },
  round: { width: 40, height: 40, borderRadius: 20, backgroundColor: palette.brownishGrey },
  shutter: {
    width: 74,
    height: 74,
    padding: 8,
    borderRadius: 37,
    backgroundColor: palette.warmGrey2,
  },
  pressed: { opacity: 0.7 },
  disc: { flex: 1, borderRadius: 29, backgroundColor: palette.white },
});
