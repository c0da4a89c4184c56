import type { AppNavigation } from '@/core/navigation/navigate';
import { testPractice } from '../../../../tests/testPractice';
import { bookFollowUp } from './bookFollowUp';

const { practice, signedInAs } = testPractice();

test.each([
  ['40011', 'Sunita Kulkarni', { whatsapp_consent: 'False', whatsapp_number: '9000000001' }],
  ['unknown', 'Sunita Joshi', { whatsapp_consent: 'True', whatsapp_number: '9845023817' }],
])('a follow-up for %s is booked as %s, whatever the visit says', async (id, name, whatsApp) => {
  const { user_id } = await signedInAs('patient');
  const { registrations, doctors } = practice.records;
  const refusing = { whatsapp_consent: 'False', whatsapp_number: '+919000000001' };
  registrations.add({ ...registrations.get('40011')!, id: '40011', ...refusing });
  const navigate = jest.fn();
  await bookFollowUp({ navigate, isFocused: () => true } as unknown as AppNavigation, {
    appointment_id: '1',
    appointment_date: '2026-03-10',
    appointment_type: 'in-clinic',
    doctor_id: '2001',
    short_url_slug: doctors.get('2001')!.short_url_slug,
    patient_id: user_id,
    patient_account_id: id,
    patient_name: 'Sunita Joshi',
    patient_phone_no: '+919845023817',
  });
  expect(navigate.mock.calls[0][1]).toMatchObject({
    ...whatsApp,
    appointment: { patient_name: name },
  });
});
