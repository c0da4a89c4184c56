import type { Doctor } from '../records';
import { specializations } from './specializations';

export type DoctorFacts = Pick<
  Doctor,
  'id' | 'first_name' | 'last_name' | 'phone_no' | 'specialization'
> &
  Partial<Doctor>;

/** A doctor of whom only so much is known. */
export function newDoctor(facts: DoctorFacts): Doctor {
  const { id, first_name, last_name, specialization } = facts;
  return {
    account_type: 0,
    prefix_name: 'Dr',
    middle_name: '',
    alternate_phone_no: '',
    email: '',
    degree: '',
    specialization_id: specializations.find(([name]) => name === specialization)?.[1] ?? '',
    medical_reg_no: '',
    about: '',
    description: '',
    joining_date: '',
    profile_picture_url: '',
    short_url_slug: `dr-${first_name}-${last_name}-${id}`.toLowerCase().replace(/[^a-z0-9]+/g, '-'),
    bank: { account_name: '', account_number: '', ifsc_code: '' },
    practice: { clinic_name: 'My Clinic', clinic_address: '' },
    is_partial: false,
    onboard_application_id: '',
    rooms: {},
    ...facts,
  };
}
