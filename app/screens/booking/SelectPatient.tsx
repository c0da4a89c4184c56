import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import {
  clearConsultationLink,
  isFromInstantConsultationLink,
} from '@/core/links/consultationLink';
import { hitPatientInvitationActionApi } from '@/core/links/linkFunctions';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { readSession } from '@/core/session/session';
import { setUserData } from '@/core/session/userData';
import { persistentStore } from '@/core/storage';
import { camalize, nationalNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { indiaTime } from '@/core/time/india';
import { month_names_short, twoDigits, week_days_full } from '@/core/time/times';
import { useOnChange } from '@/core/useOnChange';
import { Pressable } from '@/platform/pressable';
import { getPatientAccounts } from '@/services/booking';
import {
  chooseNewPatient,
  clearPatientBookingJourneyData,
  resetBookAppointmentObject,
  resetcaregiverObjectDetail,
  setCaregiverObjectDetail,
  setPatientChoice,
} from './journey';
import { useOnBack } from './leave';
import type { PatientStepParams, SelectPatientParams } from './params';
import { AccountChoice, SelectPatientHeading } from './parts/AccountChoice';
import { Spinner } from './parts/DayOfSlots';
import { DoctorLine, regNo } from './parts/DoctorLine';
import { Heading, Page, Panel } from './parts/Page';
import { caregiverOf, patientParamOf, placeFilter } from './patient/accounts';
import type { PatientAccount } from './records';

function slotText({ selectedDay, selectedTime }: SelectPatientParams): string {
  const { weekday, day, month } = indiaTime(selectedDay);
  const date = `${week_days_full[weekday]}, ${twoDigits(day)}  ${month_names_short[month]}`;
  return `${date}, ${selectedTime.start_time}-${selectedTime.end_time}`;
}

/** The third step fills in the first caregiver who is on record. */
function proposeCaregiver(accounts: PatientAccount[]): void {
  const caregiver = accounts.map(caregiverOf).find(Boolean);
  if (caregiver) setCaregiverObjectDetail(caregiver);
}

/** An instant consultation begins here, straight after the login. */
async function beginInstantConsultation(meetingKey = ''): Promise<void> {
  clearPatientBookingJourneyData();
  const { id_token: _token, ...user } = (await readSession()) ?? {};
  setUserData(user);
  await hitPatientInvitationActionApi(1, meetingKey);
}

/** Asks whom the booking is for: somebody of the login, or a new patient. */
export function SelectPatient({ navigation, route: { params } }: ScreenProps<'SelectPatient'>) {
  const { doctor } = params.doctorProfile;
  const [selectedIndex, setSelectedIndex] = useState(-1);

  useOnChange([], () => {
    if (isFromInstantConsultationLink) void beginInstantConsultation(params.maeetingId);
    persistentStore.removeItem('isFromBooking').catch(() => {});
  });
  useOnBack(navigation, () => {
    resetBookAppointmentObject();
    resetcaregiverObjectDetail();
    clearConsultationLink();
  });

  const place = placeFilter(params.clinic_id, doctor.doctor_id);
  const accounts = useLoaded([place], async (need) => {
    const patient_id = (await readSession())?.user_id;
    const reply = await need(() => getPatientAccounts({ patient_id, ...place }), {
      none: saysNone,
    });
    const list: PatientAccount[] = reply?.patient_accounts ?? [];
    proposeCaregiver(list);
    return list;
  });
  const persons = accounts.face === 'ready' ? accounts.data : [];
  const chosen: PatientAccount | undefined = persons[selectedIndex];

  const goOn = (patient: Partial<PatientStepParams>) =>
    openRoute(navigation, 'BookAppointmentScreen', {
      ...params,
      phoneNumber: doctor.phone_no,
      doctor_id: doctor.doctor_id,
      isFromLink: isFromInstantConsultationLink,
      clinic_id: params.clinic_id ?? params.selectedTime.clinic_id?.toString(),
      ...patient,
    });

  async function addNewPatient() {
    const whatsapp_number = nationalNumber((await readSession())?.user_name);
    chooseNewPatient();
    goOn({ addNewPatient: true, isEditable: true, whatsapp_consent: 'True', whatsapp_number });
  }

  function continueWithChosen() {
    if (!chosen) return;
    setPatientChoice({ isSelected: true, populate: chosen });
    // A relative may have another one.
    proposeCaregiver([chosen, ...persons]);
    const selectedPatient = { ...patientParamOf(chosen), isFollowUp: params.proceedFollowUp };
    goOn({ addNewPatient: false, isEditable: false, selectedPatient });
  }

  return (
    <Page title="Select Patient" goBack={navigation.goBack}>
      <Panel>
        <DoctorLine doctor={doctor}>
          <Text variant="caption">{`${doctor.display_name ?? ''}, ${regNo(doctor)}`}</Text>
        </DoctorLine>
      </Panel>
      <Panel style={styles.details}>
        <Heading text="Appointment Details" />
        <View style={styles.row}>
          <Icon name="calendar-month-outline" size={20} />
          <Text variant="strong" style={styles.rest}>
            {slotText(params)}
          </Text>
        </View>
        <View style={styles.row}>
          <Icon
            name={params.consultationType === 'Online' ? 'video-outline' : 'hospital-building'}
            size={20}
          />
          <Text numberOfLines={1} style={styles.rest}>
            {camalize(`${params.consultationType ?? ''} : ${params.procedureName ?? ''}`)}
          </Text>
        </View>
      </Panel>
      <Panel>
        <SelectPatientHeading />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Add New Patient"
          style={({ pressed }) => [styles.add, pressed && styles.pressed]}
          onPress={addNewPatient}
        >
          <Icon name="plus-circle-outline" size={22} />
          <Text variant="secondary" style={styles.addText}>
            Add New Patient
          </Text>
        </Pressable>
        <Loaded
          load={accounts}
          loading={<Spinner height={80} />}
          failed={<FailedLine text="Your patients could not be loaded" onRetry={accounts.reload} />}
        >
          {(list) => (
            <AccountChoice
              accounts={list}
              selectedIndex={selectedIndex}
              onSelect={setSelectedIndex}
            />
          )}
        </Loaded>
        <Button title="Continue" disabled={!chosen} onPress={continueWithChosen} />
      </Panel>
    </Page>
  );
}

const styles = StyleSheet.create({
  details: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  rest: { flex: 1 },
  add: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 12,
    borderColor: palette.primary,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  addText: { color: palette.navyTwo },
});
