/*
 * Shows who the invoice is for and when the visit is, in a card that starts folded. Missing values
 * appear as a dash, except the UHID, which is left out altogether.
 */
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Fact } from '@/components/Fact';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { camalize } from '@/core/text';
import type { ReceiptDetail } from '../records';
import { getDateTime } from '../times';
import { Fold } from './Fold';

const TITLE = 'Patient Details';

export function PatientDetails({ header }: { header: ReceiptDetail }) {
  const { patient_name, formatted_uhid, phone_no, appointment_date, appointment_start_time } =
    header;
  const { isTablet } = useWindowSize();
  // Four facts fill one row on a tablet and two rows of two on a phone.
  const column = isTablet ? styles.quarter : styles.half;
  // The number may come as text or as a number, hence String. A leading +91 is taken off before
  // the prefix is put on, so "+9112345" reads "+91-12345" and not with the code twice.
  const phone = phone_no ? `+91-${String(phone_no).replace('+91', '')}` : '-';
  const when = getDateTime(appointment_date, appointment_start_time, ' at ');
  return (
    <Card style={styles.card}>
      <Fold label={TITLE} heading={<Text variant="secondary" text={TITLE} />}>
        <View style={styles.facts}>
          <Fact caption="Patient Name" value={camalize(patient_name) || '-'} style={column} />
          {!!formatted_uhid && (
            <Fact caption="UHID" value={formatted_uhid.toUpperCase()} style={column} />
          )}
          <Fact caption="Patient Phone Number" value={phone} style={column} />
          <Fact caption="Date And Time" value={when || '-'} style={column} />
        </View>
      </Fold>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 4, paddingBottom: 4 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, paddingBottom: 12 },
  half: { width: '50%', paddingRight: 8 },
  quarter: { width: '25%', paddingRight: 8 },
});
