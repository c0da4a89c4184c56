import { renderHook } from '@testing-library/react-native';
import { usePicksOnTop } from './usePicksOnTop';

it('lets a pick move to the top only when the list is filled anew', () => {
  const [all, found] = [['ECG', 'X-Ray'], ['X-Ray']];
  const { result, rerender } = renderHook(
    (list: { picks: string[]; rows: string[] }) => usePicksOnTop(list.picks, [list.rows]),
    { initialProps: { picks: [], rows: all } },
  );
  rerender({ picks: ['X-Ray'], rows: all });
  expect(result.current).toEqual([]);
  rerender({ picks: ['X-Ray'], rows: found });
  expect(result.current).toEqual(['X-Ray']);
  rerender({ picks: [], rows: found });
  expect(result.current).toEqual(['X-Ray']);
});
