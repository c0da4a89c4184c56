import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { useInsets } from '@/components/useInsets';
import { useSpot } from '@/components/useSpot';
import { useWindowSize } from '@/components/useWindowSize';
import { Pressable } from '@/platform/pressable';
import { FloatingMenu, type MenuEntry } from '../parts/FloatingMenu';

interface Props {
  entries: MenuEntry[];
  onClose: () => void;
}

const MARGIN = 8;
const ROW = 44;

/**
 * The card's further buttons, above its bar. They lie in a window of their own: no header covers them, a
 * touch beside them closes them, and so no second menu opens.
 */
export function MoreMenu({ entries, onClose }: Props) {
  const { isTablet } = useWindowSize();
  const { top } = useInsets();
  const { spot, spotProps } = useSpot();
  const height = entries.length * ROW + 2 * MARGIN;
  return (
    <View {...spotProps} style={[styles.spot, { bottom: isTablet ? 60 : 72 }]}>
      <SystemModal animationType="none" accessibilityLabel="More" onRequestClose={onClose}>
        <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
        {spot && (
          <View style={[styles.place, { ...spot, top: Math.max(top + MARGIN, spot.top - height) }]}>
            <FloatingMenu entries={entries} style={styles.menu} />
          </View>
        )}
      </SystemModal>
    </View>
  );
}

const styles = StyleSheet.create({
  spot: { position: 'absolute', left: MARGIN, right: MARGIN, height: 0 },
  place: { position: 'absolute', alignItems: 'flex-end', pointerEvents: 'box-none' },
  menu: { position: 'relative' },
});
