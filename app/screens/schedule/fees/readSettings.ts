import type { Need } from '@/core/requests/load';
import type { Acting } from '@/core/session/acting';
import type { ServiceReply } from '@/services/request';
import { fetchConsultationSettings } from '@/services/schedule';
import type { ConsultationSettings } from '../records';
import { placeOf, sending } from '../requests';

/** That a type has no settings yet may also be said by a refusal with an empty list. */
const isRead = ({ statusCode, data }: ServiceReply) =>
  Array.isArray(data) && (Number(statusCode) === 200 || data.length === 0);

/** The settings records of a default type: one, where all is well. */
export async function readSettings(
  need: Need,
  who: Acting,
  consultation_type: number,
): Promise<ConsultationSettings[]> {
  const body = { consultation_type, ...placeOf(who) };
  return (await need(sending(fetchConsultationSettings, body), { accept: isRead })).data;
}
