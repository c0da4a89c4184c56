import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { FileSource } from './pickFile';

const icons: Record<FileSource, IconName> = {
  Document: 'file-document-outline',
  Camera: 'camera-outline',
  Gallery: 'image-multiple-outline',
};

/** Where a new file can come from. */
export function SourceButtons({ onPress }: { onPress: (source: FileSource) => void }) {
  const { isTablet } = useWindowSize();
  return (
    <View style={[styles.row, isTablet && styles.tabletRow]}>
      {(Object.keys(icons) as FileSource[]).map((name) => (
        <SourceButton key={name} name={name} onPress={() => onPress(name)} />
      ))}
    </View>
  );
}

export function SourceButton({ name, onPress }: { name: FileSource; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={name}
      hitSlop={8}
      style={({ pressed }) => [styles.source, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      <View style={styles.picture}>
        <Icon name={icons[name]} size={28} />
      </View>
      <Text style={styles.name}>{name}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: 20,
    marginBottom: 20,
  },
  tabletRow: { justifyContent: 'space-around', marginBottom: 30 },
  source: { alignItems: 'center' },
  pressed: { opacity: 0.6 },
  picture: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.lightPrimary1,
  },
  name: { marginTop: 10, fontFamily: typography.secondary },
});
