import { parseAgeToYearNumber } from '@/core/time/ages';
import { type ListedDocument, practiceFiles } from '../files';
import { parseGrowthChartVitals } from '../growthVitals';
import { parseTextualToPrescriptionReducer, type TextualPrescription } from '../savedText';
import type { PrescriptionState } from '../state';
import { type ErxPatientDetails, isFemale, type RxAppointment } from '../types';
import { getDefaultVitals } from '../vitals';
import { parseVitalsResponse, type VitalsRow } from '../vitalsWire';

/** What the backend has said of a saved prescription. */
interface Loaded {
  text: TextualPrescription;
  /** Null when it could not be read. */
  vitalsRow?: VitalsRow | null;
  documents: ListedDocument[];
  /** Absent when the backend did not give them. */
  patient?: ErxPatientDetails;
  doctor_specialization?: string;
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
    areVitalsUnknown: vitalsRow === null,
    growthChartVitals: parseGrowthChartVitals(vitalsRow ?? {}),
    uploadedFiles: practiceFiles(documents),
    vaccineChartNotes: undefined,
  };
}
