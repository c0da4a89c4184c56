/** What the prescription editors search: terms, instructions and the drugs of the catalogue. */

const complaints = [
  'Abdominal pain',
  'Back pain',
  'Bloating',
  'Body ache',
  'Breathlessness',
  'Burning after meals',
  'Burning on passing urine',
  'Chest pain',
  'Constipation',
  'Cough with phlegm',
  'Dizziness',
  'Dry cough',
  'Ear pain',
  'Fever',
  'Frequent urination',
  'Hair fall',
  'Headache',
  'Headache in the morning',
  'Itching',
  'Joint pain',
  'Loose motions',
  'Loss of appetite',
  'Nausea',
  'Neck pain',
  'Pain while climbing stairs',
  'Palpitations',
  'Runny nose',
  'Skin rash',
  'Sore throat',
  'Swelling of the feet',
  'Tiredness',
  'Vomiting',
  'Weight loss',
];

/** By the name of the list in the path of the search. */
const lists: Record<string, string[]> = {
  medical_terms: complaints,
  past_medical_history: [
    'Appendicectomy',
    'Asthma',
    'Chickenpox',
    'Dengue',
    'Diabetes mellitus',
    'Fracture',
    'Hypertension',
    'Hypothyroidism',
    'Jaundice',
    'Tuberculosis, treated',
  ],
  family_history: [
    'Asthma',
    'Breast cancer',
    'Diabetes mellitus',
    'Heart attack before 60',
    'Hypertension',
    'Stroke',
    'Thyroid disease',
  ],
  menstrual_terms: [
    'Heavy bleeding',
    'Irregular cycles',
    'Menopause',
    'Painful periods',
    'Regular cycles',
  ],
  lifestyle_terms: [
    'Alcohol on weekends',
    'Little exercise',
    'Mixed diet',
    'Sleeps less than 6 hours',
    'Smoker',
    'Tobacco chewing',
    'Vegetarian',
    'Walks daily',
  ],
  diagnosis_terms: [
    'Acid peptic disease',
    'Acute gastroenteritis',
    'Allergic rhinitis',
    'Bronchial asthma',
    'Dyslipidaemia',
    'Essential hypertension',
    'Hypothyroidism',
    'Iron deficiency anaemia',
    'Migraine',
    'Osteoarthritis of the knee',
    'Type 2 diabetes mellitus',
    'Upper respiratory tract infection',
    'Urinary tract infection',
    'Viral fever',
  ],
  examination_terms: [
    'Abdomen soft, not tender',
    'Chest clear on both sides',
    'Heart sounds normal',
    'Knee swollen and tender',
    'Pallor',
    'Throat congested',
    'Tonsils enlarged',
    'Wheeze on both sides',
  ],
  master_investigation_terms: [
    'Chest X-ray',
    'Complete blood count',
    'ECG',
    'Fasting blood sugar',
    'HbA1c',
    'Lipid profile',
    'Liver function test',
    'Serum creatinine',
    'Thyroid profile',
    'Ultrasound of the abdomen',
    'Urine routine',
    'Vitamin B12',
    'Vitamin D',
    'X-ray of both knees, standing',
  ],
  master_instruction_terms: [
    'Come back if the fever stays for 3 days',
    'Drink plenty of fluids',
    'Less salt',
    'No sugar and less rice',
    'Note the blood pressure twice a week',
    'Rest for 3 days',
    'Small meals',
    'Steam twice a day',
    'Walk for 30 minutes a day',
  ],
  drug_instructions: [
    'After breakfast',
    'After dinner',
    'After food',
    'At bedtime',
    'Before breakfast',
    'Before food',
    'In case of fever',
    'In case of pain',
    'On the skin',
    'With food',
  ],
};

export const isTermList = (name: string): boolean => Object.hasOwn(lists, name);

export function termsOf(name: string) {
  return (lists[name] ?? []).map((title, index) => ({
    title,
    slug: title.toLowerCase().replace(/[^a-z0-9]+/g, '_'),
    master_id: `${name}-${index + 1}`,
    capture_painscale: name === 'medical_terms' && /pain|ache/i.test(title),
  }));
}

const drugs: [name: string, packaging: string, salt: string][] = [
  ['Aceclofenac 100 mg', 'Strip of 10 tablets', 'Aceclofenac'],
  ['Ambroxol syrup', 'Bottle of 100 ml', 'Ambroxol'],
  ['Amlodipine 5 mg', 'Strip of 15 tablets', 'Amlodipine'],
  ['Amoxicillin 500 mg', 'Strip of 10 capsules', 'Amoxicillin'],
  ['Atorvastatin 10 mg', 'Strip of 15 tablets', 'Atorvastatin'],
  ['Azithromycin 500 mg', 'Strip of 5 tablets', 'Azithromycin'],
  ['Calamine lotion', 'Bottle of 100 ml', 'Calamine and zinc oxide'],
  ['Cetirizine 10 mg', 'Strip of 10 tablets', 'Cetirizine'],
  ['Domperidone 10 mg', 'Strip of 10 tablets', 'Domperidone'],
  ['Ferrous sulphate with folic acid', 'Strip of 15 tablets', 'Iron and folic acid'],
  ['Ibuprofen 400 mg', 'Strip of 15 tablets', 'Ibuprofen'],
  ['Levocetirizine 5 mg', 'Strip of 10 tablets', 'Levocetirizine'],
  ['Levothyroxine 50 mcg', 'Bottle of 100 tablets', 'Levothyroxine'],
  ['Metformin 500 mg', 'Strip of 20 tablets', 'Metformin'],
  ['Ondansetron 4 mg', 'Strip of 10 tablets', 'Ondansetron'],
  ['Oral rehydration salts', 'Sachet of 21 g', 'Glucose and salts'],
  ['Pantoprazole 40 mg', 'Strip of 15 tablets', 'Pantoprazole'],
  ['Paracetamol 250 mg syrup', 'Bottle of 60 ml', 'Paracetamol'],
  ['Paracetamol 650 mg', 'Strip of 15 tablets', 'Paracetamol'],
  ['Salbutamol inhaler', '200 puffs', 'Salbutamol'],
  ['Telmisartan 40 mg', 'Strip of 15 tablets', 'Telmisartan'],
  ['Vitamin D3 60,000 IU', 'Strip of 4 capsules', 'Cholecalciferol'],
];

export const catalogue = drugs.map(([drug_name, packaging, salt_composition], index) => ({
  _id: String(90_001 + index),
  _source: { drug_name, packaging, salt_composition },
}));

export const catalogueId = (name: string): string | null =>
  catalogue.find(({ _source }) => _source.drug_name === name)?._id ?? null;

const days = [1, 3, 5, 7, 10, 14, 30];

/** What the drug editor offers to choose from. */
export const drugChoices = {
  freq: ['1-0-0', '0-1-0', '0-0-1', '1-0-1', '1-1-1', '1-1-1-1', 'SOS', 'Custom'],
  freq_detail_rev: [
    'Once a day',
    'Twice a day',
    'Thrice a day',
    'Every alternate day',
    'Once a week',
  ].map((title) => ({ title, frequency_slug: title.toLowerCase().replace(/ /g, '_') })),
  durations_rev: [
    ...days.map((count) => ({
      title: count === 1 ? '1 Day' : `${count} Days`,
      duration_slug: count === 1 ? '1_day' : `${count}_days`,
    })),
    { title: '2 Months', duration_slug: '2_months' },
    { title: '3 Months', duration_slug: '3_months' },
  ],
  default_quantities: [0.5, 1, 1.5, 2, 5, 10],
  default_units: ['tablet', 'capsule', 'ml', 'drops', 'puffs', 'sachet'],
};
