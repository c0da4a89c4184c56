import { type ClinicDoctor, type ClinicRecord, ownPractice } from './clinicRecords';
import {
  ClinicModuleReducer,
  type ClinicModuleState,
  SELECTED_DOCTORS_SPECIALIZATION_FILTER,
  SET_ALL_AVAILABLE_DOCTORS,
  SET_ALL_HOSPITALS,
  SET_IS_STAFF,
  SET_SELECTED_CLINIC,
  SET_SELECTED_DOCTOR,
} from './slice';

const clinic = (fields: Partial<ClinicRecord>): ClinicRecord => ({ ...ownPractice, ...fields });
const run = (...actions: [type: string, payload?: unknown][]): ClinicModuleState =>
  actions.reduce<ClinicModuleState>(
    (state, [type, payload]) => ClinicModuleReducer(state, { type, payload }),
    ClinicModuleReducer(undefined, { type: '' }),
  );

const skin: ClinicDoctor = {
  doctor_id: 'd1',
  account_type: 0,
  doctor_specialization: 'Dermatology',
  specialization_id: 'AB-1',
};
const skinToo: ClinicDoctor = { ...skin, doctor_id: 'd2', specialization_id: 'ab-1' };
const laser: ClinicDoctor = {
  doctor_id: 'r1',
  account_type: 1,
  doctor_name: 'Laser Room',
  specialization: 'Equipment',
  specialization_id: 'cd-2',
};

test.each([
  ['Administrator', false, { isAdminDoctor: true, isConsultant: false }],
  ['administrator', false, { isAdminDoctor: false, isConsultant: false }],
  ['Administrator', true, { isAdminDoctor: false, isConsultant: false }],
  ['consultant', false, { isAdminDoctor: false, isConsultant: true }],
])('the role "%s" in a clinic (staff: %s)', (doctor_role_name, isStaff, expected) => {
  const state = run(
    [SET_IS_STAFF, isStaff],
    [SET_ALL_AVAILABLE_DOCTORS, [skin]],
    [SET_SELECTED_CLINIC, clinic({ clinic_id: 'clinic-7', doctor_role_name })],
  );
  expect(state).toMatchObject({ ...expected, isMyClinic: false, selectedDoctors: [] });
  expect(state.allDoctorAccounts).toHaveLength(1);
});

test('the own practice comes first among the clinics', () => {
  expect(run([SET_ALL_HOSPITALS, []])).toMatchObject({
    allHospitals: [ownPractice],
    isSingleClinic: true,
  });
  const other = clinic({ clinic_id: 'clinic-7' });
  expect(run([SET_ALL_HOSPITALS, [other]])).toMatchObject({
    allHospitals: [ownPractice, other],
    isSingleClinic: false,
  });
});

test('the doctors fill the filter: each specialization once, resources by their name', () => {
  const doctors = Object.freeze([laser, skin, skinToo].map(Object.freeze)) as ClinicDoctor[];
  const state = run([SET_ALL_AVAILABLE_DOCTORS, doctors]);
  expect(state.selectedDoctorsSpecialization).toEqual([
    { name: 'All', id: '' },
    { name: 'Show Resources', id: '1' },
    { name: 'Show Doctors', id: '0' },
    { name: 'Dermatology', id: 'AB-1' },
    { name: 'Laser Room', id: 'cd-2' },
  ]);
  expect(state.selectedDoctors.map(({ specialization }) => specialization)).toEqual([
    'Laser Room',
    'Dermatology',
    'Dermatology',
  ]);
  expect(state.selectedSingleDoctor).toEqual({});
  expect(run([SET_ALL_AVAILABLE_DOCTORS, doctors], [SET_SELECTED_DOCTOR, [skin]])).toMatchObject({
    selectedSingleDoctor: { doctor_id: 'd1' },
    allDoctorAccounts: { length: 3 },
  });
});

test.each([
  [[''], ['r1', 'd1', 'd2']],
  [['1'], ['r1']],
  [['0'], ['d1', 'd2']],
  [
    ['AB-1', 'cd-2'],
    ['r1', 'd1'],
  ],
  [['unknown'], ['r1', 'd1', 'd2']],
])('the account filter %j', (filter, expected) => {
  const state = run(
    [SET_ALL_AVAILABLE_DOCTORS, [laser, skin, skinToo]],
    [SELECTED_DOCTORS_SPECIALIZATION_FILTER, filter],
  );
  expect(state.filteredListDoctorAccounts.map(({ doctor_id }) => doctor_id)).toEqual(expected);
  expect(state.selectedDoctorsSpecializationFilter).toEqual(filter);
});

test('a new selection that the filter would hide sets the filter back', () => {
  const state = run(
    [SET_ALL_AVAILABLE_DOCTORS, [laser, skin]],
    [SELECTED_DOCTORS_SPECIALIZATION_FILTER, ['1']],
    [SET_SELECTED_DOCTOR, [skin]],
  );
  expect(state.selectedDoctorsSpecializationFilter).toEqual(['']);
  expect(state.filteredListDoctorAccounts).toEqual(state.selectedDoctors);
});
