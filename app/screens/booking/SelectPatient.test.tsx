import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { AppNavigation, ScreenProps } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../tests/testPractice';
import { useRelationship } from './confirm/useRelationship';
import { handOver } from './doctor/handOver';
import type { Offer } from './doctor/useOffer';
import { addToBooking, clearPatientBookingJourneyData, setCaregiverObjectDetail } from './journey';
import type { ConfirmStepParams } from './params';
import type { PatientAccount } from './records';
import { SelectPatient } from './SelectPatient';

const { practice, signedInAs } = testPractice();

const RAVI = { caregiver_name: 'Ravi Kulkarni', caregiver_govt_id: 'ABCDE1234F' };
const MEENA = { caregiver_name: 'Meena Pillai', caregiver_govt_id: 'HP-77' };
const contact = { caregiver_email: '', caregiver_phone: '', age_proof: '' };
const whatsApp = { whatsapp_consent: 'True', whatsapp_number: '' };

const params = {
  doctorProfile: { doctor: { doctor_id: '2001', short_url_slug: '' } },
  selectedTime: { id: 1, start_time: '10:00 AM', end_time: '10:15 AM' },
  selectedDay: '2026-03-20',
  proceedFollowUp: false,
};

test.each([
  ['Sunita Kulkarni', 0, { caregiver_name: '', caregiver_govt_id: '' }, RAVI],
  ['Prakash Kulkarni', 1, RAVI, RAVI],
  ['Anvi Kulkarni', 2, MEENA, MEENA],
])('%s is booked with their own caregiver’s papers', async (patient, type, sent, proposed) => {
  clearPatientBookingJourneyData();
  await signedInAs('patient');
  const { registrations } = practice.records;
  registrations.add({ id: '40012', registration_type: 1, ...RAVI, ...contact, ...whatsApp });
  registrations.add({ id: '40013', registration_type: 2, ...MEENA, ...contact, ...whatsApp });
  const navigate = jest.fn();
  const navigation = { navigate, addListener: () => () => {} };
  const props = { navigation, route: { params } } as unknown as ScreenProps<'SelectPatient'>;
  await render(
    <Provider store={AppStore}>
      <SelectPatient {...props} />
    </Provider>,
  );
  fireEvent.press(await screen.findByRole('radio', { name: new RegExp(patient) }));
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));

  const next: ConfirmStepParams = navigate.mock.calls[0][1];
  const { result } = await renderHook(() => useRelationship(next, false));
  expect(result.current.form).toMatchObject({
    registration_type: type,
    caregiverName: sent.caregiver_name,
    caregivergovtID: sent.caregiver_govt_id,
  });
  await act(() => result.current.chooseSomeoneElse());
  expect(result.current.form.caregiverName).toBe(proposed.caregiver_name);
});

test('a follow-up is booked with its own patient’s caregiver, whoever was chosen before', async () => {
  clearPatientBookingJourneyData();
  setCaregiverObjectDetail(MEENA);
  const navigate = jest.fn();
  const book = (consultation_type: number, patient?: PatientAccount) =>
    handOver({ navigate } as unknown as AppNavigation, {
      params,
      offer: { profile: params.doctorProfile } as Offer,
      entry: { consultation_type, label: '' },
      selectedTime: params.selectedTime,
      selectedDay: params.selectedDay,
      patient,
      isLoggedIn: true,
    });
  book(1, { registration_type: '1', ...RAVI });
  addToBooking({ is_follow_up: true });
  const next: ConfirmStepParams = navigate.mock.calls[0][1];
  const { result } = await renderHook(() => useRelationship(next, false));
  expect(result.current.form.caregiverName).toBe(RAVI.caregiver_name);

  // Back at the doctor's page, a new patient is booked instead: who looks after them can be typed.
  book(0);
  addToBooking({ is_follow_up: false });
  const other = await renderHook(() => useRelationship({ selectedPatient: null }, false));
  expect(other.result.current.isEditable).toBe(true);
});
