import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { SWITCH_MS } from '@/components/tabs/useTabLine';
import { useWindowSize } from '@/components/useWindowSize';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

const MARGIN = 20;

interface Props {
  headings: readonly string[];
  selected: number;
  onPress: (tab: number) => void;
}

/** Equal tabs over a line that slides to the chosen one. */
export function DocumentTabs({ headings, selected, onPress }: Props) {
  const { screenWidth } = useWindowSize();
  const isReduced = useReducedMotion();
  const width = Math.floor((screenWidth - 2 * MARGIN) / headings.length);
  const [left] = useState(() => new Animated.Value(selected * width));
  const isFirst = useRef(true);

  useEffect(() => {
    const slide = Animated.timing(left, {
      toValue: selected * width,
      duration: isFirst.current || isReduced ? 0 : SWITCH_MS,
      useNativeDriver: false,
    });
    isFirst.current = false;
    slide.start();
    return () => slide.stop();
  }, [left, selected, width, isReduced]);

  return (
    <View style={styles.bar}>
      <View accessibilityRole="tablist" style={styles.row}>
        {headings.map((heading, index) => (
          <Pressable
            key={heading}
            accessibilityRole="tab"
            accessibilityLabel={heading}
            aria-selected={index === selected}
            hitSlop={{ top: 2, bottom: 2 }}
            style={styles.tab}
            onPress={() => onPress(index)}
          >
            <Text variant="secondary" style={[styles.label, index === selected && styles.chosen]}>
              {heading}
            </Text>
          </Pressable>
        ))}
      </View>
      <Animated.View style={[styles.line, { width, left }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 41,
    marginTop: 8,
    marginHorizontal: MARGIN,
    borderBottomWidth: 1,
    borderBottomColor: palette.warmGrey3,
  },
  row: { flexGrow: 1, flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  label: { textAlign: 'center', color: palette.brownishGrey },
  chosen: { fontFamily: typography.tertiary, color: palette.black },
  line: { position: 'absolute', bottom: -1, height: 2, backgroundColor: palette.indicator },
});
