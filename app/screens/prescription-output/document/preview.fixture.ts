import type { DocumentOptions, ErxPreviewData, PrintedDrug } from './types';

export const plainOptions: DocumentOptions = {
  isMyClinic: true,
  customMarginsEnabled: false,
  enableCustomHeader: false,
  isPrintedByBackend: false,
  isSample: false,
};

const names = ['Amoxicillin', 'Paracetamol', 'Pantoprazole', 'Levocetirizine', 'Metformin'];

export const drugs = (count: number): PrintedDrug[] =>
  Array.from({ length: count }, (_, index) => ({
    drug_name: `${names[index % names.length]} ${(index + 1) * 10} mg`,
    salt_composition: names[index % names.length],
    quantity: 1,
    unit: 'tablet',
    frequency_extended: { title: '1-0-1', details: 'Twice a day', slug: 'twice_a_day' },
    duration: '5 Days',
    duration_slug: '5_days',
    instruction: 'After food',
    instruction_slug: 'after_food',
  }));

/** A prescription that has something in every section. */
export const fullRecord: ErxPreviewData = {
  prefix_name: 'Dr.',
  first_name: 'Meera',
  last_name: 'Nair',
  degree: 'MBBS, MS',
  medical_reg_no: 'MMC 2009/41822',
  doctor_profile_details: { doctor_registered_mobile_number: '+919876500003' },
  doctor_hospital_details: [
    { hospital_name: 'Lotus Centre', hospital_contact_number: '2024551200' },
  ],
  patient_name: "Anita D'Souza",
  patient_phone_no: '+919845023817',
  patient_age: '29 years 3 months 0 days',
  patient_gender: 'Female',
  formatted_uhid: 'LMC004512',
  appointment_date: '2024-03-05',
  relation: 'W/o ',
  parent_guardian_name: 'Peter',
  follow_up_date: '2024-03-19',
  vitals: [
    { key: 'Bp Diastolic', value: 80, unit: 'mmHg' },
    { key: 'Temperature', value: 98.6, unit: 'F' },
    { key: 'Bp Systolic', value: 120, unit: 'mmHg' },
  ],
  chief_complaints: [{ title: 'Fever' }, { title: 'Sore throat' }],
  past_medical_history: [{ title: 'Asthma' }],
  family_history: [{ title: 'Diabetes' }, { title: 'High blood pressure' }],
  medical_history: ['Asthma'],
  suggested_investigations_extended: [{ title: 'Complete blood count' }],
  suggested_investigations_description: [{ title: 'Less salt', slug: 'less_salt' }],
  obstetric_history: { gravidity: '2', parity: '0', living: 0, obstetric_note: 'none' },
  obstetric_details: {
    note: 'well',
    edd_date: '08 Oct, 2024',
    lmp_date: '02 Jan, 2024',
    ega_weeks: 9,
    cycle_length: 28,
  },
  drug_info: drugs(3),
  vaccine_chart: [
    { name: 'Influenza', vaccine_brand_name: 'Fluvac', vaccinated_date: '2024-03-05', weight: 58 },
  ],
  vaccination_notes: 'Left arm\nNo reaction',
  doctor_diagnosis: [{ title: 'Acute tonsillitis', description: 'Both sides, no abscess' }],
  examinations: [{ title: 'Throat congested', description: '' }],
  custom_sections: [
    { custom_title: 'Diet', fields: [{ field_title: 'Avoid', value: [{ title: 'cold drinks' }] }] },
  ],
};
