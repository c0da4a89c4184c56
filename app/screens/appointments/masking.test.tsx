/*
 * Checks that an appointment's masking flag decides which phone number staff see, and that the
 * card, the follow-up parameters and the details hook agree on it. Every row compares all three
 * with the masked or the real number, then looks at the flag sent to the server.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../tests/testPractice';
import { appointment } from './appointment.fixture';
import type { AppointmentCardModel } from './cardModel/types';
import { followUpParams, phoneNumber } from './cardRules';
import { useDetails } from './details/useDetails';

const { signedInAs, calls } = testPractice();

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={AppStore}>{children}</Provider>
);

// The flag comes as text in either case or as a boolean; a missing one counts as not masked.
test.each([
  ['True', true],
  ['true', true],
  [true, true],
  ['False', false],
  [false, false],
  [undefined, false],
])("with masking %p staff see the patient's number: not %p", async (masking, isHidden) => {
  await signedInAs('staff');
  const record = appointment({ masking });
  const card = record as AppointmentCardModel;
  const { result } = renderHook(() => useDetails(record, () => {}), { wrapper });
  const shown = [
    phoneNumber(card).replace('+91 ', '+91'),
    followUpParams(card, undefined).patientPhoneNumber,
    result.current.record.phone_no,
  ];
  const number = isHidden ? record.masked_patient_number : record.patient_phone_no;
  expect(shown).toEqual([number, number, number]);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // Exactly one request may have gone out, and an unmasked one carries null, not 'False'.
  expect(calls('POST doctor/get-appointment-details-by-id')).toMatchObject([
    { body: { masking: isHidden ? 'True' : null } },
  ]);
});
