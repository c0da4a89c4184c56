import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SearchBar } from '@/components/form/SearchBar';
import { TextInputWithLeftRightView } from '@/components/form/TextInputWithLeftRightView';
import { getTimeExceedText } from './getTimeExceedText';
import { navigateToVideoCall } from './navigateToVideoCall';
import { noUpcomingAppointmentView } from './noUpcomingAppointmentView';

test.each([
  ['dr Ananya Iyer', 'There are no appointments available for dr. Ananya Iyer'],
  ['...', 'There are no appointments available'],
  ['', 'No Appointments'],
])('an empty list of %s', (name, text) => {
  render(noUpcomingAppointmentView(false, name, '')!);
  expect(screen.getByText(text)).toBeTruthy();
});

test('a list that is still loading is not called empty', () => {
  expect(noUpcomingAppointmentView(true)).toBeNull();
});

test('the link of an online consultation stays open for twelve hours, told in India time', () => {
  const text = getTimeExceedText({ appointment_start_date_time: '2024-01-10 20:00:00+00:00' });
  render(text as ReactElement);
  expect(screen.getByText(/active till Jan 11, 2024 01:30 PM\. It will/)).toBeTruthy();
  const late = getTimeExceedText({ appointment_start_date_time: '2024-12-31 06:45:00+00:00' });
  render(late as ReactElement);
  expect(screen.getByText('Jan 1, 2025 12:15 AM')).toBeTruthy();
  expect(
    getTimeExceedText({ appointment_type: 'In-Clinic', appointment_start_date_time: '' }),
  ).toMatch(/^Please raise an invoice/);
});

test.each([
  ['video', true],
  ['rejoin', true],
  ['audio', false],
  ['endcall', false],
])('a call joined by %s has video: %s', (mode, isVideoCall) => {
  const navigate = jest.fn();
  const appointment = { appointment_id: '5', isHavingEndTime: true };
  navigateToVideoCall(appointment, mode, { navigate } as never, '12', true);
  const [route, params] = navigate.mock.calls[0];
  expect([route, params.isVideoCall, params.appointment.isHavingEndTime]).toEqual([
    'callScreen',
    isVideoCall,
    false,
  ]);
  expect(appointment.isHavingEndTime).toBe(true);
});

test('the cross of a search bar asks for an empty text', () => {
  const change = jest.fn();
  const { rerender } = render(<SearchBar searchText="Kul" onChangeSearchText={change} />);
  fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));
  expect(change).toHaveBeenCalledWith('');
  rerender(<SearchBar onChangeSearchText={change} />);
  expect(screen.queryByRole('button')).toBeNull();
});

test('a field shows its error only while it has one', () => {
  const { rerender } = render(<TextInputWithLeftRightView errorText="Wrong number" />);
  expect(screen.queryByText('Wrong number')).toBeNull();
  rerender(<TextInputWithLeftRightView errorText="Wrong number" showError />);
  expect(screen.getByText('Wrong number')).toBeTruthy();
});
