import { saysNone } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { acting } from '@/core/session/acting';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getAppointmentNumbers } from '@/services/appointments';

/** Each is asked about on its own, and a hospital has hundreds. */
const MOST_DOCTORS = 10;

/** How many appointments a day has, by "2024-03-10". */
export type DayTotals = Record<string, number>;

/** The month's appointments of the chosen doctors, or the user's own; nothing if the doctors are many. */
export async function countByDay(need: Need, shown: string): Promise<DayTotals> {
  const clinic = AppStore.getState().ClinicModuleReducer;
  const { actsForOthers, doctorIds: chosen, userId } = acting(UserData, clinic);
  const doctorIds = actsForOthers ? chosen : [userId];
  // The sum of some of them would pass for the whole.
  if (doctorIds.length > MOST_DOCTORS) return {};
  const { clinic_id } = clinic.selectedClinic;
  const [year, month] = shown.split('-').map(Number);
  const replies = await Promise.all(
    doctorIds.map((doctor_id) =>
      need(() => getAppointmentNumbers({ doctor_id, clinic_id, month, year }), { none: saysNone }),
    ),
  );
  const totals: DayTotals = {};
  for (const { appointment_day, total_appointments } of replies.flatMap((r) => r?.data ?? [])) {
    const day = appointment_day.slice(0, 10);
    totals[day] = (totals[day] ?? 0) + Number(total_appointments);
  }
  return totals;
}
