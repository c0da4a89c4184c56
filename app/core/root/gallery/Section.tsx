import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

/** One group of controls. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Card style={styles.section}>
      <Text variant="header" accessibilityRole="header">
        {title}
      </Text>
      {children}
    </Card>
  );
}

/** Says what stands above it. */
export function Note({ text }: { text: string }) {
  return <Text style={styles.note}>{text}</Text>;
}

const styles = StyleSheet.create({
  section: { gap: 12, marginBottom: 20, paddingTop: 16, paddingBottom: 16 },
  note: { marginTop: -6, fontSize: 12, color: palette.brownishGrey, textAlign: 'center' },
});
