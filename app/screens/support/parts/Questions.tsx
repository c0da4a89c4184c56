import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { MenuCard } from '@/components/lists/MenuCard';
import { Text } from '@/components/Text';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type FaqRecord, questionText } from '../faq';

interface Props {
  entries: FaqRecord[];
  /** How long an answer takes to open and to close. */
  foldMs: number;
}

/** Questions that open their answers; several may be open at once. */
export function Questions({ entries, foldMs }: Props) {
  const [activeSections, setActiveSections] = useState<number[]>([]);
  const milliseconds = useReducedMotion() ? 0 : foldMs;
  const toggle = (index: number) =>
    setActiveSections((open) =>
      open.includes(index) ? open.filter((other) => other !== index) : [...open, index],
    );
  return (
    <MenuCard>
      {entries.map((entry, index) => {
        const isOpen = activeSections.includes(index);
        return (
          <View key={index} style={index > 0 && styles.divider}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={questionText(entry)}
              aria-expanded={isOpen}
              style={({ pressed }) => [styles.question, pressed && styles.pressed]}
              onPress={() => toggle(index)}
            >
              <Text variant="strong" style={styles.text} text={questionText(entry)} />
              <Icon name={isOpen ? 'minus' : 'plus'} size={22} />
            </Pressable>
            <Fold isOpen={isOpen} milliseconds={milliseconds}>
              <View style={styles.panel}>
                <Text style={styles.answer} text={entry.answer} />
              </View>
            </Fold>
          </View>
        );
      })}
    </MenuCard>
  );
}

interface FoldProps {
  isOpen: boolean;
  milliseconds: number;
  children: ReactNode;
}

/** Grows to the height of its content, and drops the content once it has closed. */
function Fold({ isOpen, milliseconds, children }: FoldProps) {
  const [height] = useState(() => new Animated.Value(0));
  const [fullHeight, setFullHeight] = useState(0);
  const [isShut, setIsShut] = useState(true);
  useEffect(() => {
    const movement = Animated.timing(height, {
      toValue: isOpen ? fullHeight : 0,
      duration: milliseconds,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    if (isOpen) setIsShut(false);
    movement.start(({ finished }) => finished && setIsShut(!isOpen));
    return () => movement.stop();
  }, [height, fullHeight, isOpen, milliseconds]);

  if (!isOpen && isShut) return null;
  return (
    <Animated.View style={[styles.fold, { height }]}>
      <View
        style={styles.folded}
        onLayout={({ nativeEvent }) => setFullHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  divider: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  question: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
  fold: { overflow: 'hidden' },
  folded: { position: 'absolute', top: 0, left: 0, right: 0, paddingBottom: 16 },
  panel: { padding: 12, borderRadius: 8, backgroundColor: palette.lightPrimary },
  answer: { color: palette.greyishBrown },
});
