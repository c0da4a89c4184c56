import type { Page } from '@playwright/test';
import { momentOf } from '../../backend/dates';
import type { Appointment, AppointmentStatus } from '../../backend/records';
import type { Backend } from '../../backend/server';
import { untilDayStands } from './home';
import { expect, expectRoute, press, test } from './support';

const CLINIC = '610001';
const IN_CLINIC = 5;
const UPDATE = 'POST doctor/v1/update-appointment-details';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const today = ({ practice }: Backend) => momentOf(practice.clock.now()).slice(0, 10);

/** Leaves the clinic one visit today, so that its card is the only one, and a patient whom it may renumber. */
function onlyVisit(backend: Backend, status: AppointmentStatus = 'confirmed') {
  const { practice } = backend;
  practice.reset({ busyDay: 5, largeClinic: 5 });
  const { appointments, patientAccounts } = practice.records;
  const [visit, ...others] = appointments.where(
    ({ clinic_id, appointment_date }) =>
      clinic_id === CLINIC && appointment_date === today(backend),
  );
  for (const { id } of others) appointments.remove(id);
  Object.assign(visit, { status, consultation_type: IN_CLINIC, procedure_id: '', masking: false });
  const patient = patientAccounts.get(visit.patient_account_id)!;
  patient.uhids[CLINIC] = { formatted_uhid: 'SNJ100', manual_uhid: true };
  return { visit, patient };
}

/** An entry of the card's menu. */
async function choose(page: Page, action: string) {
  await untilDayStands(page);
  await press(page, 'More Options');
  await page.getByRole('menuitem', { name: action, exact: true }).click();
}

async function openForm(page: Page) {
  await choose(page, 'View Details');
  await press(page, 'Edit');
}

const savesSent = ({ practice }: Backend) =>
  practice.journal.calls.filter(({ operation }) => operation === UPDATE).length;

test('the front desk corrects a patient, and the card follows', async ({
  page,
  backend,
  enter,
}) => {
  const { patient } = onlyVisit(backend);
  const patient_address = 'Flat 4, Shanti\nKarve Road';
  Object.assign(patient, {
    patient_dob: '',
    patient_age: '5 years 0 months 0 days',
    patient_address,
  });
  await enter('clinicStaff');
  await openForm(page);
  await field(page, 'Patient Name').fill('Meera Rao');
  await field(page, 'Years').fill('6');
  await field(page, 'Days').fill('32');
  await field(page, 'UHID').fill('SNJ200');
  await field(page, 'Pincode').fill('600004');
  await expect(page.getByText('Tamil Nadu')).toBeVisible();
  await field(page, 'Address').press('Control+End');
  await field(page, 'Address').pressSequentially(' West');
  await press(page, 'Save');

  await expect(page.getByText('Appointment details updated successfully')).toBeVisible();
  await expect(page.getByText('6 Years', { exact: true })).toBeVisible();
  expect(patient).toMatchObject({
    patient_name: 'Meera Rao',
    patient_age: '06 years 00 months 00 days',
    patient_state_code: '33',
    patient_city: 'Chennai',
    patient_address: `${patient_address} West`,
  });
  await press(page, 'Close');
  await expect(page.getByText('Meera Rao')).toBeVisible();
  await expect(page.getByText('UHID: SNJ200')).toBeVisible();
});

test('a UHID of somebody else, or one that could not be checked, is not saved', async ({
  page,
  backend,
  enter,
}) => {
  const { patient } = onlyVisit(backend);
  const { patientAccounts } = backend.practice.records;
  const other = patientAccounts.find(({ id, uhids }) => id !== patient.id && CLINIC in uhids)!;
  // The clinic is known only after the moment at which the home asks whether it gives UHIDs.
  backend.practice.faults.add({
    operation: 'POST staff/get-complete-staff-info',
    times: 1,
    delay: 2500,
  });
  await enter('clinicStaff');
  await press(page, 'Edit UHID');
  await expect(field(page, 'UHID')).toBeFocused();
  await field(page, 'UHID').fill(other.uhids[CLINIC].formatted_uhid.toLowerCase());
  await press(page, 'Save');
  await expect(page.getByText(/This Record is already exists/)).toBeVisible();

  await field(page, 'UHID').fill('SNJ300');
  backend.practice.faults.add({
    operation: `GET api/v1/${CLINIC}/check_patient_uhid`,
    times: 1,
    reply: { statusCode: 500, message: 'The register is closed' },
  });
  await press(page, 'Save');
  await expect(page.getByText('The register is closed')).toBeVisible();
  expect(savesSent(backend)).toBe(0);

  await press(page, 'Save');
  await expect(page.getByText('Appointment details updated successfully')).toBeVisible();
  expect(patient.uhids[CLINIC].formatted_uhid).toBe('SNJ300');
});

test("a newborn's record can be corrected; a refused save changes nothing and keeps the form", async ({
  page,
  backend,
  enter,
}) => {
  const { patient } = onlyVisit(backend);
  Object.assign(patient, {
    patient_name: 'Baby of Anita',
    patient_dob: today(backend),
    patient_age: '0 years 0 months 0 days',
  });
  await enter('clinicStaff');
  await openForm(page);
  await field(page, 'Patient Name').fill('Ishaan Rao');
  const reply = { statusCode: 409, message: 'Somebody else is editing' };
  backend.practice.faults.add({ operation: UPDATE, times: 1, reply });
  await press(page, 'Save');
  await expect(page.getByText('Somebody else is editing')).toBeVisible();
  await expect(field(page, 'Patient Name')).toHaveValue('Ishaan Rao');

  await press(page, 'Cancel');
  await expect(page.getByRole('dialog').getByText('Baby Of Anita')).toBeVisible();
  await press(page, 'Edit');
  await expect(field(page, 'Patient Name')).toHaveValue('Baby of Anita');
  await field(page, 'Patient Name').fill('Ishaan Rao');
  await press(page, 'Save');
  await expect(page.getByText('Appointment details updated successfully')).toBeVisible();
  expect(patient.patient_name).toBe('Ishaan Rao');
});

test('details that could not be loaded are shown as far as known, and never edited', async ({
  page,
  backend,
  enter,
}) => {
  const { patient, visit } = onlyVisit(backend);
  visit.masking = true;
  await enter('clinicStaff');
  await untilDayStands(page);
  backend.practice.faults.add({
    operation: 'POST doctor/get-appointment-details-by-id',
    times: 1,
    http: 500,
  });
  await press(page, 'Edit UHID');
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByText(patient.patient_name, { exact: true })).toBeVisible();
  await expect(sheet.getByText(/^\+91 \d\dXXXXXX\d\d$/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save' })).toBeHidden();
  await press(page, 'Try Again');
  await expect(field(page, 'UHID')).toHaveValue('SNJ100');
});

const slotOf = ({ appointment_date, start_time }: Appointment) =>
  `${appointment_date} ${start_time}`;

test('an appointment moves to the next free slot, or its other slots are offered', async ({
  page,
  backend,
  enter,
}) => {
  const { visit } = onlyVisit(backend);
  const before = slotOf(visit);
  await enter('clinicStaff');
  await choose(page, 'Reschedule');
  await press(page, 'Reschedule to Any Other Slot');
  await expectRoute(page, 'RescheduleAppointmentScreen');
  await press(page, 'Go back');
  await expectRoute(page, 'MultipleDoctorAccountDashboardScreen');

  await choose(page, 'Reschedule');
  await expect(page.getByText(/^\d\d:\d\d [AP]M on \d+ \w{3} \d{4}\?$/)).toBeVisible();
  expect(slotOf(visit)).toBe(before);
  await press(page, 'Reschedule to Next Available Slot');
  await expect(page.getByText('Appointment Rescheduled')).toBeVisible();
  expect(slotOf(visit)).not.toBe(before);
  expect(visit.journey.at(-1)).toMatchObject({ action: 'rescheduled', slot: slotOf(visit) });
});

test('a patient is reminded of the day on which to come back', async ({ page, backend, enter }) => {
  const { visit } = onlyVisit(backend, 'completed');
  visit.follow_up_date = '';
  await enter('clinicStaff');
  await choose(page, 'Schedule Follow-Up');
  const save = page.getByRole('button', { name: 'Save' });
  await expect(save).toBeDisabled();
  await press(page, 'Follow-Up Reminder Date, choose a day');
  await page.getByRole('button', { name: /today/i }).click();
  const reply = { statusCode: 409, message: 'The patient has no number' };
  backend.practice.faults.add({
    operation: 'POST api/v1/appointments/followup_reminder',
    times: 1,
    reply,
  });
  await save.click();
  await expect(page.getByText('The patient has no number')).toBeVisible();
  await save.click();
  await expect(page.getByText('Follow Up Date Added Successfully')).toBeVisible();
  expect(visit.follow_up_date).toBe(today(backend));

  await choose(page, 'Schedule Follow-Up');
  await expect(page.getByText('Follow-Up Appointment Date')).toBeVisible();
  await expect(save).toBeHidden();
  await press(page, 'Okay');
});
