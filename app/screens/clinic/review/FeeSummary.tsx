import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { Text } from '@/components/Text';
import { type Amount, rupees } from '@/core/money';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ReviewParams } from '../params';
import type { BookedVisit } from '../records';
import { amount, totalOf } from './bill';
import type { Quote } from './useQuote';

/** The amounts as the backend gave them. */
export function FeeSummary({ quote, params }: { quote: Quote; params: ReviewParams }) {
  const { bill, terms, isAsking } = quote;
  const [isNoteOpen, setIsNoteOpen] = useState(false);
  const isOnline = terms.method === 'online';
  const discount = amount(bill.total_discount) !== 0 && (
    <Line label="Total Discount" value={bill.total_discount} isSaving />
  );
  const total = rupees(totalOf(bill, terms.method, params));
  return (
    <View style={styles.summary}>
      {params.isResource ? (
        <ProcedureTable procedures={bill.appointment_details ?? []} />
      ) : (
        <View style={styles.box}>
          <Line label="Consultation Fee" value={bill.consultation_fees} />
          {discount}
        </View>
      )}
      {params.isResource && !isOnline && discount && <View style={styles.box}>{discount}</View>}
      {isOnline && (
        <View style={styles.box}>
          {params.isResource && discount}
          {amount(bill.partial_amount) > 0 && (
            <Line label="Partial Payment" value={bill.partial_amount} />
          )}
          <Line label="Convenience Fee" value={bill.convenience_fee} />
          <Line label="GST" value={bill.gst_price}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="About GST"
              hitSlop={14}
              onPress={() => setIsNoteOpen(true)}
            >
              <Icon name="information-outline" size={16} />
            </Pressable>
          </Line>
        </View>
      )}
      {isOnline && amount(bill.pending_amount) !== 0 && (
        <View style={styles.box}>
          <Line label="Pending Amount" value={bill.pending_amount} />
        </View>
      )}
      <View style={[styles.box, styles.line, styles.total]}>
        <Text variant="secondary" text="TOTAL FEE" />
        {isAsking ? (
          <ActivityIndicator color={palette.primary} accessibilityLabel="Loading" />
        ) : (
          <Text variant="header" accessibilityLabel={`Total fee ${total}`} text={total} />
        )}
      </View>
      {isNoteOpen && (
        <SlideUpAlert
          subHeadingText="GST is Applied on the Convenience Fee"
          close={() => setIsNoteOpen(false)}
        />
      )}
    </View>
  );
}

interface LineProps {
  label: string;
  value: Amount;
  isSaving?: boolean;
  children?: ReactNode;
}

function Line({ label, value, isSaving, children }: LineProps) {
  return (
    <View style={styles.line}>
      <View style={styles.label}>
        <Text text={label} />
        {children}
      </View>
      <Text variant="strong" style={isSaving && styles.saving} text={rupees(value)} />
    </View>
  );
}

function ProcedureTable({ procedures }: { procedures: BookedVisit[] }) {
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <Text variant="caption" style={styles.service} text="Description Of Service" />
        <Text variant="caption" style={styles.column} text="Fee" />
        <Text variant="caption" style={styles.column} text="Amount" />
      </View>
      {procedures.map(({ procedure_name, consultation_fees }, index) => {
        const fee = rupees(amount(consultation_fees) > 0 ? consultation_fees : 0);
        return (
          <View key={index} style={styles.line}>
            <Text style={styles.service}>{procedure_name}</Text>
            <Text style={styles.column} text={fee} />
            <Text variant="strong" style={styles.column} text={fee} />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { gap: 8 },
  box: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: palette.warmGrey9 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  saving: { color: palette.successColor },
  total: { minHeight: 48, backgroundColor: palette.lightPrimary1 },
  service: { flex: 1 },
  column: { minWidth: 60, textAlign: 'right' },
});
