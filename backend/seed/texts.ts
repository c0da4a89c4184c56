/** Names and phrases from which the practice is made up. All persons are invented. */

export const womensNames = [
  'Aarti',
  'Anjali',
  'Asha',
  'Bhavna',
  'Deepika',
  'Divya',
  'Fatima',
  'Gauri',
  'Geeta',
  'Harpreet',
  'Ishita',
  'Jyoti',
  'Kavita',
  'Lakshmi',
  'Madhuri',
  'Manisha',
  'Nandini',
  'Neha',
  'Pallavi',
  'Pooja',
  'Radhika',
  'Rekha',
  'Rukmini',
  'Sadia',
  'Sangeeta',
  'Shalini',
  'Shreya',
  'Smita',
  'Swati',
  'Usha',
  'Vaishali',
  'Zoya',
];

/**
 * With 32 first names here, 32 for women and 42 family names there are 1,344 possible full names
 * for each sex.
 */
export const mensNames = [
  'Aditya',
  'Ajay',
  'Amit',
  'Anil',
  'Arjun',
  'Ashok',
  'Bharat',
  'Dinesh',
  'Faisal',
  'Ganesh',
  'Gurpreet',
  'Harish',
  'Imran',
  'Joseph',
  'Karthik',
  'Kiran',
  'Mahesh',
  'Manoj',
  'Naveen',
  'Nikhil',
  'Prakash',
  'Rahul',
  'Rajesh',
  'Ravi',
  'Salman',
  'Sanjay',
  'Satish',
  'Shankar',
  'Siddharth',
  'Sunil',
  'Thomas',
  'Vijay',
];

/**
 * Keep each to a single word: the infant in sections.ts takes only the last word of the parent's
 * name, so a family name of two words would lose its first half.
 */
export const familyNames = [
  'Agarwal',
  'Ahmed',
  'Banerjee',
  'Bhat',
  'Chatterjee',
  'Chavan',
  'Das',
  'Desai',
  'Fernandes',
  'Ghosh',
  'Gill',
  'Gupta',
  'Hegde',
  'Iyengar',
  'Jadhav',
  'Jain',
  'Joshi',
  'Kapoor',
  'Khan',
  'Kulkarni',
  'Kumar',
  'Mehta',
  'Menon',
  'Mishra',
  'Mukherjee',
  'Nair',
  'Naidu',
  'Pandey',
  'Patel',
  'Patil',
  'Pillai',
  'Rao',
  'Reddy',
  'Saxena',
  'Shah',
  'Sharma',
  'Shetty',
  'Singh',
  'Thakur',
  'Varghese',
  'Verma',
  'Yadav',
];

/**
 * An address area whose parts must agree with each other. Choose an entry as a whole and then one
 * of its streets; mixing fields of two entries gives addresses that don't exist.
 */
export interface Place {
  patient_city: string;
  patient_state_name: string;
  patient_state_code: string;
  /**
   * Kept as text, like the state code, since it is an identifier and not a quantity.
   */
  patient_pincode: string;
  /**
   * Each must lie within the pincode above, and at least one is needed for a full address.
   */
  streets: string[];
}

/**
 * Pune comes twice because an entry holds one pincode, so the city alone doesn't identify an
 * entry. An even choice among the four lands in Pune half the time.
 */
export const places: Place[] = [
  {
    patient_city: 'Pune',
    patient_state_name: 'Maharashtra',
    patient_state_code: '27',
    patient_pincode: '411038',
    streets: ['Karve Road, Kothrud', 'Paud Road, Kothrud', 'Mayur Colony, Kothrud'],
  },
  {
    patient_city: 'Pune',
    patient_state_name: 'Maharashtra',
    patient_state_code: '27',
    patient_pincode: '411045',
    streets: ['Baner Road, Baner', 'Balewadi High Street, Baner'],
  },
  {
    patient_city: 'Mumbai',
    patient_state_name: 'Maharashtra',
    patient_state_code: '27',
    patient_pincode: '400058',
    streets: ['J P Road, Andheri West', 'Lokhandwala Complex, Andheri West'],
  },
  {
    patient_city: 'Bengaluru',
    patient_state_name: 'Karnataka',
    patient_state_code: '29',
    patient_pincode: '560038',
    streets: ['100 Feet Road, Indiranagar', 'CMH Road, Indiranagar'],
  },
];

/**
 * Patients' own words, with no link to the illnesses below; a purpose doesn't tell which diagnosis
 * goes with it.
 */
export const purposes = [
  'Fever and body ache for three days',
  'Follow-up of blood pressure',
  'Dry cough at night',
  'Pain in the right knee while climbing stairs',
  'Burning in the stomach after meals',
  'Headache and dizziness',
  'Sugar control, reports to be shown',
  'Skin rash on both arms',
  'Lower back pain since last week',
  'Routine health check',
  'Cold, sneezing and watery eyes',
  'Tiredness and loss of appetite',
];

/**
 * One consistent case from complaint to advice. Taking all parts from the same entry keeps drugs
 * and diagnosis in agreement, which the template seeds rely on.
 */
export interface Illness {
  complaints: string[];
  /**
   * Also names templates: unchanged for a full prescription, in lower case for single sections.
   */
  diagnosis: string;
  /**
   * Read by position, and handed to prescribed as a whole, so the order of the five matters. The
   * frequency counts doses for morning, noon and night: '1-0-1' for 30 days means 60 tablets of
   * Metformin.
   */
  drugs: [name: string, dose: string, frequency: string, days: number, instruction: string][];
  /**
   * May be empty. The prescription template then has an empty list, while the sectional templates
   * leave the section out.
   */
  investigations: string[];
  /**
   * The prescription templates put it into the description of the suggested investigations.
   */
  advice: string;
}

/**
 * Order counts: the first four become templates, with ids and dates taken from their position. Add
 * new illnesses at the end to leave those as they are. The fourth has no investigations, so that
 * case occurs among the templates too.
 */
export const illnesses: Illness[] = [
  {
    complaints: ['Fever', 'Body ache'],
    diagnosis: 'Viral fever',
    drugs: [['Paracetamol 650 mg', '1 tablet', '1-1-1', 3, 'After food']],
    investigations: ['Complete blood count'],
    advice: 'Rest and drink plenty of fluids. Come back if the fever stays above 101 F for 3 days.',
  },
  {
    complaints: ['Headache in the morning'],
    diagnosis: 'Essential hypertension',
    drugs: [
      ['Telmisartan 40 mg', '1 tablet', '1-0-0', 30, 'After breakfast'],
      ['Amlodipine 5 mg', '1 tablet', '0-0-1', 30, 'After dinner'],
    ],
    investigations: ['Serum creatinine', 'Lipid profile'],
    advice: 'Less salt, 30 minutes of walking a day. Note the blood pressure twice a week.',
  },
  {
    complaints: ['Frequent urination', 'Tiredness'],
    diagnosis: 'Type 2 diabetes mellitus',
    drugs: [['Metformin 500 mg', '1 tablet', '1-0-1', 30, 'With food']],
    investigations: ['HbA1c', 'Fasting blood sugar'],
    advice: 'No sugar and less rice. Check the feet every evening.',
  },
  {
    complaints: ['Burning after meals', 'Bloating'],
    diagnosis: 'Acid peptic disease',
    drugs: [['Pantoprazole 40 mg', '1 tablet', '1-0-0', 14, 'Before breakfast']],
    investigations: [],
    advice: 'Small meals, no tea on an empty stomach, dinner two hours before sleep.',
  },
  {
    complaints: ['Dry cough', 'Sore throat'],
    diagnosis: 'Upper respiratory tract infection',
    drugs: [
      ['Levocetirizine 5 mg', '1 tablet', '0-0-1', 5, 'At bedtime'],
      ['Ambroxol syrup', '10 ml', '1-1-1', 5, 'After food'],
    ],
    investigations: [],
    advice: 'Warm water, steam twice a day.',
  },
  {
    complaints: ['Pain while climbing stairs'],
    diagnosis: 'Osteoarthritis of the knee',
    drugs: [['Aceclofenac 100 mg', '1 tablet', '1-0-1', 7, 'After food']],
    investigations: ['X-ray of both knees, standing'],
    advice: 'Exercises for the thigh muscles every day, no squatting.',
  },
];

/**
 * The ending is part of the title, as in the insurance card that today.ts attaches to a call.
 */
export const reports = [
  'Blood report.pdf',
  'Lipid profile.pdf',
  'Chest X-ray report.pdf',
  'Old prescription.pdf',
  'Discharge summary.pdf',
  'Thyroid report.pdf',
];

export const comments = [
  'Explained everything patiently.',
  'Short waiting time, friendly staff.',
  'Very helpful, thank you doctor.',
  'Had to wait for half an hour.',
  '',
];
