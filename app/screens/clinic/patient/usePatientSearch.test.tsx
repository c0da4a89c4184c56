import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../../tests/testPractice';
import { SET_PATIENT_DETAILS_PC } from '../slice';
import { type SearchField, usePatientSearch } from './usePatientSearch';

const { practice, signedInAs } = testPractice();

async function openSearch() {
  await signedInAs('clinicStaff', { clinicId: '610001' });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={AppStore}>{children}</Provider>
  );
  const { result } = renderHook(() => usePatientSearch(undefined), { wrapper });
  const type = (text: string, field: SearchField = 'mobile') =>
    act(() => result.current.type(field, text));
  const answered = () =>
    waitFor(() => expect(result.current.isSearching).toBe(false), { timeout: 10_000 });
  return { result, type, answered };
}

test('a number that is typed on no longer offers the hits of its beginning', async () => {
  const { result, type, answered } = await openSearch();
  type('984');
  await answered();
  const ofBeginning = result.current.hits.length;

  type('9845023817');
  expect(result.current.isSearching).toBe(true);
  await answered();
  expect(result.current.hits.length).toBeGreaterThan(0);
  expect(result.current.hits.length).toBeLessThan(ofBeginning);
});

test("a name narrows the hits of a known number, and after a new number finds the practice's patients", async () => {
  const { result, type, answered } = await openSearch();
  const names = () => result.current.hits.map(({ patient_name }) => patient_name);
  const enter = (phone_number: string) => {
    act(() => put(SET_PATIENT_DETAILS_PC, { phone_number }));
    type(phone_number);
    return answered();
  };
  await enter('9845023817');
  type('Kulkarni Pra', 'name');
  expect([result.current.isSearching, names()]).toEqual([false, ['Prakash Kulkarni']]);

  await enter('9000012345');
  const found = [{ patient_name: 'Sunitha K' }];
  const reply = { statusCode: 200, patient_list: found };
  practice.faults.add({ operation: 'POST clinic/get-own-patient', reply });
  for (const typed of ['Sunita', 'Sunita Kulkarni']) {
    type(typed, 'name');
    expect(result.current.isSearching).toBe(true);
    await answered();
    expect(names()).toEqual(['Sunitha K']);
  }
});
