import {
  dateFilterSubType,
  defaultFilterType,
  filterRows,
  getSelectedDateText,
  isSet,
  procedureTable,
  setStartEndDate,
  touchDay,
  unpicked,
} from '../historyFilters';
import { detailsQuery, historyQuery } from './detailQueries';

const doctors = [
  { doctor_id: 'd1', doctor_name: 'Dr. Rao' },
  { doctor_id: 'd2', dr_name: 'Dr. Rao' },
];
const clinic = {
  isStaff: false,
  isAdminDoctor: true,
  isConsultant: false,
  isMyClinic: false,
  selectedClinic: { clinic_id: 'c1' },
  selectedDoctors: doctors,
};
const params = {
  doctorId: 'd9',
  patient: { patient_account_id: 'a1', patient_appointment_id: '7' },
};
const user = { user_id: 'u1' };
const rows = filterRows(doctors, procedureTable(['ECG']));

test.each([
  ['an administrator', {}, 0, ['d1', 'd2']],
  ['the first of two doctors of one name', {}, 1, ['d1']],
  ['a consultant', { isConsultant: true }, 1, ['u1']],
  ['the own practice', { isMyClinic: true }, 0, ['d9']],
  ['nobody selected', { selectedDoctors: [] }, 0, ['d9']],
])('whose history is asked for: %s', (_, role, row, ids) => {
  const filters = { ...defaultFilterType, 'Doctor Name': rows['Doctor Name'][row] };
  expect(historyQuery(params, filters, { ...clinic, ...role }, user).doctor_ids).toEqual(ids);
});

test('a procedure goes in both fields, and "All" of either table is the default', () => {
  const choosing = (index: number) => ({
    ...defaultFilterType,
    Consultation: rows.Consultation.at(index)!,
  });
  expect(historyQuery(params, choosing(-1), clinic, user)).toMatchObject({
    consultation_filter: 'ECG',
    procedure_filter: 'ECG',
  });
  expect([0, -1].map((index) => isSet(choosing(index), 'Consultation'))).toEqual([false, true]);
});

test('a shared prescription names the patient itself', () => {
  const named = { doctorId: 'd1', patient_account_id: 'a2', patient_appointment_id: 8 };
  expect(detailsQuery({ ...named, isSkip: true }, clinic, user)).toEqual({
    patient_account_id: 'a2',
    appointment_id: 8,
    clinic_id: 'c1',
    doctor_ids: ['d1', 'd2'],
  });
});

test('periods: picked days grow forwards, "All" keeps them, other choices replace them', () => {
  const today = '2026-06-10';
  const start = { start: unpicked(today), end: unpicked(today) };
  const picked = ['2026-06-03', '2026-06-01', '2026-06-09'].reduce(touchDay, start);
  const after = (key: keyof typeof dateFilterSubType) =>
    setStartEndDate(picked, dateFilterSubType[key], today);
  expect(getSelectedDateText(after('all'))).toBe('01/06/2026 - 09/06/2026');
  expect(after('dateRange')).toEqual(start);
  expect(after('last7Days')).toEqual({
    start: { dateString: '2026-06-03' },
    end: { dateString: today },
  });
});
