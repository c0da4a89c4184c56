import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Text } from '@/components/Text';
import { getDoctorProfileUrl } from '@/core/records/fileTypes';
import { palette } from '@/core/theme';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';
import { getDoctorInitial, getDoctorName } from '@/screens/dashboard/doctorFacts';

/** A doctor's picture and name, over one more line. */
export function DoctorFace({ doctor, line }: { doctor: Partial<ClinicDoctor>; line?: string }) {
  return (
    <View style={styles.row}>
      <AvatarImage
        key={doctor.doctor_id}
        size={46}
        backgroundColor={palette.navyTwo}
        imageURL={getDoctorProfileUrl(doctor)}
        initials={getDoctorInitial(doctor)}
      />
      <View style={styles.texts}>
        <Text variant="secondary" text={getDoctorName(doctor)} />
        {line ? <Text style={styles.line} text={line} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  line: { color: palette.brownishGrey },
});
