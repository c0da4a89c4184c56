import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { saveInTurn } from '@/screens/prescription/saveInTurn';
import { SET_RX_VITALS } from '@/screens/prescription/slice';
import { bmiOf, parseVitalsPayload } from '@/screens/prescription/vitalsWire';
import { addEditVitals } from '@/services/prescription';

/**
 * Lets the open prescription's BMI follow its weight and height, and saves the vitals when it has
 * changed. A failure isn't said: the autosave sends them again.
 */
export function handleBMI(): void {
  const { vitals: before, appointment_id } = currentPrescription();
  const bmi = bmiOf(before);
  if (!before.bmi || bmi === (before.bmi.value === '' ? '' : Number(before.bmi.value))) return;
  const vitals = { ...before, bmi: { ...before.bmi, value: String(bmi) } };
  put(SET_RX_VITALS, vitals);

  const sender = { appointment_id, user_id: UserData.user_id, user_type: 'doctor' };
  const body = { ...sender, ...parseVitalsPayload(vitals) };
  const save = () =>
    saveInTurn(`vitals ${appointment_id}`, (cancelToken) =>
      addEditVitals({ ...body, cancelToken }),
    );
  void ask(save, { say: false });
}
