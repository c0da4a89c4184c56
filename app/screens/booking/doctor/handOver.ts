import { Keyboard } from 'react-native';
import { CONSULTATION_TYPE, EVENT_LISTENER_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { clearNotificationData } from '@/core/links/launchUrl';
import { setIsAppOpenedFromUrl } from '@/core/links/pendingLink';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import {
  addToBooking,
  bookAppointmentObjectDetail,
  markFromFollowUpScreen,
  resetfollowUpcaregiverObjectDetail,
  setConsultationTypeNum,
  setFollowUpPatient,
} from '../journey';
import type { DoctorPageParams } from '../params';
import { caregiverOf, patientParamOf } from '../patient/accounts';
import type { ChosenSlot, PatientAccount } from '../records';
import { followUpPatient } from './followUpRules';
import { clinicField, handOverTexts, isFollowUp, type OfferedEntry } from './offer';
import type { Offer } from './useOffer';

/** Where a doctor's page leads. */

/** By then the login has slid in. */
const LOGIN_FOCUS_MS = 300;

function openLogin(navigation: AppNavigation, { profile, clinic }: Offer, booking?: object): void {
  setTimeout(
    () => AppEventBus.emit(EVENT_LISTENER_CONSTANTS.LOGIN_PHONENUMBER_FOCUS),
    LOGIN_FOCUS_MS,
  );
  openRoute(navigation, 'PatientLogin', {
    idFromBookAppointment: true,
    doctorProfile: profile,
    clinic_id: clinic?.clinic_id,
    ...booking,
  });
}

export function logInForFollowUp(navigation: AppNavigation, offer: Offer): void {
  markFromFollowUpScreen();
  Keyboard.dismiss();
  forgetHowOpened();
  openLogin(navigation, offer);
}

/** The home that follows the login must resume the booking, not the link or notice that began it. */
function forgetHowOpened(): void {
  setIsAppOpenedFromUrl(false);
  clearNotificationData();
}

interface Choice {
  params: DoctorPageParams;
  offer: Offer;
  entry: OfferedEntry;
  selectedTime: ChosenSlot;
  selectedDay: string;
  /** Known already for a follow-up. */
  patient: PatientAccount | undefined;
  isLoggedIn: boolean;
}

/** Hands the chosen slot on: to the login, to the choice of the patient, or to the first step. */
export function handOver(navigation: AppNavigation, choice: Choice): void {
  const { params, offer, entry, selectedTime, selectedDay, patient, isLoggedIn } = choice;
  const { consultation_type } = entry;
  setConsultationTypeNum(consultation_type);
  addToBooking({
    ...clinicField(offer.clinic),
    consultation_type: String(consultation_type),
    procedure_id: consultation_type === CONSULTATION_TYPE.PROCEDURE ? entry.id : undefined,
  });
  const slot = { selectedTime, selectedDay };
  const booking = { ...slot, doctorProfile: offer.profile, clinic_id: offer.clinic?.clinic_id };
  const { isFromPreviousCheckups } = params;
  const texts = handOverTexts(entry);
  const { isSelected, populate = {} } = bookAppointmentObjectDetail;

  // Whoever is booked in place of a follow-up's patient has nothing to do with their caregiver.
  resetfollowUpcaregiverObjectDetail();
  if (patient) {
    setFollowUpPatient(patient, caregiverOf(patient));
    const proceedFollowUp = isFollowUp(entry);
    openRoute(navigation, 'BookAppointmentScreen', {
      ...booking,
      proceedFollowUp,
      isEditable: true,
      isFromPreviousCheckups,
      selectedPatient: followUpPatient(patient, params, proceedFollowUp),
    });
  } else if (!isLoggedIn) {
    forgetHowOpened();
    openLogin(navigation, offer, { patientDetail: 'patientDetail', ...slot, ...texts });
  } else if (isSelected === undefined) {
    openRoute(navigation, 'SelectPatient', { ...booking, ...texts, proceedFollowUp: false });
  } else {
    const known = populate.name ? populate : patientParamOf(populate);
    openRoute(navigation, 'BookAppointmentScreen', {
      ...booking,
      ...texts,
      proceedFollowUp: false,
      isEditable: true,
      isFromPreviousCheckups,
      addNewPatient: !isSelected,
      selectedPatient: isSelected ? known : undefined,
    });
  }
}
