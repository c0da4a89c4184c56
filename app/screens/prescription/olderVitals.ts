import type { CancelToken } from 'axios';
import { ask } from '@/core/requests/ask';
import { getVitals } from '@/services/prescription';
import type { OlderPrescriptionState } from './olderState';
import type { VitalsRecord } from './vitals';
import { bmiOf, parseVitalsPayload, parseVitalsResponse, type VitalsPayload } from './vitalsWire';

/** The last two say that none were taken. */
const known = { accept: [200, 504, 511], say: false };

/**
 * The vitals that a save may carry: those typed in the editor, laid over the ones stored by now,
 * which the front desk may have taken since the editor was loaded. When these can't be read, what
 * wasn't typed is `undefined`, and so not sent.
 */
export async function vitalsToSave(
  { appointment_id, vitals, typedVitals }: OlderPrescriptionState,
  cancelToken: CancelToken,
): Promise<Partial<VitalsPayload>> {
  const typed = Object.fromEntries(typedVitals.map((key) => [key, vitals[key]]));
  const { ok, reply } = await ask(() => getVitals({ appointment_id, cancelToken }), known);
  if (!ok) return onlyTyped(vitals, typed);

  const row = reply.data?.[0];
  const merged: VitalsRecord = { ...(row ? parseVitalsResponse(vitals, row) : vitals), ...typed };
  const isResized = typed.weight || typed.height;
  if (merged.bmi && isResized) merged.bmi = { ...merged.bmi, value: String(bmiOf(merged)) };
  return parseVitalsPayload(merged);
}

function onlyTyped(vitals: VitalsRecord, typed: Partial<VitalsRecord>): Partial<VitalsPayload> {
  // A measurement that a record lacks has no unit in its payload.
  const sent: Record<string, string | undefined> = parseVitalsPayload(typed);
  const fields = Object.keys(parseVitalsPayload(vitals)).map((name) => [
    name,
    sent[`${name.replace(/_unit$/, '')}_unit`] ? sent[name] : undefined,
  ]);
  // The stored BMI is no longer true, and the new one can't be known.
  return { ...Object.fromEntries(fields), ...((typed.weight || typed.height) && { bmi: '' }) };
}
