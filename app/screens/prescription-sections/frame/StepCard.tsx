import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { PrescriptionCardWithHeader } from '@/components/views/PrescriptionCardWithHeader';
import { pageTouches } from '@/platform/touchWhileTyping';

/** A section of a step. Its children stand 16 apart; a tap between them dismisses the keyboard. */
export function StepCard({ children, ...card }: ComponentProps<typeof PrescriptionCardWithHeader>) {
  return (
    <PrescriptionCardWithHeader {...card} stylesChildren={styles.frame}>
      <View {...pageTouches} style={[styles.body, card.stylesChildren]}>
        {children}
      </View>
    </PrescriptionCardWithHeader>
  );
}

interface LabelledProps {
  label: string;
  /** Stands in the label's line. */
  beside?: ReactNode;
  children: ReactNode;
}

/** A field of a card under its name. */
export function Labelled({ label, beside, children }: LabelledProps) {
  return (
    <View>
      <View style={styles.label}>
        <Text variant="strong">{label}</Text>
        {beside}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { padding: 0 },
  body: { padding: 16, gap: 16 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
});
