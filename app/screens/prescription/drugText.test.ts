import { UserData } from '@/core/session/userData';
import { sectionsOf } from '@/screens/patient/drawer/reading';
import {
  prefilledState,
  templateContent,
} from '@/screens/prescription-older/editor/prefill/copying';
import { saveRequest } from '@/screens/prescription-older/request';
import {
  initialOlderPrescription,
  type OlderPrescriptionState,
} from '@/screens/prescription-older/state';
import { eRxPreview } from '@/screens/prescription-output/eRxPreview';
import { getTempData, savePrescription, saveTemplateInclinicErx } from '@/services/prescription';
import {
  getPrescription,
  getPrescriptionRev2,
  getPreviewErx,
  updateMedication,
} from '@/services/prescriptionOutput';
import type { ReplyWith } from '@/services/request';
import type { Appointment } from '../../../backend/records';
import { testPractice } from '../../../tests/testPractice';
import { currentPrescription } from './currentPrescription';
import { type DrugRow, parseDrugReducerToResp, parseDrugRespToReducer } from './drugRows';
import { prefilled } from './prefill';

const { practice, signedInAs } = testPractice();

const TAPER = 'Day 1-3: 2 tablets\nDay 4-6: 1\n1/2 on the last day';

/** What a doctor writes in the section editor, and how it reads wherever there is one text for it. */
const doses: [quantity: string, unit: string, title: string, details: string, text: string][] = [
  ['½', 'tablet', '1-0-1', '', '½ tablet, 1-0-1'],
  ['2.5', 'ml', '1-1-1', 'After feeds', '2.5 ml, 1-1-1, After feeds'],
  ['10', 'IU', '0-0-1', '', '10 IU, 0-0-1'],
  ['50', 'µg', '1-0-0', '', '50 µg, 1-0-0'],
  ['1-2', 'puffs', '1-0-1-1', '', '1-2 puffs, 1-0-1-1'],
  ['1 to 2', 'heaped teaspoons', '0-0-1', '', '1 to 2 heaped teaspoons, 0-0-1'],
  ['6,00,000', 'IU', '1-0-0', '', '6,00,000 IU, 1-0-0'],
  ['1', '', 'SOS', '', '1, SOS'],
  ['4', 'tablet', '1-0-0', 'Once a week', '4 tablet, 1-0-0, Once a week'],
  ['60,000', 'IU', '0-1-0', 'Once a week', '60,000 IU, 0-1-0, Once a week'],
  ['', '', '1-0-0', 'Sundays, but not in March', '1-0-0, Sundays, but not in March'],
];
const texts = doses.map((dose) => dose[4]);
const rows = doses.map(
  ([quantity, unit, title, details], index): DrugRow => ({
    drug_name: `Drug ${index}`,
    quantity,
    unit,
    frequency_extended: { title, details },
    duration: '2 to 3 weeks',
    instruction: TAPER,
  }),
);

const fieldsOf = ({ quantity, unit, frequency_extended: { title, details } }: DrugRow) =>
  [quantity, unit, title, details].map((field) => field ?? '');
const frequencies = ({ medication }: OlderPrescriptionState) =>
  medication.filter(({ drug }) => drug).map(({ frequency }) => frequency);

let clinicVisit: Appointment;
let call: Appointment;
beforeEach(async () => {
  await signedInAs('doctor');
  const visits = practice.records.appointments.where(
    ({ doctor_id, prescription }) => doctor_id === '2001' && !!prescription,
  );
  clinicVisit = visits.find(({ consultation_type }) => consultation_type > 3)!;
  call = visits.find(({ consultation_type }) => consultation_type < 3)!;
  for (const { prescription } of [clinicVisit, call]) prescription!.drugs = [];
});

type Textual = Parameters<typeof templateContent>[0];

const textualOf = async (reply: Promise<ReplyWith<{ prescription_data: { textual?: Textual } }>>) =>
  (await reply).prescription_data?.textual ?? {};

async function writeAtClinic() {
  const data = rows.map((row) => parseDrugReducerToResp(row));
  await updateMedication({ prescription_id: clinicVisit.prescription!.id, data });
}

/** Saves the older editor's state, and gives what stands on its page. */
async function saveCall(state: OlderPrescriptionState, more = {}): Promise<string> {
  const pdf = jest.spyOn(practice.printer, 'pdf');
  await savePrescription({
    ...saveRequest({ ...state, appointment_id: call.id }, UserData),
    ...more,
  });
  await practice.records.files.get(call.prescription!.key)!.content();
  return pdf.mock.lastCall![0].html.replace(/<(?!\/?td)[^>]*>/g, '');
}

test('a dose reads the same in both editors, on every page and for the patient', async () => {
  await writeAtClinic();
  const ids = { appointment_id: clinicVisit.id, prescription_id: clinicVisit.prescription!.id };

  const { data } = await getPreviewErx(ids);
  const [, filled] = /fill\("drugs-items", ("(?:[^"\\]|\\.)*")\)/.exec(eRxPreview(data))!;
  const printed = JSON.parse(filled)
    .replace(/<br>/g, ' ')
    .replace(/<[^>]*>/g, '');
  for (const [quantity, unit, title, details] of doses) {
    expect(printed).toContain([quantity, unit, `(${title})`].filter(Boolean).join(' '));
    expect(printed).toContain(details);
  }
  expect(printed).toContain(TAPER);

  const textual = await textualOf(getPrescription(ids));
  const read = sectionsOf(textual).find(({ heading }) => heading === 'RX');
  expect(read).toMatchObject({
    items: texts.map((text) => ({
      detail: `${text.replace(/,(?!\d) */, ',  ')} for 2 to 3 weeks , \n${TAPER}`,
    })),
  });

  // A consultation over a call that starts from this visit, and a visit that starts from that call.
  const state = prefilledState(initialOlderPrescription, textual);
  expect(frequencies(state)).toEqual(texts);
  const page = await saveCall(state);
  for (const text of [...texts, '2 to 3 weeks', TAPER]) expect(page).toContain(`<td>${text}</td>`);
  const past = await textualOf(
    getPrescriptionRev2({ appointment_id: call.id, prescription_id: call.prescription!.id }),
  );
  expect(prefilled(past, currentPrescription()).medication!.map(fieldsOf)).toEqual(
    rows.map(fieldsOf),
  );
});

test('a template of either editor keeps the doses for both', async () => {
  const medications = rows.map((row) => parseDrugReducerToResp(row));
  await saveTemplateInclinicErx({ template_name: 'Of sections', medications });
  const idOf = (name: string) =>
    practice.records.rxTemplates.find((template) => template.name === name)!.id;
  const read = (name: string) => textualOf(getTempData({ template_id: idOf(name) }));

  const state = prefilledState(
    initialOlderPrescription,
    templateContent(await read('Of sections'), true),
  );
  await saveCall(state, { template_name: 'Of steps' });
  for (const name of ['Of sections', 'Of steps']) {
    const textual = await read(name);
    const { medication } = prefilled(textual, currentPrescription());
    expect(medication!.map(fieldsOf)).toEqual(rows.map(fieldsOf));
    const older = prefilledState(initialOlderPrescription, templateContent(textual, true));
    expect(frequencies(older)).toEqual(texts);
  }
});

test('an amount that is typed anew in the older editor takes the place of the old one', async () => {
  await writeAtClinic();
  const open = () =>
    getPrescriptionRev2({
      appointment_id: clinicVisit.id,
      prescription_id: clinicVisit.prescription!.id,
    });
  const state = prefilledState(initialOlderPrescription, await textualOf(open()));
  state.medication[0].frequency = '1 tablet, 1-0-1';
  state.medication[1].frequency = 'SOS';
  await savePrescription(saveRequest({ ...state, appointment_id: clinicVisit.id }, UserData));
  expect(
    clinicVisit.prescription!.drugs.map((drug) => fieldsOf(parseDrugRespToReducer(drug))),
  ).toEqual([['1', 'tablet', '1-0-1', ''], ['', '', 'SOS', ''], ...rows.slice(2).map(fieldsOf)]);
});
