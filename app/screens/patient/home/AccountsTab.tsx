import { StyleSheet, View } from 'react-native';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { FailedView } from '@/components/lists/FailedView';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { PatientAccountCard } from '@/screens/booking/PatientAccountCard';
import { PatientClinicButton } from '@/screens/booking/PatientClinicButton';
import type { Accounts } from './useAccounts';

interface Props {
  accounts: Accounts;
  navigation: AppNavigation;
}

/** The persons of the login, by clinic. */
export function AccountsTab({ accounts, navigation }: Props) {
  const { clinics, clinic, chooseClinic } = accounts;
  return (
    <View style={styles.tab}>
      <PatientClinicButton
        selectedClinic={clinic}
        clinicList={clinics.face === 'ready' ? clinics.data : []}
        onOpen={clinics.reload}
        selectedHospitalChanged={chooseClinic}
      />
      <Persons accounts={accounts} navigation={navigation} />
    </View>
  );
}

function Persons({ accounts, navigation }: Props) {
  const { load, attendeeList, selectedIndex, setSelectedIndex, updateAttendeeList } = accounts;
  if (load.face === 'failed') {
    const title = 'The accounts could not be loaded';
    return <FailedView title={title} text={load.message} onRetry={load.reload} />;
  }
  if (attendeeList.length === 0) {
    if (load.face === 'loading' || load.data.length > 0) return <ContentSpinner />;
    return (
      <Text variant="secondary" style={styles.none}>
        No Patient found
      </Text>
    );
  }
  return attendeeList.map((item, index) => (
    <PatientAccountCard
      key={item.patient_account_id ?? index}
      attendee={{ item, index }}
      isSelected={index === selectedIndex}
      onPress={() => {
        setSelectedIndex(index);
        const params = { patientObj: item, index, updateAttendeeList };
        openRoute(navigation, 'PatientProfileViewScreen', params);
      }}
    />
  ));
}

const styles = StyleSheet.create({
  tab: { gap: 16 },
  none: { marginTop: 48, textAlign: 'center' },
});
