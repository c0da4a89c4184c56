import { documentCount, typeAndSize, uploadTime } from './documentTexts';
import { getFileObj, isViewable } from './fileRecord';
import { appointmentDocument, guestDocument, manualPrescription } from './storedRecords';

test.each([
  [
    'a photo',
    { path: 'file:///cache/crop 1.jpg', mime: 'image/jpeg', size: 5242 },
    ['crop 1.jpg', 'image/jpeg', '0.00', 'file:///cache/crop 1.jpg'],
  ],
  [
    'a document with its copy',
    { name: 'a.b.pdf', type: '', size: 13_002_342, uri: 'content://1', fileCopyUri: 'file:///2' },
    ['a.b.pdf', 'pdf', '12.40', 'file:///2'],
  ],
  [
    'a name without an ending',
    { fileName: 'scan', name: 'other.pdf', size: 262_144, uri: 'content://1', fileCopyUri: '' },
    ['scan', 'scan', '0.25', 'content://1'],
  ],
  [
    'a PDF whose name has no ending',
    { name: 'Blood report Dr.Rao 12.03', type: 'application/pdf', size: 0, uri: 'content://1' },
    ['Blood report Dr.Rao 12.03.pdf', 'application/pdf', '0.00', 'content://1'],
  ],
  [
    'a picture with another ending',
    { name: 'Scan.JPEG', type: 'image/png', size: 0, uri: 'content://1' },
    ['Scan.JPEG', 'image/png', '0.00', 'content://1'],
  ],
])('%s becomes a record', (_name, picked, expected) => {
  const { name, type, size, uri, needToUpload, preSignedUrl } = getFileObj(picked);
  expect([name, type, size, uri]).toEqual(expected);
  expect([needToUpload, preSignedUrl]).toEqual([true, '']);
});

test('the three lists tell one moment; prescriptions on paper have India times', () => {
  const stored = {
    document_title: ' Old scan.jpg ',
    document_path: 'documents/7/Old-scan.JPG',
    file_path: 'guests/7/Old-scan.JPG',
    file_size: '0.00',
    created_at: '2024-01-03 08:35:00+00:00',
  };
  const records = [appointmentDocument, guestDocument, manualPrescription].map((read) =>
    read(stored),
  );
  expect(records.map(({ dateUploaded }) => uploadTime(dateUploaded))).toEqual([
    '02:05 PM | 03 Jan,2024',
    '02:05 PM | 03 Jan,2024',
    '08:35 AM | 03 Jan,2024',
  ]);
  expect(records.map(typeAndSize)).toEqual(Array(3).fill('JPG • 0.01 MB'));
  expect(records[0].name).toBe('Old scan.jpg');
});

test('texts of files', () => {
  const word = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';
  const file = getFileObj({ name: 'Letter.docx', type: word, size: 2_000_000 });
  expect(typeAndSize(file)).toBe('DOCX • 1.91 MB');
  expect([0, 1, 2].map(documentCount)).toEqual(['0 Documents', '1 Document', '2 Documents']);
  expect(['PDF', 'image/png', 'JPEG', 'docx', ''].map(isViewable)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});
