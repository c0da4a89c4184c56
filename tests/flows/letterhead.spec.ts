import type { Page } from '@playwright/test';
import { chooseClinic, untilDayStands } from './home';
import { untilRoute } from './prescribing';
import { expect, press, test } from './support';

const SAVED = 'Profile updated successfully!';
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

async function choosePicture(page: Page, opener: string, file: string) {
  await press(page, opener);
  const dialog = page.waitForEvent('filechooser');
  await press(page, 'Gallery');
  await (await dialog).setFiles(`backend/assets/${file}`);
  await press(page, 'Choose');
}

test('a doctor changes her letterhead, and nothing that fails takes the stored one', async ({
  page,
  backend,
  enter,
  fault,
}) => {
  const { records } = backend.practice;
  const stored = () => records.letterheads.get('2001')!;
  const before = stored();
  await enter('doctor');
  await untilDayStands(page);
  fault('POST doctor/get-my-profile-rev1', { reply: { statusCode: 200 } });
  const open = () =>
    page.evaluate(() => window.noverraTour.open('UpdateProfileScreen', { doctorId: '2001' }));
  await open();
  await expect(page.getByText('The profile could not be loaded')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save Changes' })).toBeHidden();
  await page.request.post(`${backend.url}/control/heal`);
  await press(page, 'Try Again');

  await press(page, 'Default NVR Header (Personal Details)');
  await press(page, 'Delete the header picture');
  // What is wrong comes into sight, though it lies far up in the other view of a folded section.
  await page.getByRole('radio', { name: 'Enter Personal Details' }).click();
  await press(page, 'Default NVR Header (Personal Details)');
  await press(page, 'Default NVR Footer (Clinic/Hospital Details)');
  await field(page, 'Clinic/Hospital Timings 2').focus();
  await press(page, 'Save Changes');
  await expect(page.getByText('Please select a file')).toBeInViewport();

  await page.route('**/storage/', (route) => route.abort(), { times: 1 });
  await choosePicture(page, 'Choose file for the header', 'letterheads/sanjeevani-header.png');
  await expect(page.getByText('The picture could not be uploaded')).toBeVisible();
  await choosePicture(page, 'Choose file for the header', 'letterheads/sanjeevani-header.png');
  await expect(page.getByText('Please select a file')).toBeHidden();
  await choosePicture(page, 'Change profile picture', 'letterheads/iyer-logo.png');

  await press(page, 'Delete Clinic/Hospital Details 2');
  await field(page, 'Clinic/Hospital Name 1').fill('Iyer <b>&</b> Daughters');
  await box(page, 'Show Clinic/Hospital Timings 1').click();

  fault('POST user/pdfgenerator', { reply: { statusCode: 500, message: 'No paper' }, times: 1 });
  await press(page, 'Preview');
  await expect(page.getByText('No paper')).toBeVisible();
  await press(page, 'Preview');
  await untilRoute(page, 'FileViewer');
  await press(page, 'Close');

  const refusal = { statusCode: 500, message: 'Not now' };
  fault('POST doctor/update-my-profile-rev2', { reply: refusal, times: 1 });
  await press(page, 'Save Changes');
  await expect(page.getByText('Not now')).toBeVisible();
  expect(stored()).toBe(before);
  // Whoever leaves now finds it again.
  await press(page, 'Go back');
  await open();
  await press(page, 'Save Changes');
  await expect(page.getByText(SAVED)).toBeVisible();

  expect(stored().hospitals).toMatchObject([
    {
      hospital_name: 'Iyer <b>&</b> Daughters',
      is_hospital_timings_enabled: false,
      logo: before.hospitals[0].logo,
    },
  ]);
  expect(records.files.get(stored().header?.key)?.owner).toBe('2001');
  const portrait = `${backend.url}/files/${records.doctors.get('2001')!.profile_picture_url}`;
  expect((await page.request.get(portrait)).headers()['content-type']).toBe('image/jpeg');
  const corner = await page.evaluate(async (address) => {
    const picture = await createImageBitmap(await (await fetch(address)).blob());
    const paper = new OffscreenCanvas(1, 1).getContext('2d')!;
    paper.drawImage(picture, 0, 0);
    return [...paper.getImageData(0, 0, 1, 1).data];
  }, portrait);
  // The chosen one can be seen through there, which its JPEG would show as black.
  expect(corner).toEqual([255, 255, 255, 255]);
});

test('a clinic resets a doctor’s paper and gives it margins', async ({ page, backend, enter }) => {
  const stored = () => backend.practice.records.clinicLetterheads.get('2001 610001');
  await enter('doctor');
  await chooseClinic(page, 'Sanjeevani');
  await page.evaluate(() =>
    window.noverraTour.open('UpdateProfileScreen', { doctorId: '2001', isClinicProfileEdit: true }),
  );
  await press(page, 'Default NVR Header (Personal Details)');
  await expect(page.getByText('sanjeevani-header.png')).toBeVisible();
  await press(page, 'Preview');
  await untilRoute(page, 'FileViewer');
  await press(page, 'Close');

  await press(page, 'Reset');
  await expect(page.getByText('sanjeevani-header.png')).toBeHidden();
  expect(stored()?.header).not.toBeNull();
  await press(page, 'Default NVR Footer (Clinic/Hospital Details)');
  await choosePicture(page, 'Choose file for the footer', 'letterheads/iyer-header.png');
  await page.getByRole('button', { name: 'Delete the footer picture' }).waitFor();

  await box(page, 'Do You Have Pre-Printed Stationery?').click();
  await box(page, 'Inch').click();
  await field(page, 'Prescription Margin, Top').pressSequentially('3.94');
  // It has that unit already, and would lose what was measured.
  await box(page, 'Inch').click();
  await press(page, 'Save Changes');
  await expect(page.getByText(SAVED)).toBeVisible();
  expect(stored()).toMatchObject({
    header: null,
    footer: { key: expect.stringMatching(/^doctor_rx_footer_image/) },
    custom_margins_enabled: true,
    custom_margin_dimensions: { unit: 'in', rxTop: '3.9' },
  });
});
