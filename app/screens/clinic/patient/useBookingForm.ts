import { useEffect, useRef, useState } from 'react';
import { Keyboard, type View } from 'react-native';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask, Newest } from '@/core/requests/ask';
import { useActing } from '@/core/session/currentActing';
import { put } from '@/core/store/put';
import { isPhoneText, isWholeNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { getUpcommingAppointments } from '@/services/clinic';
import { currentBooking, useBooking } from '../booking/state';
import type { OwnPatientRecord, PhysicalConsultPatientDetails as Patient } from '../records';
import { SET_PATIENT_DETAILS_PC, SET_UPCOMING_APPOINTMENTS } from '../slice';
import {
  futureAppointment,
  isNewPatient,
  nobody,
  PINCODE_LENGTH,
  patientOfHit,
  withMobile,
  withNumberOnly,
} from './patientRecord';
import { getStateCity } from './place';
import { useFormLists } from './useFormLists';
import { usePatientSearch } from './usePatientSearch';
import {
  type Field,
  type FieldErrors,
  INVALID_MOBILE,
  INVALID_PINCODE,
  validateAllInputs,
} from './validation';

const currentPatient = () => currentBooking().patientDetails;

/** The patient form of step 2. Its record lives in the slice; its messages end with the screen. */
export function useBookingForm(doctorId: string | undefined) {
  const { clinicId, inClinic } = useActing();
  const patient = useBooking((booking) => booking.patientDetails);
  const isOnline = useBooking((booking) => booking.consultation_book_method === 'online');
  const lists = useFormLists(doctorId);
  const search = usePatientSearch(doctorId);
  const [errors, setErrors] = useState<FieldErrors>({});
  const [isBlocked, setIsBlocked] = useState(false);
  const rows = useRef<Partial<Record<Field, View | null>>>({}).current;
  const [{ lookups, upcoming }] = useState({ lookups: new Newest(), upcoming: new Newest() });
  useEffect(
    () => () => {
      lookups.cancel();
      upcoming.cancel();
    },
    [lookups, upcoming],
  );

  const mark = (messages: FieldErrors) => setErrors((shown) => ({ ...shown, ...messages }));
  /** Merges changes into the record. A message of "" takes the one on show away. */
  const change = (changes: Patient, messages: FieldErrors = {}) => {
    put(SET_PATIENT_DETAILS_PC, { ...currentPatient(), ...changes });
    mark(messages);
  };

  const lookUp = async () => {
    const pincode = currentPatient().patient_pincode ?? '';
    const lookup = await getStateCity(pincode, lookups);
    if (lookup.outcome === 'found') {
      setIsBlocked(false);
      change(lookup.place, { pincode: '', state: '' });
    } else if (lookup.outcome === 'unknown') {
      setIsBlocked(true);
      change({ city: '', state: '' }, { pincode: pincode && INVALID_PINCODE });
    } else if (lookup.outcome === 'unreachable') {
      // "Save & Continue" asks again.
      setIsBlocked(false);
      change({ city: '', state: '' });
      showSnackBar(`The pincode could not be checked: ${lookup.message}`, palette.lightRed);
    }
    return lookup.outcome;
  };
  useOnChange([patient.patient_pincode], () => {
    lookups.cancel();
    if (!isOnline && patient.patient_pincode?.length === PINCODE_LENGTH) void lookUp();
  });

  const replace = (next: Patient) => {
    upcoming.cancel();
    put(SET_UPCOMING_APPOINTMENTS, []);
    put(SET_PATIENT_DETAILS_PC, next);
    setErrors({});
    setIsBlocked(false);
  };

  const hitGetUpcommingAppointments = async (patient_account_id: string) => {
    const query = { patient_account_id, doctor_id: doctorId, clinic_id: clinicId };
    const answer = await ask(() => getUpcommingAppointments(query), {
      newest: upcoming,
      say: false,
    });
    if (answer.ok) put(SET_UPCOMING_APPOINTMENTS, (answer.reply.data ?? []).map(futureAppointment));
  };

  return {
    ...lists,
    patient,
    isNew: isNewPatient(patient),
    isOnline,
    inClinic,
    search,
    errors,
    /** The pincode is of no known place. */
    isBlocked,
    /** Where each input stands on the page. */
    rows,
    change,
    mark,

    typeMobile(number: string) {
      const isNumber = isPhoneText(number);
      change(withMobile(currentPatient(), number), { mobile: isNumber ? '' : INVALID_MOBILE });
      if (!isNumber) return search.close();
      search.type('mobile', number);
      if (isWholeNumber(number)) setIsBlocked(false);
    },

    typePincode(patient_pincode: string) {
      change({ patient_pincode }, { pincode: '' });
      if (!isOnline && patient_pincode === '') void lookUp();
    },

    setDataforSelectedPatient(hit: OwnPatientRecord) {
      Keyboard.dismiss();
      search.close();
      replace(patientOfHit(hit, currentPatient(), lists.uhids.isEnabled, new Date()));
      if (hit.patient_account_id) void hitGetUpcommingAppointments(hit.patient_account_id);
    },

    crossButtonPressed(isOfMobile: boolean) {
      const next = isOfMobile ? nobody : withNumberOnly(currentPatient());
      replace(next);
      search.restart(isWholeNumber(next.phone_number) ? next.phone_number : '');
    },

    /** Shows and gives the messages of all inputs that fail. */
    async validate(): Promise<FieldErrors> {
      const place = isOnline ? 'found' : await lookUp();
      const current = currentPatient();
      if (isNewPatient(current) && isWholeNumber(current.phone_number)) setIsBlocked(false);
      const found = validateAllInputs(current, { isOnline, uhids: lists.uhids, now: new Date() });
      if (place === 'unknown') found.pincode = INVALID_PINCODE;
      setErrors(found);
      return found;
    },
  };
}

export type BookingForm = ReturnType<typeof useBookingForm>;
