import { AppEventBus } from '@/core/eventBus';
import { Snackbar } from '@/core/notices/snackbar';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { EveryMinute } from '@/core/time/clock';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { closeEditor } from '@/screens/prescription/jobs/leftBehind';
import { isAnythingOwed } from '@/screens/prescription/owedSave';
import { forceSave } from '@/screens/prescription/save';
import { RESET_PRESCRIPTION_REDUCER, SET_FOLLOW_UP } from '@/screens/prescription/slice';
import type { Appointment } from '../../../backend/records';
import { pause, testPractice, until } from '../../../tests/testPractice';
import { inClinicVisit, openSavedPrescription } from '../../../tests/testPrescription';
import { addNewDrugTemplate, changeDrugRow, drugOf, keepOpen, removeDrug } from './drugs/edits';
import { typedName } from './drugs/matching';
import { saveDrug, uploadMedication } from './drugs/saves';
import { FollowUpReminder, NOT_STORED } from './follow-up/reminder';
import { templateSections } from './templates/sections';

const { practice, signedInAs, calls, hold } = testPractice();
const REMINDER = 'POST api/v1/appointments/followup_reminder';
const refused = { times: 1, reply: { statusCode: 500, message: 'Not now' } };

/** A prescription with the drugs A and B. */
async function open() {
  await signedInAs('doctor');
  const visit = inClinicVisit({ practice });
  visit.follow_up_date = '';
  const prescription = visit.prescription!;
  prescription.drugs = ['A', 'B'].map((drug) => ({ ...prescription.drugs[0], id: drug, drug }));
  await openSavedPrescription(practice, visit);
  const [a, b] = currentPrescription().medication.map(({ rowKey }) => rowKey);
  const held = () =>
    prescription.drugs
      .filter(({ deleted_at }) => !deleted_at)
      .map(({ drug, duration }) => `${drug} ${duration}`);
  return { visit, a, b, held, drugSave: `PUT api/v1/prescription/${prescription.id}/medications` };
}

test('a dose changed and a card added while the list is being saved stay, and are saved once', async () => {
  const { a, b, held, drugSave } = await open();
  removeDrug(b);
  const c = addNewDrugTemplate({ drug: 'C', duration: '1 Day' });
  practice.faults.add({ operation: drugSave, times: 1, delay: 50 });
  const saving = uploadMedication();
  changeDrugRow(a, () => ({ duration: '9 Days' }));
  changeDrugRow(c, () => ({ duration: '2 Days' }));
  changeDrugRow(b, () => ({ duration: 'Too late' }));
  addNewDrugTemplate({ drug: 'D', duration: '4 Days' });
  expect(await saving).toBe(true);
  expect(await forceSave()).toBe(true);
  expect(held()).toEqual(['A 9 Days', 'C 2 Days', 'D 4 Days']);
});

test('a dose that is written before its drug waits on its card for the name, in the next editor too', async () => {
  const { visit, held } = await open();
  addNewDrugTemplate({});
  const [usual, other] = currentPrescription().drugDropdownData.frequency;
  addNewDrugTemplate({ frequency_extended: { title: usual } });
  const c = addNewDrugTemplate({ duration: '3 Days' });
  const d = addNewDrugTemplate({ frequency_extended: { title: other } });
  expect(await uploadMedication()).toBe(true);
  expect(currentPrescription().medication.slice(2)).toEqual([drugOf(c), drugOf(d)]);
  expect(isAnythingOwed()).toBe(true);
  await closeEditor(AppStore);
  put(RESET_PRESCRIPTION_REDUCER);
  expect(isAnythingOwed()).toBe(false);

  await openSavedPrescription(practice, visit);
  const [{ rowKey }, { frequency_extended }] = currentPrescription().medication.slice(2);
  expect(frequency_extended.title).toBe(other);
  changeDrugRow(rowKey, () => typedName('C', []));
  expect(await forceSave()).toBe(true);
  expect(held()).toEqual([expect.any(String), expect.any(String), 'C 3 Days']);
});

test('an autosave does not fold the card that is written in', async () => {
  const { a } = await open();
  keepOpen(a);
  changeDrugRow(a, () => ({ duration: '9 Days' }));
  await forceSave();
  expect(drugOf(a)?.isClose).toBe(false);
});

test("the doctor's own drug is the edited one, and its id never goes to a newer name", async () => {
  await open();
  addNewDrugTemplate({});
  const [kept, retyped] = ['Own mix', 'Other mix'].map((drug) => addNewDrugTemplate({ drug }));
  expect(await saveDrug(kept)).toBe(true);
  const own = practice.records.ownTerms.get(drugOf(kept)?.knowledge_base_drug_id);
  expect(own?.title).toBe('Own mix');

  const saving = saveDrug(retyped);
  changeDrugRow(retyped, () => typedName('Third mix', []));
  expect(await saving).toBe(false);
  expect(drugOf(retyped)).toMatchObject({ drug_name: 'Third mix', knowledge_base_drug_id: '' });
});

test('a drug template holds the drugs as they stand, or is not saved', async () => {
  const { a, b, held, drugSave } = await open();
  changeDrugRow(a, () => ({ duration: '9 Days' }));
  removeDrug(b);
  addNewDrugTemplate({ drug: 'C', duration: '1 Day', instructions: 'After food' });
  addNewDrugTemplate({});
  practice.faults.add({ operation: drugSave, ...refused });
  expect(await templateSections.drugs.content()).toBeUndefined();
  expect(Snackbar.current()?.text).toBe('Template not saved: Not now');

  const template = await templateSections.drugs.content();
  expect(template?.map(({ drug, duration }) => `${drug} ${duration}`)).toEqual(held());
  expect(held()).toEqual(['A 9 Days', 'C 1 Day']);

  templateSections.drugs.apply(template?.slice(1));
  await until(() => held().length === 1);
  expect(held()).toEqual(['C 1 Day']);
  expect(currentPrescription().medication[0].instruction).toBe('After food');
});

describe('the follow-up date', () => {
  let stop: () => void;
  afterEach(() => stop());

  async function reopen(visit: Appointment) {
    await closeEditor(AppStore);
    await openSavedPrescription(practice, visit);
  }

  /** The desk has set the date since the prescription was opened. */
  async function follow() {
    const { visit } = await open();
    const reading = `GET api/v1/appointments/${visit.id}/followup_reminder`;
    // The opening asks for the date too.
    await until(() => calls(reading).length);
    visit.follow_up_date = '2026-04-01';
    const reminder = new FollowUpReminder();
    stop = reminder.follow();
    await until(() => currentPrescription().followUpDate === '2026-04-01');
    return { visit, reminder, reading };
  }

  test('goes back when it is refused, which the end of the step waits for, and can be cleared', async () => {
    const { visit, reminder } = await follow();
    practice.faults.add({ operation: REMINDER, ...refused });
    put(SET_FOLLOW_UP, '2026-05-01');
    expect(await reminder.save()).toBe(false);
    expect(currentPrescription().followUpDate).toBe('2026-04-01');
    expect(Snackbar.current()?.text).toBe(`${NOT_STORED}: Not now`);
    expect(await reminder.save()).toBe(true);

    put(SET_FOLLOW_UP, '');
    expect(await reminder.save()).toBe(true);
    expect(visit.follow_up_date).toBe('');
  });

  test.each([
    ['step', async () => undefined],
    ['prescription', reopen],
  ])('that is being deleted stays deleted when its %s is opened again', async (_, openAgain) => {
    const { visit } = await follow();
    const deleting = hold(REMINDER);
    put(SET_FOLLOW_UP, '');
    await deleting.reached();
    stop();
    const opening = openAgain(visit);
    setTimeout(deleting.release, 100);
    await opening;
    stop = new FollowUpReminder().follow();
    await pause(300);
    expect([currentPrescription().followUpDate, visit.follow_up_date]).toEqual(['', '']);
  });

  test('that is set or deleted elsewhere is shown and never sent back, and leaves what the doctor chooses meanwhile', async () => {
    const { visit, reminder, reading } = await follow();
    for (const day of ['2026-04-09', '']) {
      visit.follow_up_date = day;
      expect(await reminder.save()).toBe(true);
      AppEventBus.emit(EveryMinute);
      await until(() => currentPrescription().followUpDate === day);
      expect([visit.follow_up_date, calls(REMINDER)]).toEqual([day, []]);
    }

    const [late, storing] = [hold(reading), hold(REMINDER)];
    AppEventBus.emit(EveryMinute);
    await late.reached();
    put(SET_FOLLOW_UP, '2026-05-01');
    late.release();
    await pause(100);
    storing.release();
    expect(await reminder.save()).toBe(true);
    expect([currentPrescription().followUpDate, visit.follow_up_date]).toEqual([
      '2026-05-01',
      '2026-05-01',
    ]);
  });
});
