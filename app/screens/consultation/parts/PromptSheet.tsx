import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  text?: ReactNode;
  /** The buttons. */
  children: ReactNode;
  /** A touch anywhere but on a button; without it such a touch does nothing. */
  onTouchBeside?: () => void;
}

/** A word about the time that is left, over the whole window. */
export function PromptSheet({ title, text, children, onTouchBeside }: Props) {
  const { bottom } = useInsets();
  return (
    <Pressable accessible={false} focusable={false} style={styles.window} onPress={onTouchBeside}>
      <Appear from="below" style={[styles.panel, { paddingBottom: 24 + bottom }]}>
        <View style={styles.row}>
          <View style={styles.circle}>
            <Icon name="timer-sand" />
          </View>
          <View style={styles.texts}>
            <Text variant="header" accessibilityRole="header">
              {title}
            </Text>
            {text ? <Text>{text}</Text> : null}
          </View>
        </View>
        {children}
      </Appear>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'flex-end',
    cursor: 'auto',
    backgroundColor: palette.semiTransparent1,
  },
  panel: {
    gap: 8,
    padding: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 16 },
  circle: {
    alignSelf: 'flex-start',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: palette.lightPrimary1,
  },
  texts: { flex: 1, gap: 8 },
});
