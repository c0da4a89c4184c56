import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { palette, typography } from '@/core/theme';

interface Props {
  name: string;
  onPrint?: () => void;
  onDownload?: () => void;
  onClose: () => void;
}

/** The black band above an open file. */
export function FileViewHeader({ name, onPrint, onDownload, onClose }: Props) {
  const button = (label: string, icon: IconName, onPress: () => void) => (
    <TouchableImageWithContainer
      accessibilityLabel={label}
      imageSource={<Icon name={icon} color={palette.white} />}
      containerStyle={styles.button}
      onPress={onPress}
    />
  );
  return (
    <View style={styles.band}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {onPrint && button('Print', 'printer-outline', onPrint)}
      {onDownload && button('Download', 'download-outline', onDownload)}
      {button('Close', 'close-circle', onClose)}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 16,
    backgroundColor: palette.blackTwo,
  },
  name: { flex: 1, fontSize: 17, fontFamily: typography.secondary, color: palette.white },
  button: { width: 24, height: 44 },
});
