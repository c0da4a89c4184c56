import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Text } from '@/components/Text';
import type { ToastHandle } from '@/core/notices/toast';
import { palette, typography } from '@/core/theme';
import { announce } from '@/platform/screenReader';

const SHORT_MS = 2000;

/** A short message near the bottom that asks for nothing. Messages are shown through its reference. */
export function Toast({ ref }: { ref?: Ref<ToastHandle> }) {
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useImperativeHandle(
    ref,
    () => ({
      show(next, milliseconds = SHORT_MS) {
        clearTimeout(timer.current);
        setText(next);
        announce(next);
        timer.current = setTimeout(() => setText(''), milliseconds);
      },
    }),
    [],
  );
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!text) return null;
  return (
    <View style={styles.layer} pointerEvents="none">
      <Appear style={styles.toast}>
        <Text style={styles.text} accessibilityRole="alert">
          {text}
        </Text>
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 24,
    right: 24,
    bottom: 150,
    zIndex: 1000000,
    alignItems: 'center',
  },
  toast: {
    maxWidth: 420,
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 24,
    backgroundColor: palette.darkGrey,
  },
  text: { color: palette.white, fontFamily: typography.secondary, textAlign: 'center' },
});
