import { openOverHome, pressOkay } from './screens';
import { expect, press, test } from './support';

/** What was asked about, or chosen, is what is done: not what the screen has come to show since. */

test('a message goes to the groups as they are when it is sent', async ({
  page,
  backend,
  enter,
  hold,
}) => {
  const { records, signIn } = backend.practice;
  const group = records.careGroups.get('group-1')!;
  await enter('doctor');
  await openOverHome(page, 'doctor', 'MessageScreen');
  await press(page, 'Select Patient(s) Or Group');
  await page.getByRole('tab', { name: 'Group' }).click();
  await page.getByRole('checkbox', { name: 'Diabetes Care' }).click();
  await press(page, 'Select');
  await page.getByRole('textbox', { name: 'Message' }).fill('Sugar test on Friday');
  const left = group.patient_ids.slice(1);
  group.patient_ids = left;
  const sent = () => signIn.messages.filter(({ text }) => text === 'Sugar test on Friday');
  const members = hold('POST doctor/list-groups/');
  await press(page, 'Send Message');
  await members.reached();
  // Whoever has sent it can't leave before it is on its way.
  await page.goBack();
  members.release();
  await expect(page.getByText('Message Sent')).toBeVisible();
  await pressOkay(page);
  expect(sent().map(({ to }) => to)).toEqual(left.map((id) => records.patients.get(id)!.phone_no));

  await press(page, 'Select Patient(s) Or Group');
  await page.getByRole('tab', { name: 'Group' }).click();
  await page.getByRole('checkbox', { name: 'Diabetes Care' }).click();
  await press(page, 'Select');
  await page.getByRole('textbox', { name: 'Message' }).fill('Sugar test on Friday');
  group.status = 3;
  await press(page, 'Send Message');
  await expect(page.getByText('Please select atleast one contact')).toBeVisible();
  expect(sent()).toHaveLength(left.length);
});
