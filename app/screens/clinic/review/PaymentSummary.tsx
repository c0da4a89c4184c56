import { StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { camalize, sanitizeMobileNo } from '@/core/text';
import { Headed } from '../booking/parts';
import type { InClinicConsultationDetails } from '../records';
import { visitOf, visitTimes } from './bill';

const NONE = 'NA';

/** Who comes, and when. */
export function PaymentSummary({ bill }: { bill: InClinicConsultationDetails }) {
  const visit = visitOf(bill);
  return (
    <Headed heading="Payment Summary">
      <View style={styles.row}>
        <Fact
          caption="Full Name"
          value={camalize(visit.patient_name) || NONE}
          style={styles.half}
        />
        <Fact
          caption="Mobile Number"
          value={sanitizeMobileNo(visit.patient_phone) || NONE}
          style={styles.half}
        />
      </View>
      <Fact caption="Email" value={visit.email || NONE} />
      <Fact isStrong caption="Consultation Date & Time" value={visitTimes(bill) || NONE} />
    </Headed>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});
