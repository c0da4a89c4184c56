/*
 * Lists visits to the patient list, message and group screens. Two helpers read the practice: one
 * finds an appointment of a single patient account, the other turns a care group's ids into
 * members with name, number and initials. The group screens use the same members under different
 * field names.
 */
import { initialsOf } from '../../../app/screens/my-patients/contacts/contacts';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

const doctorId = '2001';

function ofSunita({ practice }: Backend) {
  // `!each.clinic_id` keeps to visits without a clinic, whether the field is empty or null. The
  // account must have one with this doctor, or the next line throws.
  const visit = practice.records.appointments.find(
    (each) => each.patient_account_id === '40011' && each.doctor_id === doctorId && !each.clinic_id,
  )!;
  return { patient_account_id: visit.patient_account_id, patient_appointment_id: visit.id };
}

function membersOf({ practice: { records } }: Backend) {
  return records.careGroups.get('group-1')!.patient_ids.map((patient_id) => {
    // An account id here is the patient id with a 1 appended: patient 4001 has account 40011. A
    // member without such an account would make this line throw.
    const { patient_name } = records.patientAccounts.get(`${patient_id}1`)!;
    // The number is kept on the patient, the name on the account, so both records are needed.
    const patient_number = records.patients.get(patient_id)!.phone_no;
    return { patient_id, patient_name, patient_number, initials: initialsOf(patient_name) };
  });
}

export const patientsVisits: Visit[] = [
  ...(['doctor', 'doctorStaff'] as const).flatMap((person): Visit[] => [
    { person, route: 'MyPatientsScreen' },
    { person, route: 'MessageScreen' },
    { person, route: 'GroupScreen' },
  ]),
  { person: 'clinicStaff', route: 'MyPatientsScreen' },
  { person: 'doctor', route: 'AddPatientsScreen' },
  {
    person: 'doctor',
    route: 'MyPatientsDetailScreen',
    params: (backend) => ({ patient: ofSunita(backend), doctorId }),
  },
  {
    person: 'staff',
    route: 'MyPatientsDetailScreen',
    // The same two ids lie at the top level here, where the doctor's visit above nests them under
    // `patient`.
    params: (backend) => ({ ...ofSunita(backend), doctorId, isSkip: true }),
  },
  {
    person: 'doctor',
    route: 'SentMessageDescription',
    params: {
      msg_reciever: 'Sunita Kulkarni, Mohammed Arif Khan',
      created_at: '16/03/2026',
      title: 'Clinic Closed',
      message: 'Dear patient, the clinic is closed tomorrow.',
    },
  },
  {
    person: 'doctor',
    route: 'CreateGroupScreen',
    params: (backend) => {
      const patients = membersOf(backend);
      // The ids are drawn from the same members, so both lists have the same length and order.
      return { patients, patientIds: patients.map((each) => each.patient_id), docId: doctorId };
    },
  },
  {
    person: 'doctor',
    route: 'GroupDetailsScreen',
    // Renames two fields for this screen: `patient_name` becomes `full_name` and `patient_number`
    // becomes `phone_no`. The rest, `patient_id` and `initials`, passes through `member`
    // unchanged.
    params: (backend) => ({
      docId: doctorId,
      group: {
        group_id: 'group-1',
        group_name: 'Diabetes Care',
        status: 1,
        patient_info: membersOf(backend).map(({ patient_name, patient_number, ...member }) => ({
          ...member,
          full_name: patient_name,
          phone_no: patient_number,
        })),
      },
    }),
  },
];
