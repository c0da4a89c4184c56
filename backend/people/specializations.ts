/** The ids are those of the medical-updates and education services too. */
export const specializations = [
  ['General Physician', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a01'],
  ['Cardiologist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a02'],
  ['Gynecologist / Obstetrician', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a03'],
  ['Orthopaedic Surgeon', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a04'],
  ['Paediatrician', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a05'],
  ['Dermatologist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a06'],
  ['ENT Specialist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a07'],
  ['Dentist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a08'],
  ['Ophthalmologist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a09'],
  ['Psychiatrist', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a10'],
  ['Pathology', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a11'],
  ['Radiology', 'a3f0c6d2-5f1b-4c62-9a39-0d5f6d1f7a12'],
] as const;
