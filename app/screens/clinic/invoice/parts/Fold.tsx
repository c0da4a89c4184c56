/*
 * Shows or hides its children under a pressable heading, with an animated height in between. The
 * children are drawn in a clipped window while it moves, plainly when it rests open, and not at
 * all when it rests closed, so any state they hold is lost on closing.
 */
import { type ReactNode, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { useReducedMotion } from '@/core/reducedMotion';
import { Pressable } from '@/platform/pressable';

const FOLD_MS = 300;
const PLUS_MINUS = { closed: 'plus', open: 'minus' } as const;

interface Props {
  /** What a screen reader calls the heading. */
  label: string;
  heading: ReactNode;
  children: ReactNode;
  startsOpen?: boolean;
  signs?: Record<'closed' | 'open', IconName>;
}

/** A section that its heading opens and closes. */
export function Fold({ label, heading, children, startsOpen = false, signs = PLUS_MINUS }: Props) {
  const [isOpen, setIsOpen] = useState(startsOpen);
  const [isMoving, setIsMoving] = useState(false);
  // The children's last measured height. It is 0 before the first opening, and the window gets its
  // size once their layout is reported.
  const [height, setHeight] = useState(0);
  // Runs from 0 to 1 and is multiplied by the height: halfway through, children 120 high show 60.
  const [opened] = useState(() => new Animated.Value(Number(startsOpen)));
  const isReduced = useReducedMotion();

  const toggle = () => {
    setIsOpen(!isOpen);
    setIsMoving(true);
    // A press during the movement interrupts this animation, which then ends with finished false,
    // so the window stays until the newer one is done. Height is a layout property, which the
    // native driver can't animate.
    Animated.timing(opened, {
      toValue: Number(!isOpen),
      duration: isReduced ? 0 : FOLD_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start(({ finished }) => finished && setIsMoving(false));
  };

  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        aria-expanded={isOpen}
        style={styles.heading}
        onPress={toggle}
      >
        <View style={styles.fill}>{heading}</View>
        <Icon name={isOpen ? signs.open : signs.closed} size={20} />
      </Pressable>
      {isMoving ? (
        <Animated.View style={[styles.clip, { height: Animated.multiply(opened, height) }]}>
          <View
            style={styles.whole}
            onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          >
            {children}
          </View>
        </Animated.View>
      ) : (
        isOpen && (
          <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
            {children}
          </View>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1, paddingVertical: 8 },
  clip: { overflow: 'hidden' },
  // Keeps its own height inside the window that opens on it.
  whole: { position: 'absolute', left: 0, right: 0 },
});
