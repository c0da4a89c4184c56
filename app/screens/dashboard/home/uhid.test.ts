import * as road from '@/services/request';
import { testPractice } from '../../../../tests/testPractice';
import { hitGetPatientUhidList } from './uhid';

const { signedInAs } = testPractice();

test.each([
  [undefined, []],
  ['610001', [expect.stringContaining('api/v1/610001/check_patient_uhid')]],
])('only a clinic is asked whether it gives ids: %s', async (clinicId, urls) => {
  await signedInAs('doctor', { clinicId });
  const sent = jest.spyOn(road, 'sendServiceRequest');
  await hitGetPatientUhidList();
  expect(sent.mock.calls.map(([{ url }]) => url)).toEqual(urls);
  sent.mockRestore();
});
