import { GlobalLoader } from '@/core/notices/loaders';
import { Newest } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import { parseAppointmentObj } from '@/services/parsers';
import { getActiveCard } from '@/services/practice';
import { askForUser } from './askForUser';
import type { Home } from './Home';

const DELAY_MS = 500;

const newest = new Newest();
const waiting = new WeakMap<Home, ReturnType<typeof setTimeout>>();

/** Asks for the doctor's running or next consultation, once for a quick series of reasons to ask. */
export function fetchActiveCardDetails(home: Home, doctorId = UserData.user_id): void {
  // Staff have no card, and a home that has just opened doesn't know its user yet.
  if (home.read().isStaff || !doctorId) return;
  const { isMyClinic, selectedClinic } = AppStore.getState().ClinicModuleReducer;
  const body = {
    doctor_id: doctorId,
    appointment_date: dateFormat(),
    ...(!isMyClinic && { clinic_id: selectedClinic.clinic_id }),
  };
  clearTimeout(waiting.get(home));
  waiting.set(
    home,
    setTimeout(() => {
      if (UserData.user_id === doctorId) void load(home, body);
    }, DELAY_MS),
  );
}

async function load(home: Home, body: { doctor_id?: string }): Promise<void> {
  const answer = await askForUser(() => getActiveCard(body, true), newest);
  if (answer.ok) {
    const card = parseAppointmentObj(answer.reply.data ?? {});
    home.set({ activeCardDetails: { ...card, doctor_id: card.doctor_id || `${body.doctor_id}` } });
  } else if (answer.reply) {
    home.set({ activeCardDetails: {} });
  } else if (AppStore.getState().ClinicModuleReducer.isMyClinic) {
    GlobalLoader.hideLoader();
  }
}
