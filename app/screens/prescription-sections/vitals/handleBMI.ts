import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { showVitals } from '@/screens/prescription/shownVitals';
import { saveVitals } from '@/screens/prescription/vitalsSaving';
import { bmiOf } from '@/screens/prescription/vitalsWire';

/**
 * Lets the open prescription's BMI follow its weight and height, and saves the vitals when it has
 * changed. A failure isn't said: the autosave sends them again.
 */
export function handleBMI(): void {
  const { vitals, appointment_id } = currentPrescription();
  const bmi = bmiOf(vitals);
  if (!vitals.bmi || bmi === (vitals.bmi.value === '' ? '' : Number(vitals.bmi.value))) return;
  showVitals(appointment_id, { ...vitals, bmi: { ...vitals.bmi, value: String(bmi) } });
  const sender = { user_id: UserData.user_id, user_type: 'doctor' };
  void ask(() => saveVitals(appointment_id, sender), { say: false });
}
