import { parseAgeToYearNumber } from '@/core/time/ages';
import { parseGrowthChartVitals } from '../growthVitals';
import { parseTextualToPrescriptionReducer, type TextualPrescription } from '../savedText';
import type { PrescriptionState } from '../state';
import { type ErxPatientDetails, isFemale, type RxAppointment, type RxFileItem } from '../types';
import { getDefaultVitals } from '../vitals';
import { parseVitalsResponse, type VitalsRow } from '../vitalsWire';

/** What the backend has said of a saved prescription. */
interface Loaded {
  text: TextualPrescription;
  vitalsRow?: VitalsRow;
  documents: Record<string, any>[];
  /** Absent when the backend did not give them. */
  patient?: ErxPatientDetails;
  doctor_specialization?: string;
}

/** The practice's own files; those of the patient are shown elsewhere. */
export function practiceFiles(documents: Record<string, any>[]): RxFileItem[] {
  return documents
    .filter(({ uploaded_by }) => String(uploaded_by ?? '').toLowerCase() !== 'patient')
    .map((document) => {
      const title = String(document.document_title || document.document_path || '');
      const name = title.includes('.') ? title.slice(0, title.indexOf('.')) : '';
      return {
        ...document,
        extension: title.slice(title.lastIndexOf('.') + 1).toLowerCase(),
        name: name.slice(name.lastIndexOf('/') + 1),
        isValidFile: true,
      };
    });
}

function ageOf(text: TextualPrescription, { patient_dob, patient_age }: RxAppointment, now: Date) {
  const birth = text.patient_dob || patient_dob;
  return text.patient_age || parseAgeToYearNumber(birth, true, now) || patient_age || '';
}

/**
 * The whole prescription at once, so that nothing can be edited that isn't loaded. The follow-up date
 * comes from elsewhere too, perhaps before this.
 */
export function loadedPrescription(
  { text, vitalsRow, documents, patient, doctor_specialization }: Loaded,
  { appointment, followUpDate }: Pick<PrescriptionState, 'appointment' | 'followUpDate'>,
  now = new Date(),
): Partial<PrescriptionState> {
  const vitals = getDefaultVitals();
  return {
    ...parseTextualToPrescriptionReducer(text, now),
    followUpDate: text.follow_up_date || followUpDate,
    ...(patient && { isLMPVisible: isFemale(patient.patient_gender) }),
    appointment: {
      ...appointment,
      patient_age: ageOf(text, appointment, now),
      ...(patient && { erxPatientDetailsResp: patient }),
      doctor_specialization,
    },
    vitals: vitalsRow ? parseVitalsResponse(vitals, vitalsRow) : vitals,
    growthChartVitals: parseGrowthChartVitals(vitalsRow),
    uploadedFiles: practiceFiles(documents),
    vaccineChartNotes: undefined,
  };
}
