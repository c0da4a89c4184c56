import { StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { DoctorLine, regNo } from './parts/DoctorLine';
import { Page, Panel } from './parts/Page';

const rows = [
  { icon: 'school-outline', label: 'Education', field: 'degree' },
  { icon: 'stethoscope', label: 'Specialization', field: 'display_name' },
  { icon: 'hospital-building', label: 'Hospital', field: 'about' },
  { icon: 'information-outline', label: 'About', field: 'description' },
] as const;

/** What a patient may know about a doctor. */
export function ViewDetails({ navigation, route }: ScreenProps<'ViewDetails'>) {
  const { doctor } = route.params.doctorProfile;
  return (
    <Page title="View Details" goBack={navigation.goBack}>
      <Panel>
        <DoctorLine doctor={doctor}>
          <Text variant="card">{doctor.display_name}</Text>
          <Text variant="caption">{regNo(doctor)}</Text>
        </DoctorLine>
      </Panel>
      <Panel style={styles.facts}>
        {rows.map(({ icon, label, field }) => (
          <View key={label} style={styles.row}>
            <View style={styles.icon}>
              <Icon name={icon} size={20} />
            </View>
            <Fact caption={label} value={doctor[field] || '-'} style={styles.fact} />
          </View>
        ))}
      </Panel>
    </Page>
  );
}

const styles = StyleSheet.create({
  facts: { gap: 16 },
  row: { flexDirection: 'row', gap: 12 },
  icon: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: palette.lightPrimary1,
  },
  fact: { flex: 1 },
});
