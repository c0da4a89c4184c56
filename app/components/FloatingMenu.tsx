import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Icon, type IconName } from './Icon';
import { SystemModal } from './modals/SystemModal';
import { Text } from './Text';
import { useInsets } from './useInsets';
import { useSpot } from './useSpot';

export interface MenuEntry {
  label: string;
  icon: IconName;
  /** Of the icon. */
  color?: string;
  onPress: () => void;
}

interface Props {
  /** What the entries belong to, for a screen reader. */
  label: string;
  entries: MenuEntry[];
  /** Where its near edge lies in its parent. */
  style: StyleProp<ViewStyle>;
  /** Stands on that edge in place of hanging from it. */
  opensUp?: boolean;
  onClose: () => void;
}

const MARGIN = 8;
const ROW = 44;

/**
 * A short list of actions beside the button that opened it. It lies in a window of its own: no header covers
 * it, a touch beside it closes it, and so no second menu opens.
 */
export function FloatingMenu({ label, entries, style, opensUp = false, onClose }: Props) {
  const window = useWindowDimensions();
  const insets = useInsets();
  const { spot, spotProps } = useSpot();
  const height = entries.length * ROW + 2 * MARGIN;
  const lowest = window.height - insets.bottom - height;
  const top = spot && Math.min(opensUp ? spot.top - height : spot.top, lowest);
  return (
    <View {...spotProps} style={[styles.spot, style]}>
      <SystemModal animationType="none" accessibilityLabel={label} onRequestClose={onClose}>
        <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
        {spot && (
          <View style={[styles.place, { ...spot, top: Math.max(top ?? 0, insets.top + MARGIN) }]}>
            <View accessibilityRole="menu" style={styles.panel}>
              {entries.map((entry) => (
                <Pressable
                  key={entry.label}
                  accessibilityRole="menuitem"
                  accessibilityLabel={entry.label}
                  style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
                  onPress={entry.onPress}
                >
                  <Icon name={entry.icon} size={20} color={entry.color} />
                  <Text>{entry.label}</Text>
                </Pressable>
              ))}
            </View>
          </View>
        )}
      </SystemModal>
    </View>
  );
}

const styles = StyleSheet.create({
  spot: { position: 'absolute', left: 0, right: 0, height: 0 },
  place: { position: 'absolute', alignItems: 'flex-end', pointerEvents: 'box-none' },
  panel: {
    minWidth: 168,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
    borderWidth: 1,
    borderColor: palette.whiteTwo,
  },
  entry: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  pressed: { backgroundColor: palette.highlightedBG },
});
