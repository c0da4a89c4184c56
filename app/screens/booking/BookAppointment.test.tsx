import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { ScreenProps } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../tests/testPractice';
import { BookAppointment } from './BookAppointment';
import { clearPatientBookingJourneyData } from './journey';

const { signedInAs } = testPractice();

const mother = { patient_id: '4001', patient_account_id: '40011' };

test.each([
  ['a chosen person', 'Sunita Kulkarni', { ...mother, name: 'Sunita Kulkarni' }],
  ['an account without a name', 'Anvi', mother],
  ['somebody new', 'Anvi', undefined],
])('"Anvi" typed for %s books for %s', async (_, name, selectedPatient) => {
  clearPatientBookingJourneyData();
  await signedInAs('patient');
  const params = {
    selectedTime: { id: 1, start_time: '10:00 AM', end_time: '10:15 AM' },
    selectedDay: '2026-03-20',
    proceedFollowUp: false,
    isEditable: true,
    selectedPatient,
  };
  const navigation = { addListener: () => () => {} };
  const props = {
    navigation,
    route: { params },
  } as unknown as ScreenProps<'BookAppointmentScreen'>;
  await render(
    <Provider store={AppStore}>
      <BookAppointment {...props} />
    </Provider>,
  );
  const field = () => screen.getByLabelText('Patient’s Name');
  await fireEvent.changeText(field(), 'Anvi');
  expect(field().props.value).toBe(name);
});
