/*
 * Lists the fees of an invoice and their total, then a folding section for each group of payments.
 * The figures come from summaryOf anew on each render, so an edit to the invoice shows up at once
 * and nothing is stored here.
 */
import { StyleSheet, View } from 'react-native';
import { DashedLine } from '@/components/DashedLine';
import { palette } from '@/core/theme';
import { Headed } from '../../booking/parts';
import type { Invoice } from '../records';
import { summaryOf } from '../summary';
import { AmountLine } from './AmountLine';
import { Fold } from './Fold';

/** Beside an amount, a plus or a minus would be read as its sign. */
const ARROWS = { closed: 'chevron-down', open: 'chevron-up' } as const;

/**
 * Labels double as React keys, so they must differ among the fees, among the sections and among
 * the lines of one section. A section's label and value are also joined for the screen reader, as
 * in "Amount Paid (Online) ₹450".
 */
export function InvoiceSummary({ invoice }: { invoice: Invoice }) {
  const { fees, total, sections } = summaryOf(invoice);
  return (
    <Headed heading="Payment summary">
      {fees.map((line) => (
        <AmountLine key={line.label} {...line} />
      ))}
      <DashedLine />
      <AmountLine {...total} variant="header" />
      {sections.map(({ label, value, lines }) => (
        <View key={label} style={styles.section}>
          <Fold
            startsOpen
            signs={ARROWS}
            label={`${label} ${value}`}
            heading={<AmountLine label={label} value={value} variant="strong" />}
          >
            <View style={styles.lines}>
              {lines.map((line) => (
                <AmountLine key={line.label} {...line} />
              ))}
            </View>
          </Fold>
        </View>
      ))}
    </Headed>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 12, borderRadius: 8, backgroundColor: palette.warmGrey9 },
  // The amounts stand under that of the heading, clear of its sign.
  lines: { gap: 6, paddingRight: 28, paddingBottom: 12 },
});
