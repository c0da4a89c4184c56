import { Newest } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import { getProcedureListMarkDelay } from '@/services/practice';
import { askForUser } from './askForUser';
import type { Home } from './Home';

/** Days are changed faster than they are answered. */
const newest = new Newest();

/** Whether the doctor is away on the selected day. Without a user there is nobody to ask for. */
export async function fetchMarkDelayProcedure(
  home: Home,
  { selectedDate, clinic_id }: { selectedDate?: Date | string; clinic_id?: string } = {},
): Promise<void> {
  if (!UserData.user_id) return;
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  const clinic = clinic_id || ClinicModuleReducer.selectedClinic.clinic_id;
  const body = {
    doctor_id: UserData.user_id,
    date_selected: dateFormat(selectedDate || DoctorApptReducer.selectedDate),
    ...(clinic && { clinic_id: clinic }),
  };
  const answer = await askForUser(() => getProcedureListMarkDelay(body), newest);
  if (!answer.reply) return;
  const isOnVacation =
    Number(answer.reply.statusCode) === 503 || answer.message.includes('on vacation');
  home.set({ isOnVacation });
}
