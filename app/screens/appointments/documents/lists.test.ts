import { getDateTimeStringFormat, pastPrescriptions, splitDocuments, toShare } from './lists';

test.each([
  ['', true, ''],
  ['not a time', true, ''],
  ['2024-03-06 20:45:00.123456+00:00', true, '07 Mar, 2024 | 02:15 AM'],
  ['2024-03-07 09:15:00', false, '07 Mar, 2024 | 09:15 AM'],
  // An evening's prescription isn't tomorrow's.
  ['2024-03-06 20:45:00+00:00', false, '06 Mar, 2024 | 08:45 PM'],
])('%s, as local time %s: "%s"', (text, isLocal, shown) => {
  expect(getDateTimeStringFormat(text, isLocal)).toBe(shown);
});

test('a document stands on the tab of the side that filed it', () => {
  const { patient, doctor } = splitDocuments([
    { document_id: '1', uploaded_by: 'Doctor', document_path: 'a/x.docx' },
    { document_id: '2', uploaded_by: 'Patient', document_path: 'a/x.PDF' },
    { document_id: '3', document_title: ' Knee/hip scan.png ', document_path: 'a/x.png' },
  ]);
  expect(doctor.map(({ document_id, isValidFileType }) => [document_id, isValidFileType])).toEqual([
    ['1', false],
  ]);
  expect(patient.map(({ document_id, isValidFileType }) => [document_id, isValidFileType])).toEqual(
    [
      ['2', true],
      ['3', true],
    ],
  );
  expect(patient[1].name).toBe('Knee_hip scan.png');
});

test('finished e-prescriptions are numbered, others keep their title', () => {
  const electronic = Array.from({ length: 10 }, (_, index) => ({
    doc_type: 'ERX',
    prescription_id: `${index}`,
    presigned_url: index === 3 ? '' : 'link',
  }));
  const onPaper = {
    doc_type: 'rx',
    document_id: '70',
    document_title: 'Rx.pdf',
    presigned_url: 'l',
  };
  const items = pastPrescriptions([...electronic.slice(0, 2), onPaper, ...electronic.slice(2)]);
  expect(items.map(({ document_title }) => document_title)).toEqual([
    'E-Prescription 01',
    'E-Prescription 02',
    'Rx.pdf',
    ...['03', '04', '05', '06', '07', '08', '09'].map((number) => `E-Prescription ${number}`),
  ]);
  expect(toShare(items[2], '2001')).toMatchObject({
    doc_title: 'Rx.pdf',
    prescription_id: '70',
    status: 'edited',
    doctor_id: '2001',
  });
  expect(toShare(items[0], '2001').status).toBe('shared');
});
