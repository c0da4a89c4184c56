import { StyleSheet, View } from 'react-native';
import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { Button } from '@/components/Button';
import { EmptyView } from '@/components/lists/EmptyView';
import { Loaded } from '@/components/lists/Loaded';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { AccountChoice, SelectPatientHeading } from '../parts/AccountChoice';
import { Spinner } from '../parts/DayOfSlots';
import type { FollowUp } from './useFollowUp';

export function FollowUpLogin({ onLogin }: { onLogin: () => void }) {
  return (
    <View>
      <EmptyView
        picture={<NoAppointmentsArt width={250} height={120} />}
        title="Kindly login to book a Follow Up Appointment"
        style={styles.prompt}
      />
      <Button title="Login" onPress={onLogin} />
    </View>
  );
}

export function FollowUpPatients({ followUp }: { followUp: FollowUp }) {
  const { accounts, selectedAttendee, setSelectedAttendee, bookForAttendee } = followUp;
  return (
    <>
      <SelectPatientHeading />
      <Loaded load={accounts} loading={<Spinner />} failedTitle="The patients could not be loaded">
        {(attendeeList) => (
          <>
            {attendeeList.length === 0 && (
              <EmptyView
                picture={<NoAppointmentsArt width={250} height={120} />}
                title={accounts.message ?? 'No Data Found'}
              />
            )}
            <AccountChoice
              accounts={attendeeList}
              selectedIndex={selectedAttendee}
              onSelect={setSelectedAttendee}
            />
            <Button
              title="Book Now"
              disabled={!attendeeList[selectedAttendee]}
              onPress={bookForAttendee}
            />
          </>
        )}
      </Loaded>
    </>
  );
}

export function NotEligibleDialog({ onYes, onNo }: { onYes: () => void; onNo: () => void }) {
  return (
    <ConfirmationAlertModal
      imageIcon="calendar-remove-outline"
      title="Not eligible for Follow Up"
      containt={'Do you want to proceed with regular \nappointment booking?'}
      positiveBtnTitle="Yes"
      positiveAction={onYes}
      negativeBtnTitle="No"
      negativeAction={onNo}
    />
  );
}

const styles = StyleSheet.create({ prompt: { paddingTop: 0, paddingHorizontal: 0 } });
