import type { Page } from '@playwright/test';
import { untilDayStands } from './home';
import {
  answered,
  hurryAutosave,
  hurryRetries,
  inClinicVisit,
  openHub,
  openPrescription,
  stopAutosave,
  untilLoaded,
} from './prescribing';
import { expect, expectRoute, press, test } from './support';

const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

const write = (page: Page, type: string, payload: unknown) =>
  page.evaluate((action) => window.noverraTour.dispatch([action]), { type, payload });

test('a prescription is created, its sections are chosen for good, and it saves itself', async ({
  page,
  backend,
  enter,
  calls,
}) => {
  await hurryAutosave(page);
  await enter('doctor');
  const visit = inClinicVisit(backend, ({ prescription }) => !prescription);
  await openHub(page, backend, visit);
  await expect(page.getByText('No E-Prescription currently')).toBeVisible();
  await button(page, 'Write E-Prescription').dblclick();
  await expect(button(page, 'Vaccine Chart')).toBeVisible();

  await press(page, 'Add Record');
  await expect(page.getByRole('checkbox')).toHaveCount(9);
  await page.getByRole('checkbox', { name: 'Vaccine Chart' }).click();
  await press(page, 'Close');
  await expect(button(page, 'Vaccine Chart')).toHaveCount(0);
  await expect.poll(() => calls('POST api/v1/clinic/user_settings').length).toBe(1);

  await press(page, 'Patient History & Diagnosis');
  await untilLoaded(page, 'PatientHistoryDiagnosis');
  await write(page, 'SET_CHIEF_COMPAINTS', [{ title: 'Knee pain' }]);
  await expect.poll(() => visit.prescription?.sections.chief_complaints).toHaveLength(1);

  await press(page, 'Go back');
  await expectRoute(page, 'PrescriptionMenuScreen');
  await press(page, 'Go back');
  await expectRoute(page, 'PrescriptionMainView');
  await press(page, 'Write E-Prescription');
  await expect(button(page, 'Growth Chart')).toBeVisible();
  await expect(button(page, 'Vaccine Chart')).toHaveCount(0);
  expect(calls('POST api/v1/prescription')).toHaveLength(1);
});

test('a drug that another device has added is on the list when the doctor comes back to it', async ({
  page,
  backend,
  enter,
}) => {
  await stopAutosave(page);
  await enter('doctor');
  const { prescription } = await openPrescription(page, backend, { route: 'DrugFilesScreen' });
  const [{ drug }] = prescription!.drugs;
  await press(page, 'Add New Drug');
  await press(page, `Expand ${drug}`);
  await press(page, 'Skip & Continue');
  await expectRoute(page, 'FollowUpDoctorNotes');
  prescription!.drugs.push({ ...prescription!.drugs[0], id: 'added', drug: 'Warfarin' });
  await press(page, 'Go back');
  await expect(button(page, 'Delete Warfarin')).toBeVisible();
  await expect(button(page, `Collapse ${drug}`)).toBeVisible();
});

test('a template is saved, and the preview opens only on a saved prescription with consent', async ({
  page,
  backend,
  enter,
  fault,
}) => {
  await stopAutosave(page);
  await enter('doctor');
  const visit = inClinicVisit(backend);
  const { prescription } = visit;
  const { rxTemplates } = backend.practice.records;
  await page.setViewportSize({ width: 360, height: 640 });
  await openPrescription(page, backend, { visit, route: 'CustomSectionScreen' });
  // A copied template ticks the box, and the page still begins at its top.
  await write(page, 'SET_ISTEMPLATE_CHECKED', true);
  // Only a name that is known to be taken is asked about.
  await answered(page, /get-template-list/, () => press(page, 'Skip & Continue'));
  await expect(button(page, 'Patient Details & Vitals')).toBeInViewport({ ratio: 1 });

  const keep = page.getByRole('checkbox', { name: /^Save template/ });
  await keep.uncheck();
  await keep.check();
  await expect(button(page, 'Save Template')).toBeDisabled();
  await expect(button(page, 'Save Template')).toBeInViewport({ ratio: 1 });
  // As high as a keyboard leaves it.
  await page.setViewportSize({ width: 360, height: 340 });
  await expect(button(page, 'Save Template')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 360, height: 640 });
  await page.getByPlaceholder('Write template name').fill(' VIRAL fever ');
  await press(page, 'Save Template');
  await expect(page.getByText('Would you like to override?')).toBeVisible();
  await press(page, 'Yes');
  await expect(page.getByText('Template Saved Successfully')).toBeVisible();
  await expect(button(page, 'Save Template')).toBeDisabled();
  const drugs = prescription!.drugs.map(({ drug }) => ({ drug }));
  expect(rxTemplates.get('71001')).toMatchObject({ name: 'VIRAL fever', drugs });

  const consent = page.getByRole('checkbox', { name: /verbal consent/ });
  await consent.click();
  await press(page, 'Preview');
  await expect(page.getByText('Please accept terms and conditions')).toBeVisible();
  await consent.click();

  await write(page, 'SET_DOCTOR_NOTES', 'Less salt');
  fault(`PUT api/v1/update-prescription/${prescription!.id}`, {
    times: 1,
    reply: { statusCode: 500, message: 'Away' },
  });
  await press(page, 'Preview');
  await expect(page.getByText('Away')).toBeVisible();
  await expectRoute(page, 'WriteEPrescription');
  await press(page, 'Preview');
  await expectRoute(page, 'EPriscriptionSettingScreen');
  expect(prescription!.sections.doctor_notes).toBe('Less salt');
});

test('what is written when the line fails reaches its own patient after the doctor has moved on', async ({
  page,
  backend,
  enter,
  fault,
}) => {
  await stopAutosave(page);
  await hurryRetries(page);
  await enter('doctor');
  const first = await openPrescription(page, backend, { route: 'WriteEPrescription' });
  fault(`PUT api/v1/update-prescription/${first.prescription!.id}`, { drop: true });
  await write(page, 'SET_DOCTOR_NOTES', 'Less salt');
  await press(page, 'Go back');
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');
  await expect(page.getByText('Save Prescription Failed')).toBeVisible();

  // A load that fails leaves the doctor in the hub, free to try again.
  const next = inClinicVisit(backend, (visit) => visit !== first && visit.prescription);
  const ownNotes = next.prescription!.sections.doctor_notes;
  await openHub(page, backend, next);
  fault('POST api/v1/doctor/edit-prescription', { reply: { statusCode: 500, message: 'Away' } });
  await press(page, 'Write E-Prescription');
  await expect(page.getByText('Away')).toBeVisible();
  await page.request.post(`${backend.url}/control/heal`);
  await press(page, 'Write E-Prescription');
  await expect(button(page, 'Custom Section')).toBeVisible();

  await expect.poll(() => first.prescription!.sections.doctor_notes).toBe('Less salt');
  expect(next.prescription!.sections.doctor_notes).toBe(ownNotes);
});

test('the hub lists the prescriptions, takes one on paper, and stops editing when its time is over', async ({
  page,
  backend,
  enter,
  fault,
  clock,
}) => {
  await enter('doctor');
  const visit = inClinicVisit(backend, (one) => one.prescription?.shares && !one.documents.length);
  fault('POST doctor/get-shared-e-prescriptions', { times: 1, reply: { statusCode: 500 } });
  const editTime = backend.practice.clock.now() + 30 * 3_600_000;
  await openHub(page, backend, visit, { isInProgress: false, editTime });
  await expect(page.getByText('E-Prescription 01')).toBeVisible();
  await press(page, 'Try Again');
  await expect(page.getByText('E-Prescription (01)', { exact: true })).toBeVisible();

  await press(page, 'CHOOSE FILE');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Document');
  await (await chooser).setFiles({
    name: 'Referral.doc',
    mimeType: 'application/msword',
    buffer: Buffer.from('Dear colleague'),
  });
  await expect(button(page, 'Options of Referral')).toBeVisible();

  await clock.moveBy(30 * 3_600_000);
  await expect(button(page, 'CHOOSE FILE')).toHaveCount(0);
  await expect(button(page, 'Write E-Prescription')).toHaveCount(0);
  await press(page, 'Options of E-Prescription 01');
  await expect(button(page, 'Print')).toBeVisible();
  await expect(button(page, 'Edit')).toHaveCount(0);
});

test("a card leads to the editor that suits its appointment, and the editor's end back to the day", async ({
  page,
  backend,
  enter,
}) => {
  const { appointments } = backend.practice.records;
  await enter('doctor');
  await untilDayStands(page);
  await page
    .getByRole('button', { name: /^(Create|Edit|Manage) Rx/ })
    .first()
    .click();
  await press(page, 'Write E-Prescription');
  await press(page, 'Custom Section');
  await page.evaluate(() => window.noverraTour.open('WriteEPrescription'));
  await expect(button(page, 'Preview')).toBeVisible();
  await press(page, 'Go back');
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');

  const call = appointments.find(
    (one) => one.doctor_id === '2001' && one.consultation_type < 2 && !!one.prescription,
  )!;
  await openHub(page, backend, call);
  await press(page, 'Write E-Prescription');
  await expectRoute(page, 'PrescriptionPatientDetails');
});
