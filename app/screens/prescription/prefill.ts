import { parseTextualToPrescriptionReducer, type TextualPrescription } from './savedText';
import type { PrescriptionState } from './state';

type Own = Pick<
  PrescriptionState,
  'prescription_id' | 'vitals' | 'obstetricHistory' | 'obstetricDetails' | 'isLMPVisible'
>;

/**
 * A template or a past consultation, for `SET_PRESCRIPTION_DATA`. What was measured on this patient
 * or is known of her pregnancies stays: the copy may have been written for somebody else.
 */
export function prefilled(text: TextualPrescription, own: Own): Partial<PrescriptionState> {
  return {
    ...parseTextualToPrescriptionReducer({
      ...text,
      medications: text.medications?.filter(({ deleted_at }) => !deleted_at),
      template_selected: true,
      prescription_id: own.prescription_id,
      vitals: own.vitals,
      obstetric_history: own.obstetricHistory,
      obstetric_details: own.obstetricDetails,
    }),
    isLMPVisible: own.isLMPVisible,
    followUpDate: '',
    doctorNotes: '',
  };
}
