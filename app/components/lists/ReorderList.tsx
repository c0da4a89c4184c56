import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, ScrollView, StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';

interface Props<Row> {
  rows: readonly Row[];
  /** All rows are this high. */
  rowHeight: number;
  keyOf: (row: Row) => string;
  /** What a screen reader calls the row. */
  nameOf: (row: Row) => string;
  /** What stands to the left of the handle. */
  renderRow: (row: Row) => ReactNode;
  onReordered: (from: number, to: number) => void;
}

/** Held this near to an end of the list, a row makes it scroll. */
const EDGE = 24;
const SCROLL_STEP = 6;

const within = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value));

/** A short list whose rows are dragged by a handle to another place. */
export function ReorderList<Row>(props: Props<Row>) {
  const { rows, rowHeight, keyOf, nameOf, renderRow, onReordered } = props;
  const list = useRef<ScrollView>(null);
  const [drag, setDrag] = useState<{ from: number; to: number }>();
  const [lift] = useState(() => new Animated.Value(0));
  const [at] = useState({ height: 0, scrolled: 0, scrolledAtStart: 0, finger: 0 });
  const last = rows.length - 1;

  const topOf = (from: number) =>
    within(from * rowHeight + at.finger + at.scrolled - at.scrolledAtStart, 0, last * rowHeight);
  const placeOf = (from: number) => Math.round(topOf(from) / rowHeight);
  const follow = (from: number) => {
    const to = placeOf(from);
    lift.setValue(topOf(from) - from * rowHeight);
    setDrag((before) => (before?.from === from && before.to === to ? before : { from, to }));
  };

  const held = drag?.from;
  useEffect(() => {
    if (held === undefined) return;
    let frame = requestAnimationFrame(function scroll() {
      const top = topOf(held) - at.scrolled;
      const way = top < EDGE ? -1 : Number(top + rowHeight > at.height - EDGE);
      const end = Math.max(0, rows.length * rowHeight - at.height);
      const y = within(at.scrolled + way * SCROLL_STEP, 0, end);
      if (way * at.finger > 0 && y !== at.scrolled) {
        at.scrolled = y;
        list.current?.scrollTo({ y, animated: false });
        follow(held);
      }
      frame = requestAnimationFrame(scroll);
    });
    return () => cancelAnimationFrame(frame);
  });

  const move = (from: number, to: number) => {
    if (to !== from && to >= 0 && to <= last) onReordered(from, to);
  };
  const gestureOf = (from: number): Gesture => ({
    start() {
      Object.assign(at, { scrolledAtStart: at.scrolled, finger: 0 });
      follow(from);
    },
    drag(distance) {
      at.finger = distance;
      follow(from);
    },
    end(isDropped) {
      // A phone is told only what differs from the last drawing: the row would stay where it was let go.
      lift.setValue(0);
      setDrag(undefined);
      if (isDropped) move(from, placeOf(from));
    },
    step: (way) => move(from, from + way),
  });

  /** The rows between its old and its new place make room for the one that is held. */
  const shiftOf = (index: number) => {
    if (drag && drag.from < index && index <= drag.to) return -rowHeight;
    return drag && drag.to <= index && index < drag.from ? rowHeight : 0;
  };

  return (
    <ScrollView
      ref={list}
      scrollEnabled={!drag}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => {
        at.height = nativeEvent.layout.height;
      }}
      onScroll={({ nativeEvent }) => {
        if (!drag) at.scrolled = nativeEvent.contentOffset.y;
      }}
    >
      {rows.map((row, index) => (
        <Animated.View
          key={keyOf(row)}
          style={[
            styles.row,
            index === held && styles.held,
            {
              height: rowHeight,
              transform: [{ translateY: index === held ? lift : shiftOf(index) }],
            },
          ]}
        >
          {renderRow(row)}
          <Handle name={nameOf(row)} place={index + 1} gesture={gestureOf(index)} />
        </Animated.View>
      ))}
    </ScrollView>
  );
}

interface Gesture {
  start(): void;
  drag(distance: number): void;
  end(isDropped: boolean): void;
  /** One place up or down, for a screen reader. */
  step(way: -1 | 1): void;
}

function Handle({ name, place, gesture }: { name: string; place: number; gesture: Gesture }) {
  const newest = useRef(gesture);
  newest.current = gesture;
  const [responder] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => newest.current.start(),
      onPanResponderMove: (_, { dy }) => newest.current.drag(dy),
      onPanResponderRelease: () => newest.current.end(true),
      onPanResponderTerminate: () => newest.current.end(false),
    }),
  );
  return (
    <View
      {...responder.panHandlers}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={`Move ${name}`}
      aria-valuenow={place}
      aria-valuetext={`Place ${place}`}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        gesture.step(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      style={[styles.handle, ownTouches]}
    >
      <Icon name="drag-horizontal-variant" color={palette.brownishGrey} />
    </View>
  );
}

/** A browser would scroll the list under the finger, or select its texts. */
const ownTouches: object = { touchAction: 'none', userSelect: 'none' };

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  held: { zIndex: 1, backgroundColor: palette.lightPrimary1, boxShadow: cardShadow },
  handle: { width: 56, height: '100%', alignItems: 'center', justifyContent: 'center' },
});
