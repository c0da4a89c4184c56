import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Snackbar } from '@/core/notices/snackbar';
import { createStore } from '@/core/store/store';
import { AgePicker } from './AgePicker';
import { DOBPicker } from './DateOfBirthPicker';

const save = jest.fn();
const hide = jest.fn();
const show = (sheet: React.JSX.Element) =>
  render(<Provider store={createStore()}>{sheet}</Provider>);
const turn = (wheel: string, actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText(wheel), 'accessibilityAction', { nativeEvent: { actionName } });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 2, 15) });
  jest.clearAllMocks();
  Snackbar.dismiss();
});
afterEach(() => jest.useRealTimers());

const noAge = { years: '', months: '', days: '' };

test('an age starts at zero, and its wheels have no end', () => {
  show(<AgePicker age={noAge} setAge={save} hidePicker={hide} />);
  turn('Years', 'decrement');
  turn('Months', 'decrement');
  turn('Months', 'increment');
  press('Save');
  expect(save).toHaveBeenCalledWith({ years: '122', months: '00', days: '00' });
  expect(hide).toHaveBeenCalledTimes(1);
});

test('nobody is older than 122 years', () => {
  show(<AgePicker age={{ ...noAge, years: '122' }} setAge={save} hidePicker={hide} />);
  turn('Days', 'increment');
  press('Save');
  expect(Snackbar.current()?.text).toBe('Age should not be more than 122');
  expect(save).not.toHaveBeenCalled();
  expect(hide).not.toHaveBeenCalled();
});

test('a part that is none of the entries comes back unless its wheel is turned', () => {
  show(<AgePicker age={{ ...noAge, years: '5' }} setAge={save} hidePicker={hide} />);
  turn('Days', 'increment');
  press('Save');
  expect(save).toHaveBeenCalledWith({ years: '5', months: '00', days: '01' });
});

test.each([
  [undefined, [], '01/01/1986'],
  ['5/3/1990', [], '05/03/1990'],
  ['31/01/2020', ['Month'], null],
  ['28/02/2000', ['Day'], '29/02/2000'],
  ['28/02/2023', ['Day'], null],
  ['15/03/2024', [], '15/03/2024'],
  ['15/03/2024', ['Day'], null],
  ['15/03/1902', [], '15/03/1902'],
  ['14/03/1902', [], null],
])('a date of birth from %s, %j turned on, gives %s', (start, wheels, date) => {
  show(<DOBPicker selectedDateString={start} setDate={save} hidePicker={hide} />);
  for (const wheel of wheels) turn(wheel, 'increment');
  press('Save');
  if (date) {
    expect(save).toHaveBeenCalledWith(date);
    expect(hide).toHaveBeenCalledTimes(1);
  } else {
    expect(Snackbar.current()?.text).toBe('Please enter a valid date');
    expect(hide).not.toHaveBeenCalled();
  }
});
