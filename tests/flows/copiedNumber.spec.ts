import type { Page } from '@playwright/test';
import type { Person } from '../signIn';
import { untilHomeStands } from './home';
import { expect, expectRoute, press, test } from './support';
import { typeInto, untilUncovered } from './typing';
import { visits } from './visits';

/** As an iPhone copies it from a contact. */
const COPIED = '\u202d+91 98450 23817\u202c';
const ARRIVED = /^(\+91 )?9845023817$/;

type Field = [route: string, label: string, reveal?: (page: Page) => Promise<void>];

const fields: [Person | null, Field[]][] = [
  [
    null,
    [
      ['DoctorLogin', 'Enter Phone Number'],
      ['LoginForgetPasswordScreen', 'Enter Phone Number'],
      ['LoginNumber', 'Enter Phone Number'],
      ['LinkMobileABHAScreen', 'Enter Phone Number'],
    ],
  ],
  [
    'patient',
    [
      ['BookAppointmentScreen', 'WhatsApp number', (page) => press(page, 'Edit WhatsApp number')],
      ['ConfirmBookingScreen', 'Caregiver’s Phone No.'],
    ],
  ],
  [
    'doctor',
    [
      ['SelectPatientScreen', 'Mobile Number'],
      ['AddNewStaffMemberScreen', 'Mobile Number'],
      ['InstantConsultationScreen', 'Enter Phone Number', (page) => press(page, 'Okay, Continue')],
      [
        'UpdateProfileScreen',
        'Alternate No.',
        async (page) => {
          await press(page, 'Default NVR Header (Personal Details)');
          await page.getByRole('radio', { name: 'Enter Personal Details' }).click();
        },
      ],
    ],
  ],
];

for (const [person, own] of fields) {
  test(`a copied number arrives whole in each field of ${person ?? 'a login'}`, async ({
    page,
    backend,
    enter,
  }) => {
    await enter(person);
    if (person) await untilHomeStands(page, person);
    for (const [route, label, reveal] of own) {
      const { params } = visits.find((each) => each.route === route && each.person === person)!;
      await page.evaluate(([name, values]) => window.noverraTour.open(name, values), [
        route,
        typeof params === 'function' ? params(backend) : params,
      ] as const);
      await expectRoute(page, route);
      await untilUncovered(page);
      await reveal?.(page);
      const field = page.getByRole('textbox', { name: label }).last();
      await field.selectText();
      await page.keyboard.insertText(COPIED);
      await expect(field, route).toHaveValue(ARRIVED);
    }
  });
}

test('a digit too many changes nothing, and the next key finds its place', async ({
  page,
  enter,
}) => {
  await enter(null);
  await press(page, 'Doctor Login');
  const field = page.getByRole('textbox', { name: 'Enter Phone Number' });
  await typeInto(field, '9845023817');
  await field.press('End');
  await field.press('ArrowLeft');
  await field.press('6');
  await expect(field).toHaveValue('9845023817');
  await field.press('Backspace');
  await expect(field).toHaveValue('984502387');
});
