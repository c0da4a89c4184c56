import { render, screen } from '@testing-library/react-native';
import { LogCard } from './LogCard';

test.each([
  ['2025-03-19', 1],
  ['2026-03-19', 0],
])('the card of %s names its year if it is another', async (appointment_date, count) => {
  const row = { appointment_id: '1', appointment_date };
  await render(<LogCard row={row} showsDoctor={false} onDelete={jest.fn()} onEdit={jest.fn()} />);
  expect(screen.queryAllByText(/^20\d\d$/)).toHaveLength(count);
});
