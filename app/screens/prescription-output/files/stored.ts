import type { Need } from '@/core/requests/load';
import { NO_VITALS, readVitals } from '@/screens/prescription/vitalsSaving';
import type { VitalsRow } from '@/screens/prescription/vitalsWire';
import type { OlderTextual } from '@/screens/prescription-older/saved';
import type { ReplyWith } from '@/services/request';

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

/** The vitals of the appointment; nothing only when the backend says that none were taken. */
export async function vitalsOf(
  need: Need,
  query: { appointment_id: string | number; pediatric?: true },
): Promise<VitalsRow | undefined> {
  const reply = await need(() => readVitals(query), { none: NO_VITALS });
  return reply?.data?.[0];
}
