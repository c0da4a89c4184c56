/*
 * Carries out the consultation steps of a card, from check-in and no-show to starting, joining,
 * ending and planning a follow-up. Plain steps pass a service call to `changeAppointment`, which
 * on success has the list fetched and the server's message shown. Starting and joining first go
 * through `endOtherConsultation`, so that the doctor's other running visit is completed before the
 * chosen one. Card, store and navigation all come from the `CardHost` handed in.
 */
import { navigateToVideoCall } from '@/components/views/navigateToVideoCall';
import { openRoute } from '@/core/navigation/navigate';
import { isSameId } from '@/core/records/ids';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import {
  callNextAppt,
  checkInConsultation,
  completeConsultation,
  doctorCheckForAppointment,
  doctorMarkNoShow,
  fetchFollowUpDate,
  startConsultation,
} from '@/services/appointments';
import { parseAppointmentObj } from '@/services/parsers';
import { followUpParams, noShowBody } from '../cardRules';
import {
  askForCard,
  type CardHost,
  cardClinicId,
  changeAppointment,
  hostRefresh,
  isStaff,
  refreshCard,
  requestBody,
  saySuccess,
} from './host';

export const checkIn = (host: CardHost) =>
  changeAppointment(host, () => checkInConsultation(requestBody(host)));

export const callNext = (host: CardHost) =>
  changeAppointment(host, () =>
    callNextAppt({
      ...requestBody(host),
      doctor_ids: [host.card.doctor_id],
      clinic_id: cardClinicId(host.store.getState()),
    }),
  );

/** After the user has confirmed it. */
export async function markNoShow(host: CardHost): Promise<void> {
  const body = noShowBody(host.card, UserData, isStaff(host));
  // Calls `ask` directly, not `askForCard`, because the loader needs a tone of its own; the
  // success text is fixed here too, where `changeAppointment` would show the server's message.
  const answer = await ask(() => doctorMarkNoShow(body), {
    loader: 'busy',
    tone: palette.lightRed,
  });
  if (!answer.ok) return;
  refreshCard(host);
  saySuccess('Marked As No Show Successfully');
}

/**
 * A doctor has one consultation at a time. Another one that still runs is ended first, without a
 * question; whatever comes of that, the chosen one goes on. False when nobody could tell.
 */
async function endOtherConsultation(host: CardHost, isSilent: boolean): Promise<boolean> {
  const { appointment_id, doctor_id } = host.card;
  const check = await askForCard(() => doctorCheckForAppointment({ doctor_id }));
  if (!check.ok) return false;
  // Without an id in the reply `running` stays undefined: nothing is ended and the caller goes on.
  const running = check.reply.ongoing_appointment ? check.reply.data?.appointment_id : undefined;
  if (running !== undefined && !isSameId(running, appointment_id)) {
    // The running id has to come after the spread. The other way round the card's own id would win
    // and the chosen visit would be completed.
    const body = { ...requestBody(host), appointment_id: running };
    // The answer is dropped on purpose of the rule above: a failure shows its message but still
    // leads to true. `isSilent` hides only the loader, not that message.
    await askForCard(() => completeConsultation(body), isSilent);
  }
  return true;
}

export async function start(host: CardHost): Promise<void> {
  if (!(await endOtherConsultation(host, false))) return;
  await changeAppointment(host, () => startConsultation(requestBody(host)));
}

export async function joinCall(host: CardHost): Promise<void> {
  const appointment = { ...parseAppointmentObj(host.card), isJoinCall: true };
  if (!(await endOtherConsultation(host, true))) return;
  const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
  navigateToVideoCall(appointment, 'video', host.navigation, UserData.user_id, isDoctor, () =>
    refreshCard(host),
  );
}

export const end = (host: CardHost) =>
  changeAppointment(host, () => completeConsultation(requestBody(host)));

/** The follow-up screen says itself that the consultation has ended. */
export async function endAndScheduleFollowUp(host: CardHost): Promise<void> {
  const answer = await askForCard(() => completeConsultation(requestBody(host)));
  if (!answer.ok) return;
  // Asked for before the follow-up opens, so the list is renewed even if fetching the follow-up
  // date fails.
  refreshCard(host);
  await openFollowUp(host, false);
}

export const scheduleFollowUp = (host: CardHost) => openFollowUp(host, true);

/**
 * `ScheduleFollowUp` is false straight after ending the visit and true when the menu entry was
 * chosen by itself.
 */
async function openFollowUp(host: CardHost, ScheduleFollowUp: boolean): Promise<void> {
  const appointmentId = host.card.appointment_id ?? '';
  const answer = await askForCard(() => fetchFollowUpDate({ appointmentId }));
  if (!answer.ok) return;
  openRoute(host.navigation, 'ScheduleFollowUpScreen', {
    ...followUpParams(host.card, answer.reply.data?.[0]),
    ScheduleFollowUp,
    refreshMyCard: hostRefresh(host),
  });
}
