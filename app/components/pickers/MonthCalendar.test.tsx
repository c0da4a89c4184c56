import { render, screen } from '@testing-library/react-native';
import { MonthCalendar } from './MonthCalendar';

test('a chosen day is read as that, and not as one without entries', () => {
  const chosen = { '2026-03-10': { selected: true }, '2026-03-12': { startingDay: true } };
  render(<MonthCalendar current="2026-03-10" markedDates={chosen} />);
  const names = screen.getAllByLabelText(/selected$/).map((day) => day.props.accessibilityLabel);
  expect(names.map((name) => name.trim())).toEqual([
    'Tuesday 10 March 2026 selected',
    'Thursday 12 March 2026 selected',
  ]);
});
