import { type ReactElement, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';
import { Dots } from './Dots';

interface Props {
  pages: ReactElement[];
  noun: string;
  dotColor: string;
  /** Turns the page by itself after this long at rest, from the last to the first. */
  turnsAfterMs?: number;
}

/** Pages side by side that fill what the owner gives, over their dots. */
export function Pager({ pages, noun, dotColor, turnsAfterMs }: Props) {
  const scroller = useRef<ScrollView>(null);
  const isReduced = useReducedMotion();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [current, setCurrent] = useState(0);
  const [isHeld, setIsHeld] = useState(false);
  const count = pages.length;
  const show = (page: number) =>
    scroller.current?.scrollTo({ x: page * size.width, animated: !isReduced });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const waitAnew = () => {
    clearTimeout(timer.current);
    if (!turnsAfterMs || count < 2 || isHeld) return;
    timer.current = setTimeout(() => show((current + 1) % count), turnsAfterMs);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are what the wait depends on
  useEffect(() => {
    waitAnew();
    return () => clearTimeout(timer.current);
  }, [current, count, isHeld, size.width]);

  return (
    <>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        scrollEnabled={count > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        style={styles.scroller}
        onLayout={({ nativeEvent: { layout } }) =>
          setSize({ width: layout.width, height: layout.height })
        }
        onScrollBeginDrag={() => setIsHeld(true)}
        onScrollEndDrag={() => setIsHeld(false)}
        onScroll={({ nativeEvent }) => {
          if (size.width > 0) setCurrent(Math.round(nativeEvent.contentOffset.x / size.width));
          waitAnew();
        }}
      >
        {pages.map((page, index) => (
          <View key={index} style={[styles.page, size]}>
            {page}
          </View>
        ))}
      </ScrollView>
      <Dots count={count} current={current} noun={noun} color={dotColor} onPress={show} />
    </>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  page: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
});
