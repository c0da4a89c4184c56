import { CONSULTATION_TYPE } from '@/core/constants';
import type { Need } from '@/core/requests/load';
import type { OlderTextual } from '@/screens/prescription-older/saved';
import { afterOlderSaves } from '@/screens/prescription-older/saving';
import { getPrescriptionRev2 } from '@/services/prescriptionOutput';
import type { ReplyWith } from '@/services/request';
import type { StoredErx } from './types';

export const NO_PRESCRIPTION = 511;

/** What was written at an appointment; nothing where it was prescribed on paper. */
export type TextReply = ReplyWith<{ prescription_data: { textual?: StoredText } }>;

/** A stored prescription in the older editor's form, with what a share has to hand back. */
export interface StoredText extends OlderTextual {
  consultation_type?: string | number;
  growth_charts_s3_path?: object;
  growth_charts_s3_path_raw?: object;
  growth_charts_settings?: object;
}

/** The appointment has been prescribed for, but not in writing. */
export const holdsOnlyPapers = ({ prescription_data }: TextReply): boolean =>
  Boolean(prescription_data) && !prescription_data.textual;

/** Going on without it would save a blank prescription over the stored one. */
export function textualOf(reply: TextReply): StoredText {
  const textual = reply.prescription_data?.textual;
  if (!textual) throw new Error('The reply holds no prescription');
  return textual;
}

/** The written prescription of a file, once all its saves have ended. */
export async function storedText(need: Need, item: StoredErx): Promise<StoredText> {
  const { appointment_id = '', prescription_id } = item;
  const read = () => getPrescriptionRev2({ appointment_id, prescription_id });
  return textualOf(await need(() => afterOlderSaves(appointment_id, read)));
}

/** Those are written in the older editor, and have no preview. */
export const isOfCall = ({ consultation_type }: StoredText): boolean =>
  Number(consultation_type) <= CONSULTATION_TYPE.INSTANT;
