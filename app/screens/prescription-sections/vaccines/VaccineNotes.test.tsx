import { render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { isAnythingOwed } from '@/screens/prescription/owedSave';
import { forceSave } from '@/screens/prescription/save';
import { SET_VACCINE_CHART_NOTES } from '@/screens/prescription/slice';
import { pause, testPractice, until } from '../../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../../tests/testPrescription';
import { VaccineNotes } from './VaccineNotes';

const { practice, signedInAs, calls, hold } = testPractice();

const notesShown = () => screen.getByLabelText('Vaccine notes').props.value;

async function begin() {
  await signedInAs('doctor');
  const visit = inClinicVisit({ practice });
  const { id, sections } = visit.prescription!;
  sections.vaccine_notes = 'Due in May';
  const openStep = () =>
    render(
      <Provider store={AppStore}>
        <VaccineNotes prescriptionId={id} />
      </Provider>,
    );
  return { id, sections, openStep, opening: () => openSavedPrescription(practice, visit) };
}

test('emptied notes stay empty in a step that opens before they are saved', async () => {
  const { id, sections, openStep, opening } = await begin();
  await opening();
  put(SET_VACCINE_CHART_NOTES, '');
  const held = hold(`PUT api/v1/update-prescription/${id}`);
  const saving = forceSave();
  await held.reached();
  await openStep();
  await pause(100);
  held.release();
  expect(await saving).toBe(true);
  expect([notesShown(), sections.vaccine_notes]).toEqual(['', '']);
});

test('notes that did not come with the prescription come with the step, and are owed to nobody', async () => {
  const { id, openStep, opening } = await begin();
  const operation = `GET api/v1/prescription/${id}/vaccine_chart`;
  practice.faults.add({ operation, times: 1, reply: { statusCode: 500 } });
  const isOpen = opening();
  await until(() => calls(operation).length && currentPrescription().vaccineChart.length);
  await openStep();
  await waitFor(() => expect(notesShown()).toBe('Due in May'));
  await isOpen;
  expect(isAnythingOwed()).toBe(false);
});
