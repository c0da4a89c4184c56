import type { PrescriptionState } from '../state';

/** What a save may say beside the prescription as it stands. */
export type UpdateOverrides = Partial<PrescriptionState> & {
  prescription_status?: string;
  is_shared?: boolean;
};

const isFilled = ({ title, description }: { title?: string; description?: string }) =>
  !!title || !!description;

/** The body that saves a whole prescription. Its vitals are read just before. */
export function parseUpdatePrescriptionPayload(
  state: PrescriptionState,
  user_id: string | undefined,
  overrides: UpdateOverrides = {},
) {
  const source = { ...state, ...overrides };
  return {
    appointment_id: source.appointment_id,
    user_type: 'doctor',
    user_id,
    includeInErx: {},
    hidePastVitals: {},
    prescription_id: source.prescription_id,
    doctor_diagnosis: source.diagnosis.filter(isFilled),
    examinations: source.reportsExamination.filter(isFilled),
    medication: source.medication
      .filter((drug) => drug.drug_name || drug.doctor_drug_id)
      .map(({ rowKey: _, ...drug }) => drug),
    suggested_investigations_extended: source.suggestedInvestigations,
    suggested_investigations_description: source.instructionsAndNotes,
    doctor_notes: source.doctorNotes,
    chief_complaints: source.chiefComplaints,
    past_medical_history: source.pastMedicalHistory,
    menstrual_history: state.isLMPVisible ? source.menstrualHistory : [],
    lifestyle_history: source.lifestyleHistory,
    family_history: source.familyHistory,
    obstetric_history: source.obstetricHistory,
    obstetric_details: source.obstetricDetails,
    vaccine_notes: source.vaccineChartNotes,
    prescription_status: source.prescription_status,
    share_prescription: source.is_shared,
    custom_sections: source.customSection,
  };
}
