/** @jest-environment node */
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

const visitOfSunita = () =>
  practice.records.appointments.find(
    ({ patient_account_id, doctor_id, documents }) =>
      patient_account_id === '40011' && doctor_id === '2001' && documents.length === 0,
  )!;

it('lets each side delete only what it has filed', async () => {
  const visit = visitOfSunita();
  const document = { title: 'a.pdf', key: 'k', file_size: '1', created_at: '', uploader_name: '' };
  visit.documents = [
    { ...document, id: 'p', kind: 'patient' },
    { ...document, id: 'd', kind: 'doctor' },
    { ...document, id: 'BOOKING_DOC_1', key: '1', kind: 'booking' },
    { ...document, id: 'BOOKING_DOC_2', key: '2', kind: 'booking' },
  ];
  const left = () => visit.documents.map(({ id }) => id);
  const sunita = await tokenOf('9845023817', 'patient');
  const remove = (document_id: string, token: string) =>
    call('POST patient/delete-document', { document_id }, token);

  expect(await remove('d', sunita)).toMatchObject({ statusCode: 404 });
  expect(await remove('p', await tokenOf('9845011246', 'patient'))).toMatchObject({
    statusCode: 403,
  });
  expect(left()).toHaveLength(4);
  await remove('p', sunita);
  await remove('d', await tokenOf('9876500001'));
  const booking = { appointment_id: visit.id, updated_files: ['2'] };
  await call('POST user/delete-booking-document', booking, sunita);
  expect(left()).toEqual(['BOOKING_DOC_2']);
});

it('shares what is filed once more, without asking for its file again', async () => {
  const token = await tokenOf('9876500011', 'staff');
  const visit = practice.records.appointments.find(
    ({ doctor_id, clinic_id, documents }) =>
      doctor_id === '2001' &&
      !clinic_id &&
      documents.some(({ kind }) => kind === 'manual prescription'),
  )!;
  const past = await call(
    'POST api/v2/doctor/get_past_prescriptions',
    { appointment_id: visit.id },
    token,
  );
  const onPaper = past.data.find(
    (file: any) => file.doc_type === 'rx' && file.appointment_id === visit.id,
  );
  const body = {
    appointment_id: visit.id,
    doctor_id: '2001',
    document_id: onPaper.document_id,
    prescriptions: [{ doc_title: 'Rx.pdf', doc_data: onPaper.document_path, file_size: '1.00' }],
  };
  const share = (changes = {}) =>
    call('POST doctor/upload-manual-prescription-rev1', { ...body, ...changes }, token);
  const count = visit.documents.length;
  for (const _ of [1, 2]) expect(await share()).toMatchObject({ statusCode: 200 });
  expect(visit.documents).toHaveLength(count);
  expect(visit.documents.find(({ id }) => id === onPaper.document_id)).toMatchObject({
    prescription_status: 'shared',
  });
  const { id: foreign } = practice.records.files.find(({ id }) => id !== onPaper.document_path)!;
  const prescriptions = [{ ...body.prescriptions[0], doc_data: foreign }];
  expect(await share({ prescriptions })).toMatchObject({ statusCode: 404 });
});
