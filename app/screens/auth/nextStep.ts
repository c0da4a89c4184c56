import type { BookingInProgress, OlderStepParams } from './params';

/** Whose number the older way in has found. */
export type NumberKind =
  | 'staff'
  | 'doctor'
  | 'patient'
  /** A doctor whose onboarding is unfinished. */
  | 'partialDoctor'
  /** Nobody's: a doctor may register with it. */
  | 'newDoctor';

/** What a patient who came from a booking takes along. */
const bookingFields: (keyof BookingInProgress)[] = [
  'procedure_list',
  'patientDetail',
  'idFromBookAppointment',
  'doctorProfile',
  'selectedTime',
  'selectedDay',
  'consultationType',
  'procedureName',
  'clinic_id',
];

/** The screen that follows the number: a known password is asked for, a missing one is set. */
export function nextStep(
  kind: NumberKind,
  phone: string,
  hasPassword: boolean,
  params: BookingInProgress = {},
): [route: 'EnterPassword' | 'SetPassword', params: OlderStepParams] {
  const number = { phoneNumber: phone, phoneNumberForResend: phone, passwordStatus: !hasPassword };
  const route = hasPassword ? 'EnterPassword' : 'SetPassword';
  const partial = { ...number, userType: 'partialDoctor' };
  switch (kind) {
    case 'staff':
      return [route, { ...number, screenType: 'doctor', userType: 'staff', isStaffLogin: true }];
    case 'partialDoctor':
      if (hasPassword) return [route, { ...partial, partialDoctorAlreadySet: true }];
      return [route, { ...partial, screenType: 'partialDoctor', setPasswordPartialDoctor: true }];
    case 'newDoctor':
      return [route, { ...partial, screenType: 'partialDoctor', newDoctor: true }];
    default: {
      const booking = Object.fromEntries(bookingFields.map((name) => [name, params[name]]));
      return [route, { ...booking, ...number, screenType: kind, userType: kind }];
    }
  }
}

/** The number rule of the older way in: a mobile or an older number of ten digits. */
export const isOlderNumber = (digits: string): boolean => /^[3-9]\d{9}$/.test(digits);
