import { type Acting, type ActingContext, acting } from './acting';
import type { UserRecord } from './userData';

const doctor = { user_id: 'me', user_type: 'doctor' };
const staff = { user_id: 'employer', staff_id: 'desk', user_type: 'Staff' };
const practice: ActingContext = {
  isStaff: false,
  isAdminDoctor: false,
  isConsultant: false,
  isMyClinic: true,
  selectedClinic: { clinic_id: '' },
  selectedDoctors: [{ doctor_id: '1' }, { doctor_id: '2' }],
  selectedSingleDoctor: { doctor_id: '2' },
};
const clinic = { ...practice, isMyClinic: false, selectedClinic: { clinic_id: 'c' } };

const asDoctor = { userId: 'me', userTypeCode: 1, staffId: undefined } as const;
const asStaff = { userId: 'desk', userTypeCode: 4, staffId: 'desk' } as const;
const alone = { actsForOthers: false, doctorId: 'me', doctorIds: ['me'] };
const forChosen = { actsForOthers: true, doctorId: '2', doctorIds: ['1', '2'] };

test.each<[string, UserRecord, ActingContext, Partial<Acting>]>([
  ['a doctor at home', doctor, practice, { ...asDoctor, ...alone, clinicId: undefined }],
  ['a consultant', doctor, { ...clinic, isConsultant: true }, { ...alone, clinicId: 'c' }],
  ['a member of a clinic', doctor, clinic, { ...alone, doctorIds: ['1', '2'] }],
  ['an administrator', doctor, { ...clinic, isAdminDoctor: true }, { ...asDoctor, ...forChosen }],
  ['staff of doctors', staff, practice, { ...asStaff, ...forChosen, clinicId: undefined }],
  ['staff of a clinic', staff, clinic, { ...asStaff, ...forChosen, clinicId: 'c' }],
  [
    'staff who have chosen nobody, not even their employer',
    staff,
    { ...practice, selectedDoctors: [], selectedSingleDoctor: {} },
    { doctorId: undefined, doctorIds: [] },
  ],
])('%s', (_who, user, context, facts) => {
  expect(acting(user, context)).toMatchObject(facts);
});
