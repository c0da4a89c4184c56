import { searchDoctors } from '@/screens/dashboard/doctorChoice';
import { restoredPick } from './chooser/doctorPick';
import { countLine, pickerRows } from './picker/pickerRows';
import { chosenIndex, pickerEntries } from './pickerEntries';

const procedures = ['Zinc test', 'Injection', 'blood test'].map((procedure_name, index) => ({
  id: index + 1,
  procedure_name,
}));
const entries = pickerEntries(procedures, { isFromDurationAndFees: true });

test('procedures follow the types by name, under a letter where the row before has another', () => {
  const rows = pickerRows(entries, '').map(({ entry, header }) => [entry.procedure_name, header]);
  expect(rows.slice(3)).toEqual([
    ['In-Clinic Follow-Up', undefined],
    ['blood test', 'B'],
    ['Injection', 'I'],
    ['Zinc test', 'Z'],
  ]);
});

test('a search keeps the places of the whole list, and has no letters', () => {
  expect(pickerRows(entries, ' REG ').map(({ index }) => index)).toEqual([0, 2]);
  expect(pickerRows(entries, 'new')).toEqual([]);
  expect(pickerRows(entries, ' ').map(({ header }) => header)).toEqual(Array(7).fill(undefined));
  expect([0, 5, 12].map((count) => countLine(count).slice(19))).toEqual(['(0)', '(05)', '(12)']);
});

test.each([
  [{}, { procedureId: '2', selectedIndex: 1 }, 5],
  [{}, { procedureId: 'gone' }, 4],
  [{}, { procedureId: '', selectedIndex: 2 }, 2],
  [{}, { consultationType: 4, selectedIndex: -1 }, -1],
  [{ isInClinicConsultation: true }, { consultationType: 6 }, 1],
  [{ isInClinicConsultation: true }, { consultationType: 0 }, -1],
  [{ isResource: true }, { procedureId: '3' }, 0],
])('in the variant %j, %j chooses position %i', (variant, wanted, index) => {
  expect(chosenIndex(pickerEntries(procedures, variant), wanted)).toBe(index);
});

describe('the chooser of doctors', () => {
  const doctors = [
    { doctor_id: '1', dr_name: 'dr. asha rao', dr_phone_no: '+919000000001' },
    { doctor_id: '2', doctor_name: 'Dr. Vivek', doctor_phone_no: '+919000000002', clinic_id: 7 },
  ];

  test('searches names in any case, and numbers', () => {
    const found = (text: string) => searchDoctors(doctors, text).map(({ doctor_id }) => doctor_id);
    expect(['ASHA', '0002', 'x'].map(found)).toEqual([['1'], ['2'], []]);
  });

  test('brings a pick back only while the same doctor stands in its place', () => {
    const item = { doctor_id: '2', clinic_id: '7' };
    expect(restoredPick({ item, index: 1 }, doctors)).toBe(item);
    expect(restoredPick({ item, index: 0 }, doctors)).toBeUndefined();
    expect(restoredPick({ item: { ...item, clinic_id: '8' }, index: 1 }, doctors)).toBeUndefined();
    expect(restoredPick(null, doctors)).toBeUndefined();
  });
});
