import { useEffect, useRef, useState } from 'react';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from '@/screens/appointments/query';
import {
  createUpdateDelaySchedule,
  getDelayAppointments,
  getProcedureListMarkDelay,
  getSchedulesWithDelay,
  markDelay,
} from '@/services/practice';
import { forReview } from './affected';
import {
  confirmationBody,
  type DelayContext,
  delayBody,
  entriesBody,
  schedulesBody,
} from './delayRequests';
import { atOpening, type DelayState, withSchedules } from './delayState';

const BANNER_MS = 3000;
const NO_SCHEDULES = 'There is nothing scheduled on this day';

export type DelayResult = 'success' | 'failed';

/** The steps of marking a delay. One request runs at a time. */
export function useMarkDelay(
  doctorId: string | undefined,
  day: Date,
  refreshDoctorListDashboard?: () => void,
) {
  const [state, setState] = useState<DelayState>(atOpening);
  const [result, setResult] = useState<DelayResult>();
  const bannerTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const set = (changes: Partial<DelayState>) => setState((now) => ({ ...now, ...changes }));
  const context = (): DelayContext => ({
    doctorId,
    day,
    clinic: AppStore.getState().ClinicModuleReducer,
    user: UserData,
  });

  const hitGetSchedulesWithDelayAPI = async (entries = state.entries, entry = state.entry) => {
    set({ isBusy: true, entries, entry });
    const body = schedulesBody(context(), entries[entry]);
    const answer = await ask(() => getSchedulesWithDelay(body), { say: false });
    const schedules = (answer.ok && answer.reply.schedules) || [];
    const problem = schedules.length ? '' : answer.message || NO_SCHEDULES;
    setState((now) => withSchedules({ ...now, isBusy: false }, schedules, problem));
  };

  const hitGetProcedureListMarkDelayAPI = async () => {
    set({ isBusy: true });
    const answer = await ask(() => getProcedureListMarkDelay(entriesBody(context())), {
      say: false,
    });
    const entries = (answer.ok && answer.reply.procedure_list) || [];
    if (entries.length) {
      // After a delay that has cancelled patients they may come in another order.
      const chosen = JSON.stringify(state.entries[state.entry]);
      const place = entries.findIndex((each) => JSON.stringify(each) === chosen);
      return hitGetSchedulesWithDelayAPI(entries, Math.max(0, place));
    }
    const problem = answer.ok ? NO_SCHEDULES : answer.message;
    setState((now) => withSchedules({ ...now, isBusy: false, entries: [] }, [], problem));
  };

  const createMarkDelay = async () => {
    set({ isBusy: true });
    const body = delayBody(context(), state.selectedScheduleObj!);
    const created = await ask(() => createUpdateDelaySchedule(body));
    if (!created.ok) return set({ isBusy: false });
    const delayId = created.reply.delay_id;
    const affected = await ask(() => getDelayAppointments({ delay_schedule_id: delayId }));
    if (!affected.ok) return set({ isBusy: false });
    const appointments = (affected.reply.data ?? []).map(forReview);
    set({ isBusy: false, review: { delayId, appointments } });
  };

  const hitMarkDelayAPI = async () => {
    const { delayId, appointments } = state.review!;
    set({ isBusy: true });
    const body = confirmationBody(context(), delayId, appointments);
    const answer = await ask(() => markDelay(body), { say: false });
    setResult(answer.ok ? 'success' : 'failed');
    clearTimeout(bannerTimer.current);
    bannerTimer.current = setTimeout(() => setResult(undefined), BANNER_MS);
    if (!answer.ok) return set({ isBusy: false });

    set({ review: undefined });
    void hitGetProcedureListMarkDelayAPI();
    AppStore.dispatch({
      type: FETCH_DOCTOR_APPT_EVENT,
      payload: dayQuery(AppStore.getState().ClinicModuleReducer, dateFormat(day)),
    });
    refreshDoctorListDashboard?.();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: each opening of the sheet starts afresh
  useEffect(() => {
    void hitGetProcedureListMarkDelayAPI();
    return () => clearTimeout(bannerTimer.current);
  }, []);

  return {
    state,
    setState,
    result,
    setResult,
    hitGetSchedulesWithDelayAPI,
    hitGetProcedureListMarkDelayAPI,
    createMarkDelay,
    hitMarkDelayAPI,
  };
}
