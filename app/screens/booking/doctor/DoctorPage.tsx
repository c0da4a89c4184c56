import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SelectDoctorArt } from '@/assets/art/SelectDoctorArt';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedView } from '@/components/lists/FailedView';
import { CalendarRow } from '@/components/slots/CalendarRow';
import { ConsultationTypeSearchList } from '@/components/slots/ConsultationTypeSearchList';
import { DateSelectorStrip } from '@/components/slots/DateSelectorStrip';
import { useLostSlots } from '@/components/slots/lostSlots';
import { PickerRow } from '@/components/slots/PickerRow';
import { useDayStrip } from '@/components/slots/useDayStrip';
import { CONSULTATION_TYPE, CONSULTATION_TYPE_LIST } from '@/core/constants';
import { clearConsultationLink } from '@/core/links/consultationLink';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { getFormattedDateForBookAppointment } from '@/core/time/dates';
import { toMoment } from '@/core/time/india';
import { useOnChange } from '@/core/useOnChange';
import {
  clearPatientBookingJourneyData,
  resetfollowUpcaregiverObjectDetail,
  setDoctorProfileParams,
} from '../journey';
import { useOnBack } from '../leave';
import type { DoctorPageParams } from '../params';
import { Spinner } from '../parts/DayOfSlots';
import { Page, Panel } from '../parts/Page';
import { sayNoSlotChosen, useSlotChoice } from '../parts/SlotChoice';
import { DoctorCard, PastCheckupCard } from './DoctorCard';
import { DurationAndFee } from './DurationAndFee';
import { FollowUpLogin, FollowUpPatients, NotEligibleDialog } from './FollowUpViews';
import { handOver, logInForFollowUp } from './handOver';
import { indexOfType } from './offer';
import { SlotArea } from './SlotArea';
import { useDaySlots } from './useDaySlots';
import { useFollowUp } from './useFollowUp';
import { useOffer } from './useOffer';
import { useSignedIn } from './useSignedIn';

const { TELECONSULT_REGULAR } = CONSULTATION_TYPE;

interface Props {
  navigation: AppNavigation;
  /** Those with which the page was opened. */
  params: DoctorPageParams;
  /** How often the patient has come back for another slot. */
  returns: number;
}

/** A doctor's page belongs to no link, and to no earlier booking. */
function beginJourney({ hardRefresh, doctorProfile, alternateNumber }: DoctorPageParams): void {
  if (hardRefresh) return;
  clearPatientBookingJourneyData();
  clearConsultationLink();
  setDoctorProfileParams({ doctorProfile, proceedFollowUp: false, alternateNumber });
}

export function DoctorPage({ navigation, params, returns }: Props) {
  const patientId = useSignedIn(navigation);
  const offer = useOffer(params);
  const strip = useDayStrip();
  const followUp = useFollowUp(offer, patientId ?? undefined);
  const lostSlots = useLostSlots(navigation);
  const day = useDaySlots(offer, followUp, strip.currentDate, returns + lostSlots);
  const slots = day.face === 'ready' ? day.data : undefined;
  const choice = useSlotChoice(slots);
  const [isVarified, setIsVarified] = useState(false);
  const [validTill, setValidTill] = useState<string>();
  const { past, clinic, clinicList, profile, entry } = offer;

  useOnChange([], () => beginJourney(params));
  useOnBack(navigation, resetfollowUpcaregiverObjectDetail);
  useOnChange([returns], () => {
    if (followUp.isOn && (past || returns > 0)) void followUp.getUserValidity();
  });
  useOnChange([slots], () => {
    if (slots?.validTill) setValidTill(slots.validTill);
    if (!slots?.refusal) return;
    if (slots.refusal.message) showSnackBar(slots.refusal.message, palette.red2);
    startAnew();
  });

  function startAnew() {
    followUp.forget();
    setValidTill(undefined);
    strip.backToToday();
  }

  function chooseEntry(index: number) {
    offer.chooseEntry(index);
    startAnew();
  }

  const onPressSelectClinic = () =>
    openRoute(navigation, 'PatientSelectClinicScreen', {
      clinicList,
      setSelectedClinic(picked) {
        offer.chooseClinic(picked);
        followUp.setSelectedAttendee(0);
        startAnew();
      },
    });

  function bookRegularInstead() {
    followUp.closeDialog();
    const index = indexOfType(offer.entries, TELECONSULT_REGULAR);
    if (index >= 0) return chooseEntry(index);
    const label = CONSULTATION_TYPE_LIST[TELECONSULT_REGULAR];
    showSnackBar(`${label} slots are not available.`, palette.red2);
  }

  function book() {
    Keyboard.dismiss();
    if (!entry || !choice.selectedSlot) return sayNoSlotChosen();
    handOver(navigation, {
      params,
      offer,
      entry,
      selectedTime: choice.selectedSlot,
      selectedDay: strip.currentDate,
      patient: past ?? followUp.selectedPatient,
      isLoggedIn: Boolean(patientId),
    });
  }

  function bookingCard() {
    const unknown = offer.reloading ?? (past ? undefined : offer.clinics);
    if (unknown?.face === 'failed') {
      const title = 'The doctor’s details could not be loaded';
      return <FailedView title={title} text={unknown.message} onRetry={unknown.reload} />;
    }
    if (unknown?.face === 'loading' || patientId === undefined) return <Spinner />;
    if (!offer.isKnown) {
      return (
        <EmptyView
          picture={<SelectDoctorArt width={250} height={120} />}
          title="Select a Clinic"
          text="Please select a clinic to book an appointment."
        />
      );
    }
    if (followUp.isOn && !patientId) {
      return <FollowUpLogin onLogin={() => logInForFollowUp(navigation, offer)} />;
    }
    if (followUp.isOn && !followUp.selectedPatient) return <FollowUpPatients followUp={followUp} />;
    const maxDate = validTill ?? strip.maxDate;
    const lastDay = getFormattedDateForBookAppointment(toMoment(maxDate));
    const { days } = strip.stripProps;
    // A later day would be refused, which reads as if this patient could have no follow-up at all.
    const offered = validTill ? days.filter(({ completeDate }) => completeDate <= validTill) : days;
    return (
      <>
        <DurationAndFee entry={entry} slots={choice.shownSlots} />
        <CalendarRow
          currentDate={strip.currentDate}
          maxDate={maxDate}
          note={followUp.isOn ? `Valid till ${lastDay}` : undefined}
          onPick={strip.pick}
        />
        <DateSelectorStrip {...strip.stripProps} days={offered} />
        <SlotArea offer={offer} day={day} strip={strip} choice={choice} onBook={book} />
      </>
    );
  }

  return (
    <Page
      title={past ? 'Book Follow Up' : 'Book Appointment'}
      goBack={navigation.goBack}
      onTouch={() => setIsVarified(false)}
      overlays={
        followUp.showDialog && (
          <NotEligibleDialog onYes={bookRegularInstead} onNo={followUp.closeDialog} />
        )
      }
    >
      {past ? (
        <PastCheckupCard doctor={profile.doctor} past={past} />
      ) : (
        <DoctorCard
          doctor={profile.doctor}
          isVarified={isVarified}
          onToggleNote={() => setIsVarified(!isVarified)}
          onViewDetails={() => openRoute(navigation, 'ViewDetails', { doctorProfile: profile })}
        />
      )}
      {clinicList.length > 0 && (
        <PickerRow
          value={clinic?.clinic_name}
          placeholder="Select Clinic"
          onPress={onPressSelectClinic}
        />
      )}
      {!past && (
        <ConsultationTypeSearchList
          consulationList={offer.entries}
          selectedIndex={offer.selectedIndex}
          selectedPlaceholder="Select Procedure"
          disabled={offer.entries.length === 0}
          onchangeValue={(_, index) => chooseEntry(index)}
        />
      )}
      <Panel>{bookingCard()}</Panel>
    </Page>
  );
}
