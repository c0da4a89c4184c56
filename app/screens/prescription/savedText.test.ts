import {
  prefilledState,
  templateContent,
  visitContent,
} from '@/screens/prescription-older/editor/prefill/copying';
import { initialOlderPrescription } from '@/screens/prescription-older/state';
import { prefilled } from './prefill';
import { initialPrescription } from './state';

const ALLERGY = 'Penicillin allergy';
const inCall = {
  ...initialOlderPrescription,
  patient_info: { ...initialOlderPrescription.patient_info, history: ALLERGY },
};
const atClinic = { ...initialPrescription, pastMedicalHistory: [{ title: ALLERGY }] };

test.each([
  ['a call', { relevance_history: 'No known allergies\nAsthma\n\nFamily History: Diabetes' }],
  [
    'the clinic',
    {
      relevance_history: '',
      past_medical_history: [{ title: 'Penicillin Allergy' }, { title: 'Asthma' }],
      family_history: [{ title: 'Diabetes' }],
    },
  ],
])('a written allergy stays, and an earlier visit of %s adds to it once', (_, earlier) => {
  const call = prefilledState(prefilledState(inCall, visitContent(earlier)), visitContent(earlier));
  expect(call.patient_info.history).toBe(`${ALLERGY}\nAsthma\nFamily History: Diabetes`);

  const visit = { ...atClinic, ...prefilled(earlier, atClinic, 'own visit') };
  expect({ ...visit, ...prefilled(earlier, visit, 'own visit') }).toMatchObject({
    pastMedicalHistory: [{ title: ALLERGY }, { title: 'Asthma' }],
    familyHistory: [{ title: 'Diabetes' }],
  });
});

const ofClinic = {
  medications: [{ drug: 'Warfarin', deleted_at: '2026-03-18 11:00:00' }, { drug: 'Dolo' }],
  past_medical_history: [{ title: 'Asthma' }],
  doctor_diagnosis: [{ title: 'Gastritis', description: 'mild' }],
  examinations: [{ title: 'Abdomen', description: 'soft' }],
  suggested_investigations_extended: [{ title: 'Ultrasound' }],
  suggested_investigations_description: [{ title: 'Come back at once with fever' }],
  custom_sections: [
    {
      custom_title: 'Diet',
      fields: [
        { field_title: 'Morning', value: [{ title: 'Oats' }, { title: 'Milk' }] },
        { field_title: 'Evening', value: [] },
      ],
    },
  ],
};

test.each([
  ['a template', templateContent(ofClinic, true), ALLERGY],
  ['a past consultation', visitContent(ofClinic), `${ALLERGY}\nAsthma`],
])(
  '%s of the clinic loses no advice in a call, and brings back no stopped drug',
  (_, content, history) => {
    expect(prefilledState(inCall, content)).toMatchObject({
      patient_info: { history, diagnosis: [{ value: 'Gastritis: mild' }, { value: '' }] },
      lab_results: [{ test: '' }],
      medication: [{ drug: 'Dolo' }, { drug: '' }, { drug: '' }],
      suggestion: 'Ultrasound\nCome back at once with fever\nDiet, Morning: Oats, Milk',
    });
  },
);

test("a template of a call loses no order at the clinic, and leaves the patient's past alone", () => {
  const lab_results = [{ test: 'Blood count', instruction: 'If the fever lasts' }];
  expect(prefilled({ relevance_history: 'Asthma', lab_results }, atClinic)).toMatchObject({
    pastMedicalHistory: [{ title: ALLERGY }],
    suggestedInvestigations: [{ title: 'Blood count: If the fever lasts' }],
  });
});
