import { awaitingName } from './drugList';
import { parseTextualToPrescriptionReducer, type TextualPrescription } from './savedText';
import type { PrescriptionState } from './state';

/**
 * A template or a past consultation, for `SET_PRESCRIPTION_DATA`. What was measured at this visit stays.
 * So does what was written of the patient's past, unless the copy is of a visit of their own: a template
 * has none of it, or somebody else's.
 */
export function prefilled(
  text: TextualPrescription,
  own: PrescriptionState,
  source: 'template' | 'own visit' = 'template',
): Partial<PrescriptionState> {
  const past = {
    pastMedicalHistory: own.pastMedicalHistory,
    familyHistory: own.familyHistory,
    menstrualHistory: own.menstrualHistory,
    lifestyleHistory: own.lifestyleHistory,
    obstetricHistory: own.obstetricHistory,
  };
  return {
    ...parseTextualToPrescriptionReducer({
      ...text,
      medications: text.medications?.filter(({ deleted_at }) => !deleted_at),
      template_selected: true,
      prescription_id: own.prescription_id,
      vitals: own.vitals,
      obstetric_details: own.obstetricDetails,
    }),
    ...(source === 'template' && past),
    isLMPVisible: own.isLMPVisible,
    followUpDate: '',
    doctorNotes: '',
  };
}

/** Whether a template would take the place of anything. */
export function isWritten(open: PrescriptionState): boolean {
  const findings = [...open.diagnosis, ...open.reportsExamination];
  const lists = [
    open.chiefComplaints,
    findings.filter(({ title, description }) => title || description),
    open.medication.filter(({ drug_name, deleted_at }) => drug_name && !deleted_at),
    awaitingName(open),
    open.suggestedInvestigations,
    open.instructionsAndNotes,
    open.customSection,
  ];
  return lists.some((list) => list.length > 0) || !!(open.doctorNotes || open.followUpDate);
}
