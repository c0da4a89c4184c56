import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../../tests/testPractice';
import { usePatientSearch } from './usePatientSearch';

const { signedInAs } = testPractice();

test('a number that is typed on no longer offers the hits of its beginning', async () => {
  await signedInAs('clinicStaff', { clinicId: '610001' });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={AppStore}>{children}</Provider>
  );
  const { result } = renderHook(() => usePatientSearch(undefined), { wrapper });
  const type = (number: string) => act(() => result.current.type('mobile', number));
  const answered = () =>
    waitFor(() => expect(result.current.isSearching).toBe(false), { timeout: 10_000 });
  type('984');
  await answered();
  const ofBeginning = result.current.hits.length;

  type('9845023817');
  expect(result.current.isSearching).toBe(true);
  await answered();
  expect(result.current.hits.length).toBeGreaterThan(0);
  expect(result.current.hits.length).toBeLessThan(ofBeginning);
});
