/*
 * Prepares a further booking in three steps that open one after another: the booking type, then
 * the doctor or resource, then the procedures. Type and account are local state, while the chosen
 * procedures live in the booking slice. Each earlier choice decides what the next step loads, and
 * changing it can drop what was chosen later. The order, the patient and the payment method come
 * from the route and are passed on unchanged.
 */
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { RadioGroup } from '@/components/form/RadioGroup';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import { Headed, StepCard } from '../booking/parts';
import { toggleProcedure } from '../booking/procedures';
import { StepBody } from '../booking/StepPage';
import { resetBooking, useBooking } from '../booking/state';
import type { BookedAccount, BookingOption, SelectedProcedure } from '../records';
import { SET_RESOURCE_SELECTED_PROCEDURE_LIST } from '../slice';
import { AccountField } from './AccountField';
import { consultations, useAccounts, useProcedures } from './lists';
import { ProcedureSearchAndList } from './ProcedureSearchAndList';

/**
 * Each value must equal its position in this array: the radio group receives the value as its
 * selected index, and the index it reports is used to look up the option.
 */
const bookingOptions: BookingOption[] = [
  { name: 'Clinic', value: 0, booking: 'Account' },
  { name: 'Laboratory', value: 1, booking: 'Resource' },
];

/** A further booking for a patient who is here today: with whom, and for what. */
export function PresentDayAddBooking({
  navigation,
  route: { params },
}: ScreenProps<'PresentDayAddBooking'>) {
  // The effect only returns resetBooking as its cleanup, so the slice is cleared on leaving, not
  // on entering.
  useEffect(() => resetBooking, []);
  const { screenHeight, isTablet } = useWindowSize();
  const [option, setOption] = useState<BookingOption>();
  const [account, setAccount] = useState<BookedAccount>();
  // Without an option the kind is undefined and the accounts aren't requested; the same holds for
  // the procedures until an account is chosen.
  const accounts = useAccounts(option?.booking, params.clinicId);
  const procedures = useProcedures(account?.doctor_id);
  const chosen = useBooking((booking) => booking.resourceSelectedProcedureList);
  const isClinic = option?.booking === 'Account';

  // An account of one type can't serve the other, so a new type drops both the account and the
  // procedures in the slice. This also happens when the reported index is the one already
  // selected.
  const setSelectedIndex = (index: number) => {
    resetBooking();
    setAccount(undefined);
    setOption(bookingOptions[index]);
  };
  const chooseAccount = (next: BookedAccount) => {
    // One laboratory booking may hold procedures of several resources.
    if (isClinic && next.doctor_id !== account?.doctor_id) {
      // A clinic booking is for one doctor, so what was chosen under another doctor has to go.
      // Picking the same doctor again keeps the choice.
      put(SET_RESOURCE_SELECTED_PROCEDURE_LIST, []);
    }
    setAccount(next);
  };
  // At a clinic the pressed entry replaces the whole choice, so pressing the selected one again
  // leaves it selected. At a laboratory the press goes through toggleProcedure, so several can be
  // held.
  const onSelectProcedure = (pressed: SelectedProcedure) =>
    put(
      SET_RESOURCE_SELECTED_PROCEDURE_LIST,
      isClinic ? [pressed] : toggleProcedure(chosen, pressed),
    );
  const onPressSaveAndContinue = () => {
    // Each push would add another screen, so a second press that arrives after this one has lost
    // the focus does nothing.
    if (!navigation.isFocused()) return;
    Keyboard.dismiss();
    // The doctorId is the one from the route, not the account chosen here; that one travels as
    // selectedResource.
    navigation.push('PhysicalConsultationScreen', {
      fromPresentDayBooking: true,
      selectedResource: account,
      selectedBookingOption: option,
      presentDayaddBookingOrderId: params.orderId,
      doctorId: params.doctorId,
      payment_method: params.appointment_payment_method,
      patientId: params.patientId,
      patient_account_id: params.patient_account_id,
    });
  };

  // Before a type is chosen the selected index is -1, which matches no option. The procedure list
  // is keyed by the account, so a new one starts with an empty search. Only a clinic booking gets
  // the consultations as fixed entries and the single choice.
  return (
    <Screen>
      <UniversalNavigationHeader title="Add Booking" goBack={() => navigation.goBack()} />
      <StepBody
        followsEnd
        button={{
          title: 'Save & Continue',
          disabled: !account || chosen.length === 0,
          onPress: onPressSaveAndContinue,
        }}
      >
        <StepCard style={styles.types}>
          <Headed heading="Booking Type">
            <View style={styles.choice}>
              <Text variant="caption" text="Select Booking Type" />
              <RadioGroup
                options={bookingOptions}
                selectedIndex={option?.value ?? -1}
                setSelectedIndex={setSelectedIndex}
                flexDirection="row"
                padding={12}
              />
            </View>
          </Headed>
        </StepCard>
        {option && (
          <AccountField
            heading={option.booking}
            kind={option.booking}
            accounts={accounts}
            chosen={account}
            onChoose={chooseAccount}
          />
        )}
        {account && (
          <ProcedureSearchAndList
            key={account.doctor_id}
            load={procedures}
            fixed={isClinic ? consultations : undefined}
            isSingle={isClinic}
            height={screenHeight / (isTablet ? 1.8 : 3)}
            onSelectProcedure={onSelectProcedure}
          />
        )}
      </StepBody>
    </Screen>
  );
}

const styles = StyleSheet.create({
  types: { paddingBottom: 4 },
  choice: { maxWidth: 260 },
});
