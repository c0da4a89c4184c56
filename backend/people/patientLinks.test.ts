import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

test('a PDF that is shared again when the answer got lost is sent once, and a newer one at once', async () => {
  const visit = practice.records.appointments.find(
    ({ doctor_id, clinic_id, prescription }) =>
      doctor_id === '2001' && !clinic_id && !!prescription?.key,
  )!;
  const prescription = visit.prescription!;
  const token = await tokenOf('9876500001');
  const ids = { appointment_id: visit.id, prescription_id: prescription.id };
  const before = practice.signIn.messages.length;
  const sentAfterSharing = async () => {
    await call('POST api/v2/doctor/share-e-prescription', ids, token);
    return practice.signIn.messages.length - before;
  };
  expect([await sentAfterSharing(), await sentAfterSharing()]).toEqual([1, 1]);
  prescription.key = 'prescriptions/newer.pdf';
  practice.storage.put(prescription.key, 'application/pdf', Buffer.from('%PDF-'));
  expect(await sentAfterSharing()).toBe(2);
  practice.clock.moveBy(61_000);
  expect(await sentAfterSharing()).toBe(3);
});
