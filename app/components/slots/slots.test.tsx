import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import type { BookingTimeSlot } from '@/core/time/slots';
import { TimeSlotsView } from './TimeSlotsView';
import { typeRows } from './typeRows';

const slots = (count: number, booked = 0): BookingTimeSlot[] =>
  Array.from({ length: count }, (_, id) => ({
    id,
    start_time: `10:${10 + id} AM`,
    end_time: `10:${11 + id} AM`,
    patient_status: id < booked ? 1 : 0,
  }));

const grid = (allSlots?: BookingTimeSlot[], selectedSlot = {}) => (
  <Provider store={AppStore}>
    <TimeSlotsView allSlots={allSlots} selectedSlot={selectedSlot} setSelectedSlot={() => {}} />
  </Provider>
);

const drawn = () => screen.queryAllByRole('radio').length;

test('the grid shows ten free slots until it is unfolded, and folds for another list', () => {
  render(grid(slots(13, 2)));
  expect(drawn()).toBe(10);
  fireEvent.press(screen.getByRole('button', { name: 'Show More' }));
  expect(drawn()).toBe(11);
  screen.rerender(grid(slots(12)));
  expect(drawn()).toBe(10);
  // Nothing more is free.
  screen.rerender(grid(slots(14, 9)));
  expect(screen.queryByRole('button', { name: 'Show More' })).toBeNull();

  screen.rerender(grid(slots(2, 2)));
  expect([drawn(), screen.queryAllByText('Pick A Slot').length]).toEqual([0, 1]);
  screen.rerender(grid());
  screen.getByText('No slot found');
});

test('a walk-in slot is not the ordinary one of the same id', () => {
  const [ordinary] = slots(1);
  render(grid([ordinary, { ...ordinary, is_walkin: true }], { id: '0', is_walkin: true }));
  const chosen = screen.getAllByRole('radio', { checked: true });
  expect(chosen.map(({ props }) => props.accessibilityLabel)).toEqual(['Walk-in 10:10 AM']);
});

test('procedures get group letters, and a search keeps their places in the whole list', () => {
  const labels = ['Tele-Consult Regular', 'Tooth polish', 'Acne scan', 'acupuncture'];
  const entries = labels.map((label) => ({ label }));
  expect(typeRows(entries, '').map(({ header }) => header ?? '')).toEqual(['', '', 'A', '']);
  expect(typeRows(entries, 'SCAN')).toEqual([{ label: 'Acne scan', mainIndex: 2 }]);
});
