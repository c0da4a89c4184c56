import { StyleSheet, View } from 'react-native';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { FailedView } from '@/components/lists/FailedView';
import { Loaded } from '@/components/lists/Loaded';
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
        unloaded={
          clinics.face === 'ready' ? undefined : (
            <Loaded load={clinics} failedTitle="The clinics could not be loaded">
              {() => null}
            </Loaded>
          )
        }
        onOpen={clinics.reload}
        selectedHospitalChanged={chooseClinic}
      />
      <Persons accounts={accounts} navigation={navigation} />
    </View>
  );
}

function Persons({ accounts, navigation }: Props) {
  const { load, attendeeList, selectedIndex, setSelectedIndex, updateAccount } = accounts;
  if (load.face === 'failed') {
    const title = 'The accounts could not be loaded';
    return <FailedView title={title} text={load.message} onRetry={load.reload} />;
  }
  if (attendeeList.length === 0) {
    if (load.face === 'loading' || load.data.length > 0) return <ContentSpinner />;
    return (
      <Text variant="secondary" style={styles.none}>
        {load.message ?? 'No Patient found'}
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
        openRoute(navigation, 'PatientProfileViewScreen', {
          patientObj: item,
          index,
          updateAttendeeList: (_, changes) => updateAccount(item, changes),
        });
      }}
    />
  ));
}

const styles = StyleSheet.create({
  tab: { gap: 16 },
  none: { marginTop: 48, textAlign: 'center' },
});
