import { type Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { TabLine } from './TabLine';
import { useSwipe } from './useSwipe';
import type { Tab } from './useTabLine';

interface Props {
  headings: [string, string];
  selected: number;
  /** Where the line stands: 0 under the first heading, 1 under the second. */
  line: Animated.Value;
  /** A tap on a heading. */
  onPress: (tab: Tab) => void;
  /** A swipe along the headings. */
  onSwipe: (tab: Tab) => void;
  style?: StyleProp<ViewStyle>;
  headingStyle?: StyleProp<ViewStyle>;
}

/** Two headings side by side over the line that marks the chosen one. */
export function TabHeadings(props: Props) {
  const { headings, selected, line, onPress, onSwipe, style, headingStyle } = props;
  // What stands above keeps its own touches: headings of a caller are about 40 high.
  const room = headingStyle ? 2 : 7;
  const swipe = useSwipe(
    () => onSwipe(1),
    () => onSwipe(0),
  );
  return (
    <View {...swipe} accessibilityRole="tablist" style={[styles.row, style]}>
      {headings.map((heading, index) => (
        <Pressable
          key={index}
          accessibilityRole="tab"
          accessibilityLabel={heading}
          aria-selected={selected === index}
          hitSlop={{ top: room, bottom: room }}
          onPress={() => onPress(index as Tab)}
          style={[styles.cell, headingStyle ?? styles.heading]}
        >
          <Text
            variant="secondary"
            numberOfLines={2}
            style={[styles.text, selected !== index && styles.other]}
          >
            {heading}
          </Text>
        </Pressable>
      ))}
      <TabLine at={line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, justifyContent: 'center' },
  heading: { paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: palette.warmGrey3 },
  text: { lineHeight: 19, textAlign: 'center', paddingHorizontal: 4 },
  other: { opacity: 0.5 },
});
