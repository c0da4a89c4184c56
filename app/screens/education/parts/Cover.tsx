import { type ReactNode, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { palette } from '@/core/theme';

interface Props {
  uri: string | undefined;
  fit?: 'cover' | 'contain';
  /** Stands for a picture that is missing or can't be read. */
  icon?: IconName;
  style?: StyleProp<ViewStyle>;
  /** Lies over the middle. */
  children?: ReactNode;
}

export function Cover({ uri, fit = 'cover', icon = 'image-outline', style, children }: Props) {
  const [failedUri, setFailedUri] = useState<string>();
  const isShown = Boolean(uri) && uri !== failedUri;
  return (
    <View style={[styles.box, style]}>
      {isShown && (
        <Image
          source={{ uri }}
          resizeMethod="resize"
          resizeMode={fit}
          accessible={false}
          style={StyleSheet.absoluteFill}
          onError={() => setFailedUri(uri)}
        />
      )}
      {children || (!isShown && <Icon name={icon} size={32} color={palette.warmGrey5} />)}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: palette.warmGrey4,
  },
});
