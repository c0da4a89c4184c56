import { act, renderHook } from '@testing-library/react-native';
import { testPractice, until } from '../../../../tests/testPractice';
import { useCheckups } from './useCheckups';

const { signedInAs } = testPractice();

test('the open calendar marks the visits of all pages, not only of those scrolled to', async () => {
  await signedInAs('patient');
  const { result, rerender } = await renderHook(
    ({ isCalendarOpen }: { isCalendarOpen: boolean }) => useCheckups('', isCalendarOpen),
    { initialProps: { isCalendarOpen: false } },
  );
  await act(() => until(() => result.current.pages.next === 'unasked'));
  expect(result.current.completeList).toHaveLength(10);
  await rerender({ isCalendarOpen: true });
  await act(() => until(() => result.current.pages.next === 'none'));
  expect(result.current.completeList.length).toBeGreaterThan(10);
});
