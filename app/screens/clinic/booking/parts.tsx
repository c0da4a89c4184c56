import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

/** Small pieces that all screens of a booking are laid out with. */

interface Holder {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

export const StepCard = ({ children, style }: Holder) => (
  <Card style={[styles.card, style]}>{children}</Card>
);

export function Headed({ heading, children, style }: Holder & { heading: string }) {
  return (
    <View style={[styles.headed, style]}>
      <Text variant="secondary" accessibilityRole="header" text={heading} />
      {children}
    </View>
  );
}

export function Note({ text, children }: { text: string; children?: ReactNode }) {
  return (
    <View style={styles.note}>
      <Icon name="information-outline" size={18} />
      <Text variant="caption" style={styles.noteText}>
        {text}
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingTop: 16, paddingBottom: 16 },
  headed: { gap: 8 },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  noteText: { flex: 1, color: palette.navyTwo },
});
