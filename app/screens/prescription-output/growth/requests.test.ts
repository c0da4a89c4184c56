import { saveEditorSettings } from '@/screens/prescription/editorSettings';
import { infantsVisit } from '../../../../tests/flows/visits/prescriptionOutput';
import { testPractice } from '../../../../tests/testPractice';
import { openSavedPrescription } from '../../../../tests/testPrescription';
import { hitPrintGrowthChart } from './requests';

const { practice, signedInAs, calls } = testPractice();

test('staff of several doctors print the charts that the doctor of the visit has chosen', async () => {
  await signedInAs('staff');
  const visit = infantsVisit({ practice });
  visit.doctor_id = '2002';
  await openSavedPrescription(practice, visit);
  await saveEditorSettings({ options: { GrowthChart: { weight_for_age: true } } });
  expect(await hitPrintGrowthChart({ appointment_id: visit.id })).toBe(true);
  expect(calls('POST api/v1/user/prescription/growth_charts')).toMatchObject([
    { body: { doctor_id: '2002' } },
  ]);
});
