import { StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  count: number;
  current: number;
  /** What the pages are: "Testimonial". */
  noun: string;
  /** Of the dots that are not the current one. */
  color: string;
  onPress: (page: number) => void;
}

/** One dot a page; a single page has none. */
export function Dots({ count, current, noun, color, onPress }: Props) {
  return (
    <View style={styles.row}>
      {count > 1 &&
        Array.from({ length: count }, (_, page) => (
          <Pressable
            key={page}
            accessibilityRole="radio"
            accessibilityLabel={`${noun} ${page + 1} of ${count}`}
            aria-checked={page === current}
            hitSlop={{ top: 10, bottom: 10 }}
            style={styles.touch}
            onPress={() => onPress(page)}
          >
            <View
              style={[styles.dot, { backgroundColor: page === current ? palette.primary : color }]}
            />
          </Pressable>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 24, flexDirection: 'row', justifyContent: 'center' },
  touch: { padding: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
