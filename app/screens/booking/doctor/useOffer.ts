import { useMemo, useState } from 'react';
import { CONSULTATION_TYPE } from '@/core/constants';
import { useLoaded } from '@/core/requests/useLoaded';
import { bookAppointmentVerify, getAllClinicListByDoctorId } from '@/services/booking';
import type { ServiceReply } from '@/services/request';
import type { DoctorPageParams } from '../params';
import { type BookingClinicEntry, profileOf } from '../records';
import {
  clinicField,
  clinicOfPast,
  clinicsOf,
  followUpOf,
  indexOfType,
  offeredEntries,
} from './offer';

const says = (code: number) => (reply: ServiceReply) =>
  [reply?.response, reply?.statusCode].map(Number).includes(code);

/** A doctor without clinics is told with this code. */
const hasNoClinics = says(500);

/** The clinic and the consultation that are chosen on a doctor's page, and what there is to choose. */
export function useOffer(params: DoctorPageParams) {
  const { doctor_id, short_url_slug } = params.doctorProfile.doctor;
  const past = params.isFromPreviousCheckups ? params.appointment : undefined;
  const [pickedClinic, setPickedClinic] = useState<BookingClinicEntry>();
  const [pickedIndex, setPickedIndex] = useState<number>();

  const clinics = useLoaded(
    [doctor_id],
    async (need) => {
      const reply = await need(() => getAllClinicListByDoctorId({ doctor_id }), {
        accept: (each) => says(200)(each) || hasNoClinics(each),
      });
      return says(200)(reply) ? clinicsOf(reply) : [];
    },
    { when: !past },
  );
  const clinicList = clinics.face === 'ready' ? clinics.data : [];

  // After the login for a follow-up, the page stands as it was left.
  const isResumed = Boolean(params.proceedFollowUp) && !past && !pickedClinic;
  const resumedClinic = isResumed
    ? clinicList.find(({ clinic_id }) => clinic_id === params.clinic_id)
    : undefined;
  const listedClinic = pickedClinic ?? resumedClinic;

  const reloaded = useLoaded(
    [listedClinic?.clinic_id],
    async (need) => {
      const body = { doctor_url_short_code: short_url_slug, ...clinicField(listedClinic) };
      const reply = await need(() => bookAppointmentVerify(body), {
        accept: (each) => says(200)(each) && Boolean(each.doctor),
      });
      return profileOf(reply);
    },
    { when: listedClinic !== undefined },
  );

  const needsNoChoice = past !== undefined || (clinics.face === 'ready' && !clinicList.length);
  const inForce = needsNoChoice ? params.doctorProfile : reloaded.face === 'ready' && reloaded.data;
  const entries = useMemo(() => (inForce ? offeredEntries(inForce) : []), [inForce]);
  const preset = isResumed ? indexOfType(entries, CONSULTATION_TYPE.TELECONSULT_FOLLOWUP) : 0;
  const selectedIndex = pickedIndex ?? Math.max(preset, 0);
  const profile = inForce || params.doctorProfile;

  return {
    past,
    clinics,
    clinicList,
    clinic: past ? clinicOfPast(past) : listedClinic,
    /** The profile at the chosen clinic, while it is on its way or has failed. */
    reloading: listedClinic && reloaded.face !== 'ready' ? reloaded : undefined,
    /** It is known where the booking is made, and what is offered there. */
    isKnown: Boolean(inForce),
    profile,
    alternateNumber:
      profile.alternate_numbers?.[0]?.phone_no ??
      params.doctorProfile.alternate_numbers?.[0]?.phone_no,
    entries,
    selectedIndex,
    entry:
      past && pickedIndex === undefined ? followUpOf(past, entries) : entries.at(selectedIndex),
    chooseEntry: setPickedIndex,
    chooseClinic(clinic: BookingClinicEntry) {
      setPickedClinic(clinic);
      setPickedIndex(undefined);
    },
  };
}

export type Offer = ReturnType<typeof useOffer>;
