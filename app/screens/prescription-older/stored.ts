import { CONSULTATION_TYPE } from '@/core/constants';
import type { Need } from '@/core/requests/load';
import { getPrescriptionRev2 } from '@/services/prescriptionOutput';
import type { ReplyWith } from '@/services/request';
import type { OlderTextual } from './saved';
import { afterOlderSaves } from './saving';

export interface StoredErx {
  appointment_id?: string | number;
  prescription_id?: string;
}

/** What was written at an appointment; nothing where it was prescribed on paper. */
export type TextReply = ReplyWith<{ prescription_data: { textual?: StoredText } }>;

/** A stored prescription in this editor's form, with what a share has to hand back. */
export interface StoredText extends OlderTextual {
  consultation_type?: string | number;
  growth_charts_s3_path?: object;
  growth_charts_s3_path_raw?: object;
  growth_charts_settings?: object;
}

/** Going on without it would save a blank prescription over the stored one. */
export function textualOf(reply: TextReply): StoredText {
  const textual = reply.prescription_data?.textual;
  if (!textual) throw new Error('The reply holds no prescription');
  return textual;
}

/** A written prescription, once all its saves have ended. */
export async function storedText(
  need: Need,
  { appointment_id = '', prescription_id }: StoredErx,
): Promise<StoredText> {
  const read = () => getPrescriptionRev2({ appointment_id, prescription_id });
  return textualOf(await need(() => afterOlderSaves(appointment_id, read)));
}

/** Those are written in this editor, and have no preview. */
export const isOfCall = ({ consultation_type }: StoredText): boolean =>
  Number(consultation_type) <= CONSULTATION_TYPE.INSTANT;
