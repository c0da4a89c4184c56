import type { ReviewedAppointment } from './affected';
import type { ProcedureEntry } from './delayRequests';
import {
  type DelaySchedule,
  type EditedSchedule,
  noErrors,
  type TimeErrors,
  type TypedTimes,
  validateTimeSlots,
  withTypedTimes,
} from './delayTimes';

export interface DelayState {
  isBusy: boolean;
  /** What the doctor offers on that day, and which of it is late. */
  entries: ProcedureEntry[];
  entry: number;
  schedulesList: EditedSchedule[];
  selectedSchedulesIndex: number;
  /** The selected schedule with what was typed into it. */
  selectedScheduleObj?: EditedSchedule;
  errors: TimeErrors;
  /** A time was changed: there is something to review. */
  isSlotsChanged: boolean;
  /** Why there is no schedule to change. */
  problem: string;
  /** The delay that is being reviewed, and whom it affects. */
  review?: { delayId: string; appointments: ReviewedAppointment[] };
}

export const atOpening: DelayState = {
  isBusy: true,
  entries: [],
  entry: 0,
  schedulesList: [],
  selectedSchedulesIndex: 0,
  errors: noErrors,
  isSlotsChanged: false,
  problem: '',
};

const untouched = { errors: noErrors, isSlotsChanged: false };

export const withSchedules = (
  state: DelayState,
  schedules: DelaySchedule[],
  problem = '',
): DelayState => {
  const schedulesList = schedules.map(withTypedTimes);
  return selectSchedule({ ...state, schedulesList, problem }, 0);
};

/** Another schedule starts as it is listed; what was typed into the one before is dropped. */
export const selectSchedule = (state: DelayState, index: number): DelayState => ({
  ...state,
  ...untouched,
  selectedSchedulesIndex: index,
  selectedScheduleObj: state.schedulesList[index],
});

export function editTimes(state: DelayState, changes: Partial<TypedTimes>): DelayState {
  if (!state.selectedScheduleObj) return state;
  const edited = { ...state.selectedScheduleObj, ...changes };
  return {
    ...state,
    selectedScheduleObj: edited,
    errors: validateTimeSlots(edited, state.schedulesList, state.selectedSchedulesIndex),
    isSlotsChanged: true,
  };
}

export const mayReview = ({ isSlotsChanged, errors }: DelayState): boolean =>
  isSlotsChanged && !errors.start && !errors.end;
