import { manualRows, savedRows, sharedHeading, sharedRows } from './rows';

const owner = { appointment_id: '7', doctor_id: '31' };

test('a paper is named by its title, and only pictures and PDFs can be printed', () => {
  const files = [
    { document_title: 'scan.page1.pdf', document_path: 'a/scan.PDF' },
    { document_title: 'letter.docx', document_path: 'a/letter.docx' },
    { document_title: 'Report Dr.Rao', document_path: 'a/report.jpg' },
    {},
  ];
  expect(manualRows(files, owner).map(({ name, isPrint }) => [name, !isPrint])).toEqual([
    ['scan.page1', true],
    ['letter', false],
    ['Report Dr.Rao', true],
    ['Manual Prescription', false],
  ]);
});

test('a saved prescription is listed once it has a PDF; shared ones count down', () => {
  expect(savedRows([{ prescription_id: '1' }], owner, true)).toEqual([]);
  expect(savedRows([{ presigned_url: 'https://files/a.pdf?x' }], owner, true)).toMatchObject([
    { name: 'E-Prescription 01', doctor_saved_e_prescription_url: 'E-Prescription.pdf' },
  ]);
  const names = sharedRows(Array(10).fill({}), owner).map(({ name }) => name);
  expect([names[0], names[1], names[9]]).toEqual(
    ['10', '09', '01'].map((number) => `E-Prescription (${number})`),
  );
  expect([3, 112].map(sharedHeading)).toEqual([
    'Shared E-prescription (03)',
    'Shared E-prescription (12)',
  ]);
});
