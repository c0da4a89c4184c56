import { codeFor } from './people/signIn';
import { type Login, type LoginRole, loginId, type Records } from './records';
import { PASSWORD } from './seed';

export interface SignInRow {
  who: string;
  role: LoginRole;
  phone: string;
  hasPassword: boolean;
  /** The first code that this number is sent; later ones are printed as they go out. */
  firstCode: string;
}

const known: [role: LoginRole, phone: string, who: string][] = [
  [
    'doctor',
    '9876500001',
    'Dr. Ananya Iyer: own practice, runs Sanjeevani Clinic, consults at Lotus',
  ],
  ['doctor', '9876500002', 'Dr. Rohan Deshpande: a very busy day'],
  ['doctor', '9876500004', 'Dr. Sandeep Banerjee: own practice only, no password yet'],
  ['doctor', '9876500006', 'Dr. Kavya Reddy: onboarding unfinished'],
  [
    'doctor',
    '9876510000',
    'Dr. Farhan Sheikh: choose the clinic "Aarogya City Hospital", 300 accounts',
  ],
  ['staff', '9876500011', 'Asha Pawar: serves two doctors and Sanjeevani Clinic'],
  ['staff', '9876500012', 'Suresh Yadav: Sanjeevani Clinic only'],
  ['staff', '9876500013', 'Priya Menon: one doctor, no clinic, few rights'],
  ['staff', '9876500014', 'Nikhil Joshi: Aarogya City Hospital, no password yet'],
  ['patient', '9845023817', 'Sunita Kulkarni, with two family members'],
  ['patient', '9845011246', 'Mohammed Arif Khan'],
  ['pharmacist', '9876500021', 'Ramesh Gupta'],
  ['pharmacist', '9876500022', 'Farida Shaikh: no password yet'],
  ['receiver', '9876500031', 'Rukmini Kulkarni, guest of a consultation'],
];

export function signInTable(records: Records): SignInRow[] {
  return known.map(([role, phone, who]) => {
    const id = loginId(role, `+91${phone}`);
    const login: Login | undefined = records.logins.get(id);
    return { who, role, phone, hasPassword: !!login?.password, firstCode: codeFor(id, 0) };
  });
}

/** For whoever starts the backend to look at the application. */
export function printSignIns(records: Records): void {
  const rows = signInTable(records).map(({ role, phone, hasPassword, firstCode, who }) =>
    [
      role.padEnd(10),
      phone,
      hasPassword ? PASSWORD.padEnd(10) : '-'.padEnd(10),
      firstCode,
      who,
    ].join('  '),
  );
  console.log(
    [
      ['As'.padEnd(10), 'Number'.padEnd(10), 'Password'.padEnd(10), 'Code  ', 'Who'].join('  '),
      ...rows,
      '',
      'The code is the first one sent to that number; each serves once, later ones are printed here.',
      'Pharmacists can sign in to a build that was made with EXPO_PUBLIC_ENVIRONMENT=QA.',
    ].join('\n'),
  );
}

const firstSteps = [
  [
    'Doctor:  "Doctor Login", 9876500001',
    '"Checked In": "Start Con." on Sunita Kulkarni, whose card is the first.',
    '"In Progress": on her card "More Options", "Create Rx", then the round pen. After its six steps come',
    '"Preview", "Generate Prescription" and "Approve & Share".',
    'Once you press "End Con.", she finds what you shared under "PREVIOUS CHECKUPS" in her menu.',
  ],
  [
    'Desk:    "Doctor Login" too, 9876500012',
    '"Doctor Accounts": "Book In-Clinic" with Dr. Ananya Iyer, and the slot marked "W", for a walk-in.',
    '"Confirmed": on the new card "More Options", "Raise Invoice". Paid, it stands under "Checked In".',
  ],
  [
    'Patient: "Patient Login", 9845023817',
    '"Join with Video". The doctor chooses "Tele Consultation" in place of "In-Clinic Consultation",',
    'then "Confirmed": "Join Call" on Prakash Kulkarni, whom the call is for.',
  ],
];

/** The lines to act on, for whoever has never seen the application. */
export function firstStep(records: Records, url: string): string {
  const call = records.appointments.find(({ receiver }) => receiver !== null);
  return [
    ...firstSteps.flatMap(([login, ...toTry]) => [
      login,
      ...toTry.map((line) => `         ${line}`),
    ]),
    'All appointments are in India’s time. If midnight passes there within an hour, Sunita’s card is under',
    '"Confirmed", and "Mark Check In" comes first. On any other new day, start the practice anew.',
    `The guest follows ${url}/receiver/video?appointment_id=${call?.id}`,
    'A browser keeps one login: for two at once, use a private window or another browser.',
    '',
    `Open ${url} and log in with one of these numbers and the password ${PASSWORD}`,
  ].join('\n');
}
