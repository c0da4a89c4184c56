import { stateOfPost } from '@/core/records/consultationLabels';
import { ask, type Newest } from '@/core/requests/ask';
import { isValidPincode, toTitleCase } from '@/core/text';
import { getCityStateFromPinCode } from '@/services/accounts';
import type { PhysicalConsultPatientDetails } from '../records';

type Place = Pick<PhysicalConsultPatientDetails, 'city' | 'state' | 'state_code'>;

export type Lookup =
  | { outcome: 'found'; place: Place }
  | { outcome: 'unknown' | 'overtaken' }
  /** The pincode may well be right. */
  | { outcome: 'unreachable'; message: string };

export async function getStateCity(pincode: string, newest: Newest): Promise<Lookup> {
  if (!isValidPincode(pincode)) {
    newest.cancel();
    return { outcome: 'unknown' };
  }
  const { ok, reply, message, overtaken } = await ask(
    (cancelToken) => getCityStateFromPinCode({ pincode, cancelToken }),
    { newest, say: false },
  );
  if (overtaken) return { outcome: 'overtaken' };
  if (!reply) return { outcome: 'unreachable', message };
  const state = stateOfPost(reply.data ?? {});
  if (!ok || !state) return { outcome: 'unknown' };
  const city = toTitleCase(reply.data.city_name);
  return { outcome: 'found', place: { city, state: state.label, state_code: state.value } };
}
