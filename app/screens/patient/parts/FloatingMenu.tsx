import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

export interface MenuEntry {
  label: string;
  icon: IconName;
  onPress: () => void;
}

interface Props {
  entries: MenuEntry[];
  /** Its place in its parent. */
  style: StyleProp<ViewStyle>;
}

/** A short list of actions, over whatever lies beside the button that opened it. */
export function FloatingMenu({ entries, style }: Props) {
  return (
    <View accessibilityRole="menu" style={[styles.panel, style]}>
      {entries.map(({ label, icon, onPress }) => (
        <Pressable
          key={label}
          accessibilityRole="menuitem"
          accessibilityLabel={label}
          style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
          onPress={onPress}
        >
          <Icon name={icon} size={20} />
          <Text>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    minWidth: 168,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
    borderWidth: 1,
    borderColor: palette.whiteTwo,
  },
  entry: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  pressed: { backgroundColor: palette.highlightedBG },
});
