import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { getConsultationType } from '@/core/records/consultationLabels';
import { camalize, replaceBreak } from '@/core/text';
import { palette } from '@/core/theme';
import { getTime } from '@/core/time/times';
import type { MyPatientRecord } from '@/services/parsers';
import { Initials } from '../parts/Initials';
import { dayText, kindText, phoneText } from './cardTexts';

/** One patient of the register: the next visit, the last one, and what was found then. */
export function PatientCard({ patient }: { patient: MyPatientRecord }) {
  const { patient_name, formatted_uhid, appointment_date, start_time, end_time } = patient;
  const wasSeen = appointment_date || patient.appointment_date_time || start_time || end_time;
  const diagnoses = replaceBreak(patient.diagnosis);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Initials letters={patient_name.trim().charAt(0)} size={48} />
        <View style={styles.names}>
          <Text variant="caption" text="Patient Details" />
          <Text variant="header" numberOfLines={1} text={camalize(patient_name)} />
          {formatted_uhid ? <Text variant="card" text={formatted_uhid} style={styles.dim} /> : null}
          <Text variant="card" text={phoneText(patient.patient_phone_no)} />
        </View>
      </View>
      <Divider />
      {patient.upcoming_appointment_date ? <Upcoming patient={patient} /> : null}
      {wasSeen ? (
        <Fact caption="Last Appointment">
          <DateLine date={appointment_date} start={start_time} end={end_time} />
        </Fact>
      ) : (
        <Text variant="card" text="No Last Appointment" style={styles.dim} />
      )}
      {diagnoses.length > 0 ? (
        <Fact caption="Last Diagnosis">
          {diagnoses.map((diagnosis, index) => (
            <View key={index} style={styles.bullet}>
              <Text variant="card" text="•" aria-hidden />
              <Text variant="card" text={diagnosis.trim()} style={styles.names} />
            </View>
          ))}
        </Fact>
      ) : (
        <Text variant="card" text="No diagnosis" style={styles.dim} />
      )}
    </Card>
  );
}

function Upcoming({ patient }: { patient: MyPatientRecord }) {
  const label = getConsultationType({
    appointment_type: patient.upcoming_appointment_type,
    consultation_type: patient.upcoming_appointment_consultation_type,
    procedure_name: patient.upcoming_appointment_procedure_name,
  });
  return (
    <View style={styles.upcoming}>
      <Fact caption="Upcoming Appointment">
        <DateLine
          date={patient.upcoming_appointment_date}
          start={patient.upcoming_appointment_start_time}
          end={patient.upcoming_appointment_end_time}
        />
      </Fact>
      <Divider style={styles.rule} />
      <Fact caption={kindText(patient.upcoming_appointment_type)} value={label ?? ''} />
    </View>
  );
}

function DateLine({ date, start, end }: Record<'date' | 'start' | 'end', string>) {
  // A tablet's three columns are too narrow for one line.
  const isStacked = useWindowSize().isTablet;
  return (
    <View style={!isStacked && styles.date}>
      <Text variant="strong" text={dayText(date)} />
      {!isStacked && <View style={styles.dot} />}
      <Text variant="strong" text={`${getTime(start)} - ${getTime(end)}`} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: 8, paddingBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  dim: { color: palette.brownishGrey },
  upcoming: {
    gap: 6,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  rule: { backgroundColor: palette.fentPrimary2 },
  date: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: palette.warmGrey12 },
  bullet: { flexDirection: 'row', gap: 6 },
});
