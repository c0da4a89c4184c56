import { logSelectContent } from '@/platform/analytics';
import { localAnalytics } from '@/services/accounts';

/** Notes the login of a doctor, or of staff, for whom the id may be left out. It delays nobody. */
export async function letCallLocalAnalytics(doctor_id?: string): Promise<void> {
  try {
    await logSelectContent('doctor_id', doctor_id);
    await localAnalytics({
      usecase: 'login',
      user_type: '1',
      doctor_login_data: { doctor_id, doctor_status: 'registered' },
    });
  } catch {
    // Nobody misses a usage record.
  }
}

/** Notes the login of a patient. */
export async function notePatientLogin(patient_id: string): Promise<void> {
  try {
    await logSelectContent('patient_id', patient_id);
    await localAnalytics({
      usecase: 'login',
      user_type: '2',
      patient_login_data: { patient_id },
    });
  } catch {
    // Nobody misses a usage record.
  }
}
