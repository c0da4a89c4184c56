import type { Page } from '@playwright/test';
import { momentOf } from '../../backend/dates';
import type { Practice } from '../../backend/practice';
import { appointmentRecord } from '../../backend/views';
import { chooseClinic, untilDayStands, untilListening } from './home';
import { expect, press, test } from './support';

const MARK = 'POST api/v1/doctor-schedules/mark-delay';

/** The names of two patients of the clinic, the only ones whom Dr. Iyer still sees in the evening. */
function bookEvening({ records, clock }: Practice, starts: [string, string]): string[] {
  const today = momentOf(clock.now()).slice(0, 10);
  const visits = records.appointments.where(
    (each) => each.doctor_id === '2001' && each.appointment_date === today,
  );
  for (const visit of visits) visit.status = 'no show';
  const inClinic = visits.filter(
    ({ clinic_id, consultation_type }) => clinic_id === '610001' && consultation_type === 5,
  );
  return inClinic.slice(0, 2).map((appointment, index) => {
    const end_time = `${starts[index].slice(0, 3)}${Number(starts[index].slice(3)) + 15}:00`;
    const start_time = `${starts[index]}:00`;
    Object.assign(appointment, { status: 'confirmed', start_time, end_time });
    return appointmentRecord(records, appointment).patient_name;
  });
}

/** On the search, which lies over the home. */
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).last();
const type = (page: Page, field: string, text: string) => page.getByLabel(field).nth(2).fill(text);

// Shortly before the evening's first patient, whom the home announces.
test.use({ startsAt: '2026-03-18 16:01:00' });

test('a delay ends in the new times on the open home of somebody else', async ({
  page,
  backend,
  enter,
  enterBeside,
  fault,
}) => {
  const [moved, cancelled] = bookEvening(backend.practice, ['17:00', '19:30']);
  const desk = await enterBeside('clinicStaff');
  await untilDayStands(desk);
  await untilListening(backend, 'clinic-610001');
  await press(desk, 'Search');
  const search = desk.getByPlaceholder('Search by patient name or mobile number.');
  await search.fill(moved);
  await expect(shown(desk, '05:00 PM')).toBeVisible();

  await enter('doctor');
  await chooseClinic(page, 'Sanjeevani');
  // The announcement pushes the tabs down when it comes.
  await expect(page.getByText('Today, 05:00 PM - 05:15 PM')).toBeVisible();
  await page.getByRole('tab', { name: 'Doctor Accounts' }).click();
  await page.getByRole('switch', { name: 'Dr. Ananya Iyer is in' }).waitFor();
  // The first one belongs to the doctor's own day, the next to the first account.
  await page.getByRole('button', { name: 'Mark Delay' }).nth(1).click();
  // What the patients wait for is chosen already.
  await page.getByRole('button', { name: 'Consultation, In-Clinic Regular' }).waitFor();
  // The evening, after the morning and this afternoon's duty.
  await page.getByRole('radio', { name: 'Slot 3' }).click();
  await type(page, 'Slot Start Time, hour', '04');
  await expect(page.getByText('Please enter a valid time')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Review Changes' })).toBeDisabled();
  await type(page, 'Slot Start Time, hour', '06');
  await type(page, 'Slot Start Time, minute', '30');
  await type(page, 'Slot End Time, hour', '07');
  await press(page, 'Review Changes');

  // The active card behind the sheet may show one of the names too.
  const review = page.getByRole('dialog').last();
  await expect(review.getByText(moved)).toBeVisible();
  await expect(review.getByText('06:30 PM')).toBeVisible();
  await expect(review.getByText(cancelled)).toBeVisible();
  await expect(review.getByText('7:45 PM', { exact: true })).toBeVisible();

  fault(MARK, { times: 1, reply: { statusCode: 500 } });
  await press(page, 'Mark Delay');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await expect(shown(desk, '05:00 PM')).toBeVisible();
  await press(page, 'Mark Delay');
  await expect(page.getByText('Mark Delay is Successful for Dr. Ananya Iyer')).toBeVisible();

  await expect(shown(desk, '06:30 PM')).toBeVisible();
  await search.fill(cancelled);
  await expect(shown(desk, 'CANCELLED')).toBeVisible();
  await press(page, 'Close');
  await expect(page.getByLabel('Running late').first()).toBeVisible();
});
