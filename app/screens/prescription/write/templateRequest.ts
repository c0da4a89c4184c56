import { parseDrugReducerToResp, REMOVED } from '../drugRows';
import { parseUpdatePrescriptionPayload } from '../jobs/updatePayload';
import type { PrescriptionState } from '../state';

interface Saver {
  doctor_id: string | undefined;
  /** null in the own practice. */
  clinic_id: string | null;
  force_override: boolean;
}

export function templateRequest(state: PrescriptionState, saver: Saver) {
  const body = parseUpdatePrescriptionPayload(state, saver.doctor_id);
  const medications = state.medication
    .filter((row) => row.drug_name || row.doctor_drug_id)
    .map((row) => {
      const wire = parseDrugReducerToResp(row);
      const isBlank = wire.id && !wire.drug.trim();
      return {
        ...wire,
        appointment_prescription_id: state.prescription_id,
        deleted_at: wire.deleted_at || (isBlank ? REMOVED : null),
      };
    });
  return {
    chief_complaints: state.chiefComplaints,
    obstetric_history: state.obstetricHistory,
    doctor_diagnosis: body.doctor_diagnosis,
    examinations: body.examinations,
    suggested_investigations_description: state.instructionsAndNotes,
    suggested_investigations_extended: state.suggestedInvestigations,
    custom_sections: state.customSection,
    medications,
    template_name: state.templateName.trim(),
    force_override: saver.force_override,
    prescription_id: state.prescription_id,
    doctor_id: saver.doctor_id,
    clinic_id: saver.clinic_id,
  };
}

export type RxTemplateSaveRequest = ReturnType<typeof templateRequest>;
