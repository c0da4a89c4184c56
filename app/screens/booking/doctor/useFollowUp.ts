import { useState } from 'react';
import { Keyboard } from 'react-native';
import { CONSULTATION_TYPE } from '@/core/constants';
import { ask, Newest, saysNone } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { followUpValidityChecking, getPatientAccounts } from '@/services/booking';
import { askNextDate } from '../daySlots';
import { addToDoctorProfileParams } from '../journey';
import type { PatientAccount } from '../records';
import { isEligible, patientFields } from './followUpRules';
import { clinicField } from './offer';
import type { Offer } from './useOffer';

/** Whom a tele-consult follow-up is for, and whether they may have one. */
export function useFollowUp({ entry, past, clinic, profile }: Offer, patient_id?: string) {
  const isOn = entry?.consultation_type === CONSULTATION_TYPE.TELECONSULT_FOLLOWUP;
  const [selectedAttendee, setSelectedAttendee] = useState(0);
  const [selectedPatient, setSelectedPatient] = useState<PatientAccount>();
  const [showDialog, setShowDialog] = useState(false);
  const [tests] = useState(() => new Newest());
  const place = { doctor_id: profile.doctor.doctor_id, ...clinicField(clinic) };

  const accounts = useLoaded(
    [patient_id, clinic?.clinic_id],
    async (need): Promise<PatientAccount[]> => {
      if (past) return [past];
      const body = { patient_id, ...clinicField(clinic) };
      const reply = await need(() => getPatientAccounts(body), { none: saysNone });
      return reply?.patient_accounts ?? [];
    },
    { when: isOn && patient_id !== undefined },
  );
  const attendee =
    past ?? (accounts.face === 'ready' ? accounts.data[selectedAttendee] : undefined);

  async function getUserValidity() {
    if (!attendee) return;
    setSelectedPatient(undefined);
    const answer = await ask(
      async () => {
        const [validity, nextDate] = await Promise.all([
          followUpValidityChecking({ ...place, ...patientFields(attendee) }),
          askNextDate({ ...place, user_type: 'patient', consultation_type: 1 }),
        ]);
        return { statusCode: 200, isEligible: isEligible(validity, nextDate) };
      },
      { loader: 'busy', newest: tests },
    );
    if (!answer.ok) return;
    if (answer.reply.isEligible) setSelectedPatient(attendee);
    else setShowDialog(true);
  }

  return {
    isOn,
    accounts,
    selectedAttendee,
    setSelectedAttendee,
    /** Set once the test has been passed. */
    selectedPatient,
    showDialog,
    closeDialog: () => setShowDialog(false),
    getUserValidity,
    bookForAttendee() {
      if (!attendee) return;
      addToDoctorProfileParams({ selectedPatientIndex: selectedAttendee });
      Keyboard.dismiss();
      void getUserValidity();
    },
    /** The patient has to be named again. */
    forget() {
      tests.cancel();
      setSelectedPatient(undefined);
    },
  };
}

export type FollowUp = ReturnType<typeof useFollowUp>;
