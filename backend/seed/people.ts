/*
 * Adds receptionists and pharmacists, then creates a login for them and for the doctors and
 * patients already in the records. Doctors and patients must therefore be seeded first, or they
 * get no login. Selected people share the one given password; the others have a login whose
 * password is null.
 */
import { hashed } from '../people/signIn';
import { type LoginRole, loginId, type Staff } from '../records';
import { LARGE_CLINIC_ID } from './largeClinic';
import type { World } from './world';

/** What a receptionist without the usual rights may not do. */
const fewRights = {
  cancel_upcoming_appointment_allow: true,
  reschedule_upcoming_appointment_allow: true,
  view_details_of_patients_allow: true,
  view_offline_patients_allow: true,
  view_transaction_allow: false,
  help_and_support_screen_allow: true,
  upload_manual_prescriptions_allow: true,
};

const staff: (Pick<Staff, 'id' | 'first_name' | 'last_name' | 'phone_no'> & Partial<Staff>)[] = [
  {
    id: '5001',
    first_name: 'Asha',
    last_name: 'Pawar',
    phone_no: '+919876500011',
    doctor_ids: ['2001', '2002'],
    clinic_ids: ['610001'],
  },
  {
    id: '5002',
    first_name: 'Suresh',
    last_name: 'Yadav',
    phone_no: '+919876500012',
    clinic_ids: ['610001'],
  },
  {
    id: '5003',
    first_name: 'Priya',
    last_name: 'Menon',
    phone_no: '+919876500013',
    doctor_ids: ['2004'],
    permission: fewRights,
  },
  {
    id: '5004',
    first_name: 'Nikhil',
    last_name: 'Joshi',
    phone_no: '+919876500014',
    clinic_ids: [LARGE_CLINIC_ID],
  },
];

/** Front desks and pharmacists, and who can sign in with a password. */
export function addPeople(world: World, password: string): void {
  const { records, today } = world;
  for (const person of staff) {
    // Defaults come first so that a person's own facts replace them; the third receptionist's
    // reduced rights take the place of the empty permission. The creation date is 1 June of the
    // year before today's.
    records.staff.add({
      prefix_name: '',
      middle_name: '',
      created_at: `${Number(today.slice(0, 4)) - 1}-06-01 11:00:00`,
      doctor_ids: [],
      clinic_ids: [],
      permission: {},
      ...person,
    });
  }
  const pharmacists = [
    { id: '6001', first_name: 'Ramesh', last_name: 'Gupta', phone_no: '+919876500021' },
    { id: '6002', first_name: 'Farida', last_name: 'Shaikh', phone_no: '+919876500022' },
  ];
  for (const person of pharmacists) {
    const pharmacy_name = `${person.last_name} Medicals`;
    records.pharmacists.add({ prefix_name: '', middle_name: '', pharmacy_name, ...person });
  }

  const addLogin = (role: LoginRole, phone: string, user_id: string, hasPassword: boolean) =>
    records.logins.add({
      id: loginId(role, phone),
      user_id,
      password: hasPassword ? hashed(password) : null,
    });
  // Accounts of another type, such as the laboratory, get no login at all. Among the doctors, 2003
  // and 3001 have a password, while 2004 and 3002 have a login without one.
  for (const { id, phone_no, account_type } of records.doctors.all()) {
    const isKnown = Number(id) < 2010 || id === '3001';
    if (account_type === 0) addLogin('doctor', phone_no, id, isKnown && id !== '2004');
  }
  for (const { id, phone_no } of records.staff.all())
    addLogin('staff', phone_no, id, id !== '5004');
  for (const { id, phone_no } of records.pharmacists.all()) {
    addLogin('pharmacist', phone_no, id, id === '6001');
  }
  // The login belongs to the patient record, not the account, so a family signs in with one phone
  // number.
  for (const { id, phone_no } of records.patients.all()) {
    addLogin('patient', phone_no, id, id === '4001' || id === '4002');
  }
}
