import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/core/store/store';
import { FilterLogsScreen } from './FilterLogsScreen';
import { defaultLogsFilters, RANGE } from './logFilters';

test('days that are looked at again stay as they were picked', () => {
  const day = (dateString: string) => ({ dateString, timestamp: 1 });
  const filters = {
    ...defaultLogsFilters,
    dateFilter: { title: 'Date Range', value: RANGE },
    startDate: day('2026-03-02'),
    endDate: day('2026-03-05'),
  };
  const apply = jest.fn();
  render(
    <Provider store={createStore()}>
      <FilterLogsScreen
        filters={filters}
        consultationList={[]}
        roleNameList={[]}
        hidden={[]}
        onApplyBttnPress={apply}
        onResetBttnPress={() => {}}
        onRequestClose={() => {}}
      />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('radio', { name: /^Date Range/ }));
  fireEvent.press(screen.getByText('select'));
  fireEvent.press(screen.getByText('Apply'));
  expect(apply.mock.lastCall[0]).toMatchObject({
    startDate: { dateString: '2026-03-02' },
    endDate: { dateString: '2026-03-05' },
  });
});
