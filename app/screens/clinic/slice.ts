import type { Action } from '@/core/store/action';
import { laterOf, pushSlotTimes, withProcedureTimes } from './bookingTimes';
import type {
  BookingDocument,
  ChosenSlot,
  ConsultationEntry,
  FutureAppointment,
  OwnPatientRecord,
  PhysicalConsultPatientDetails,
  ResourceAppointmentDetail,
  SelectedProcedure,
} from './records';

export const SET_SELECTED_CONSULTATION_INDEX = 'SET_SELECTED_CONSULTATION_INDEX';
export const SET_ALL_CONSULTATION = 'SET_ALL_CONSULTATION';
export const SET_SELECTED_SLOT = 'SET_SELECTED_SLOT';
export const SET_SELECTED_DATE = 'SET_SELECTED_DATE';
export const SET_SELECTED_DURATION = 'SET_SELECTED_DURATION';
export const SET_PATIENT_DETAILS_PC = 'SET_PATIENT_DETAILS_PC';
export const SET_PATIENT_LIST = 'SET_PATIENT_LIST';
export const AutoFillPatientDetails = 'AutoFillPatientDetails';
export const RESET_PHYSICAL_CONSULT = 'RESET_PHYSICAL_CONSULT';
export const SET_CONSULTATION_BOOK_METHOD = 'SET_CONSULTATION_BOOK_METHOD';
export const SET_COMPLETE_DATE = 'SET_COMPLETE_DATE';
export const SET_SELECTED_DATE_INDEX = 'SET_SELECTED_DATE_INDEX';
export const SET_DOCUMENTS_LIST = 'SET_DOCUMENTS_LIST';
export const SET_ALL_NOTIFICATION_CHECKED = 'SET_ALL_NOTIFICATION_CHECKED';
export const SET_UPCOMING_APPOINTMENTS = 'SET_UPCOMING_APPOINTMENTS';
export const SET_RESOURCE_SELECTED_PROCEDURE_LIST = 'SET_RESOURCE_SELECTED_PROCEDURE_LIST';
export const SET_ADDPRESENTDAY_RESOURCE_APPOINTMENTDETAILS =
  'SET_ADDPRESENTDAY_RESOURCE_APPOINTMENTDETAILS';
export const ENABLE_SAVE_CONTINUE_BTTN = 'ENABLE_SAVE_CONTINUE_BTTN';
export const PREMIUM_APPOINTMENT_START_TIME = 'PREMIUM_APPOINTMENT_START_TIME';
export const PREMIUM_APPOINTMENT_END_TIME = 'PREMIUM_APPOINTMENT_END_TIME';
export const PREMIUM_APPOINTMENT_SLOT_ID = 'PREMIUM_APPOINTMENT_SLOT_ID';
export const SET_SLOT_IDS = 'SET_SLOT_IDS';
export const PREMIUM_APPOINTMENT_START_TIME_FULL = 'PREMIUM_APPOINTMENT_START_TIME_FULL';
export const SET_TIME_SLOTS = 'SET_TIME_SLOTS';
export const SET_SLOT_TIMES_SLOT_ID = 'SET_SLOT_TIMES_SLOT_ID';
export const SET_PROCEDURE_TIMES = 'SET_PROCEDURE_TIMES';
export const SET_NEXT_AVAILABLE_SLOT = 'SET_NEXT_AVAILABLE_SLOT';
export const SET_SELECTED_DATE_INDEX_DASHBOARD = 'SET_SELECTED_DATE_INDEX_DASHBOARD';
export const SET_IS_DATE_SELECTED_FROM_DASHBOARD = 'SET_IS_DATE_SELECTED_FROM_DASHBOARD';
export const SET_IS_ARROW_SELECTED = 'SET_IS_ARROW_SELECTED';

const initialState = {
  allConsultations: [] as ConsultationEntry[],
  selectedConsultIndex: 0,
  selectedSlot: {} as Partial<ChosenSlot>,
  /** The chosen day as a moment of it; an empty record when none. */
  selectedDate: {} as Date | string | Record<string, never>,
  patientDetails: {} as PhysicalConsultPatientDetails,
  patientList: [] as OwnPatientRecord[],
  patientSearching: false,
  consultation_book_method: 'in-clinic' as 'in-clinic' | 'online',
  completeDate: '',
  selectedDateIndex: 0,
  documentsList: [] as BookingDocument[],
  allNotificationChecked: true,
  upcomingAppointments: [] as FutureAppointment[],
  resourceSelectedProcedureList: [] as SelectedProcedure[],
  apptDetailsPresentDayResource: [] as ResourceAppointmentDetail[],
  duration: [] as number | [],
  enableSaveContinueBttn: false,
  premiumApptStartTime: [] as string[],
  premiumApptEndTime: [] as string[],
  premiumApptSlotId: '' as string | number,
  slodIds: [] as (string | number)[],
  premiumStartTimeFull: [] as string[],
  timeSlots: {} as Record<string, string>,
  latestTimeSlot: null as string | null,
  latestDate: null as string | null,
  latestPremiumApptEndTime: null as string | null,
  slotTimes: {} as Record<string, { start_times: string[]; end_times: string[] }>,
  latestSlotTimes: {} as Record<
    string,
    { date: string; latest_start_time: string; latest_end_time: string }
  >,
  procedureTimes: {} as Record<
    string,
    {
      latest_start_time: string | null;
      latest_end_time: string | null;
      date: string | null;
      isPremiumSlot: boolean;
    }
  >,
  nextAvailableSlot: false as string | false,
  /** Offset from today of the day chosen on the dashboard. */
  selectedDateIndexDashboard: 0,
  isDateSelectedFromDashBoard: false,
  isArrowSelected: false,
};

export type PhysicalConsultState = typeof initialState;

/** Actions that replace one field by their payload. */
const replaced: Record<string, keyof PhysicalConsultState> = {
  [SET_SELECTED_CONSULTATION_INDEX]: 'selectedConsultIndex',
  [SET_ALL_CONSULTATION]: 'allConsultations',
  [SET_SELECTED_SLOT]: 'selectedSlot',
  [SET_SELECTED_DATE]: 'selectedDate',
  [SET_SELECTED_DURATION]: 'duration',
  [SET_PATIENT_DETAILS_PC]: 'patientDetails',
  [SET_CONSULTATION_BOOK_METHOD]: 'consultation_book_method',
  [SET_COMPLETE_DATE]: 'completeDate',
  [SET_SELECTED_DATE_INDEX]: 'selectedDateIndex',
  [SET_UPCOMING_APPOINTMENTS]: 'upcomingAppointments',
  [SET_RESOURCE_SELECTED_PROCEDURE_LIST]: 'resourceSelectedProcedureList',
  [SET_ADDPRESENTDAY_RESOURCE_APPOINTMENTDETAILS]: 'apptDetailsPresentDayResource',
  [ENABLE_SAVE_CONTINUE_BTTN]: 'enableSaveContinueBttn',
  [PREMIUM_APPOINTMENT_SLOT_ID]: 'premiumApptSlotId',
  [SET_SLOT_IDS]: 'slodIds',
  [SET_NEXT_AVAILABLE_SLOT]: 'nextAvailableSlot',
  [SET_SELECTED_DATE_INDEX_DASHBOARD]: 'selectedDateIndexDashboard',
  [SET_IS_DATE_SELECTED_FROM_DASHBOARD]: 'isDateSelectedFromDashBoard',
  [SET_IS_ARROW_SELECTED]: 'isArrowSelected',
};

/** One booking made at the front desk, carried from screen to screen, and the dashboard's day. */
export function PhysicalConsultReducer(
  state: PhysicalConsultState = initialState,
  { type, payload }: Action,
): PhysicalConsultState {
  const field = replaced[type];
  if (field) return { ...state, [field]: payload };

  switch (type) {
    case SET_PATIENT_LIST:
      return { ...state, patientList: payload, patientSearching: false };
    case AutoFillPatientDetails:
      return { ...state, patientSearching: true };
    case SET_DOCUMENTS_LIST:
      return { ...state, documentsList: [...payload] };
    case SET_ALL_NOTIFICATION_CHECKED:
      return { ...state, allNotificationChecked: Boolean(payload) };
    case PREMIUM_APPOINTMENT_START_TIME:
      return { ...state, premiumApptStartTime: [...state.premiumApptStartTime, ...payload] };
    case PREMIUM_APPOINTMENT_END_TIME: {
      const premiumApptEndTime = [...state.premiumApptEndTime, ...payload];
      return {
        ...state,
        premiumApptEndTime,
        latestPremiumApptEndTime: premiumApptEndTime.at(-1) ?? null,
      };
    }
    case PREMIUM_APPOINTMENT_START_TIME_FULL:
      return {
        ...state,
        premiumStartTimeFull: [...new Set([...state.premiumStartTimeFull, ...payload])],
      };
    case SET_TIME_SLOTS:
      return {
        ...state,
        timeSlots: { ...state.timeSlots, [payload.date]: payload.time },
        ...laterOf(state, payload),
      };
    case SET_SLOT_TIMES_SLOT_ID:
      return { ...state, ...pushSlotTimes(state, payload) };
    case SET_PROCEDURE_TIMES:
      return { ...state, procedureTimes: withProcedureTimes(state.procedureTimes, payload) };
    case RESET_PHYSICAL_CONSULT:
      return {
        ...initialState,
        selectedDate: state.selectedDate,
        completeDate: state.completeDate,
        selectedDateIndexDashboard: state.selectedDateIndexDashboard,
        isDateSelectedFromDashBoard: state.isDateSelectedFromDashBoard,
      };
    default:
      return state;
  }
}
