import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { AlertModal } from '@/components/modals/AlertModal';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

interface Props {
  kind: keyof typeof marks;
  title: string;
  text: string;
  button: string;
  onPress: () => void;
  /** The back key. Without it the key goes to the screen below. */
  onBack?: () => void;
  /** A quiet second way, under the button. */
  other?: { title: string; onPress: () => void };
  /** Stands under the text. */
  children?: ReactNode;
}

const marks = {
  done: { icon: 'check-circle-outline', color: palette.green1, tint: palette.green2 },
  problem: { icon: 'alert-circle-outline', color: palette.red2, tint: palette.lightRed2 },
} as const;

/** How a booking or its payment ended, with the one way on. */
export function Notice({ kind, title, text, button, onPress, onBack, other, children }: Props) {
  const { screenWidth } = useWindowSize();
  const { icon, color, tint } = marks[kind];
  useBackButton(() => {
    onBack?.();
    return onBack !== undefined;
  });
  return (
    <AlertModal
      accessibilityLabel={title.trim()}
      child={
        <View style={styles.column}>
          <View style={[styles.circle, { backgroundColor: tint }]}>
            <Icon name={icon} size={40} color={color} />
          </View>
          <Text variant="title" accessibilityRole="header" style={styles.text}>
            {title}
          </Text>
          <Text variant="input" style={styles.text}>
            {text}
          </Text>
          {children}
          <Button
            title={button}
            style={[styles.button, { width: (screenWidth * 2) / 3 }]}
            onPress={() => onPress()}
          />
          {other && <Button variant="link" {...other} style={styles.other} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  circle: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
  },
  other: { padding: 8 },
  text: { textAlign: 'center' },
  button: { maxWidth: '100%', marginTop: 16 },
});
