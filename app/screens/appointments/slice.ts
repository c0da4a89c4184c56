import { shallowEqual } from 'react-redux';
import { screenHeight } from '@/core/device';
import type { Action } from '@/core/store/action';
import type { DoctorAccount } from '@/screens/dashboard/doctorAccount';
import type { AppointmentCardModel } from './cardModel/types';
import { type AppointmentCounts, type FilterChoice, filterMyList, noCounts } from './filters';
import { FETCH_DOCTOR_APPT_EVENT } from './query';

export const SET_APPOINTMENTS = 'SET_APPOINTMENTS';
export const SET_LOADING = 'SET_LOADING';
export const SET_CONSULT_CATEGORY = 'SET_CONSULT_CATEGORY';
export const SET_CONSULT_STATUS = 'SET_CONSULT_STATUS';
export const SET_PAYMENT_METHOD = 'SET_PAYMENT_METHOD';
export const SET_SELECTED_DATE_DASHBOARD = 'SET_SELECTED_DATE_DASHBOARD';
export const RESET_APPOINTMENTS = 'RESET_APPOINTMENTS';
export const SET_SELECTED_FILTERS = 'SET_SELECTED_FILTERS';
export const SET_QUEUE_SELECTED = 'SET_QUEUE_SELECTED';
export const QUEUE_SET_SELECTED_DOCTOR = 'QUEUE_SET_SELECTED_DOCTOR';
export const SCROLL_REACHED_END = 'SCROLL_REACHED_END';
export const SCROLL_HEIGHT = 'SCROLL_HEIGHT';
export const DOCTOR_ACCOUNT_LIST = 'DOCTOR_ACCOUNT_LIST';
export const SET_PATIENT_UHID_ENABLED = 'SET_PATIENT_UHID_ENABLED';
export const SET_COUNTER = 'SET_COUNTER';

const everyDoctor: FilterChoice = { index: 0, value: 1 };
const earliestFirst: FilterChoice = { index: 0, value: 1 };
const everyType: FilterChoice = { index: 0, value: 'All' };
const everyPrescription: FilterChoice = { index: 0, value: 'All' };

/** Every status and payment chip, in effect and saved. */
const everyChip = {
  consultation_status: 'all',
  payment_method: 'all',
  listConsultationStatus: 'all',
  listPaymentMethod: 'all',
  queueConsultationStatus: 'all',
  queuePaymentMethod: 'all',
};

const listView = { isQueueSelected: false, queueSelectedDoctor: [] as FilterChoice[] };

const emptyDay = () => ({
  loading: false,
  /** The last fetch failed: an empty list then says nothing about the day. */
  loadFailed: false,
  /** The appointments are those of the selected day; false until it has been fetched. */
  isDayKnown: false,
  /** The selected day's cards, by time. */
  doctor_appointments: [] as AppointmentCardModel[],
  /** The cards that are shown. */
  filtered_list: [] as AppointmentCardModel[],
  /** 0 in the clinic, 1 tele-consultation, 2 instant. */
  consultation_category: 0,
  apptCount: noCounts as AppointmentCounts,
  selectedDate: new Date(),
  /** In effect; the queue's is a list. */
  selectedDocs: everyDoctor as FilterChoice | FilterChoice[],
  selectedConsultationType: everyType,
  sortByOption: earliestFirst,
  presSelectedFilter: everyPrescription,
  listSelectedDoctor: everyDoctor,
  ...everyChip,
  ...listView,
  queueSelectedDoctor: [] as FilterChoice | FilterChoice[],
});

const initialState = () => ({
  ...emptyDay(),
  /** An answer is on its way. `loading` only asks for the loader, and a change of view ends that. */
  isFetching: false,
  scrollEndReached: false,
  /** Visible height of the home screen and how far it is scrolled. */
  scrollHeight: screenHeight,
  doctorAccounts: [] as DoctorAccount[],
  patientUhidEnabled: false,
  /** Raised by each booking in the clinic. */
  counterValue: 1,
});

export type DoctorApptState = ReturnType<typeof initialState>;

function filtered(state: DoctorApptState, withCounts: boolean) {
  return filterMyList(
    state.doctor_appointments,
    withCounts,
    state.consultation_category,
    state.consultation_status,
    state.payment_method,
    // Only the queue chooses several doctors, and the list's filter is not asked there.
    Array.isArray(state.selectedDocs) ? everyDoctor : state.selectedDocs,
    state.selectedConsultationType,
    state.sortByOption,
    state.presSelectedFilter,
    state.queueSelectedDoctor,
    state.isQueueSelected,
    state.queueConsultationStatus,
    state.queuePaymentMethod,
  );
}

/** The state with its list filtered anew. A list or counts that stay the same keep their identity. */
function refilter(state: DoctorApptState, counts: 'all' | 'payment' | 'none' = 'all') {
  const { list, apptCount } = filtered(state, counts === 'all');
  const old = state.filtered_list;
  const isSame = list.length === old.length && list.every((card, index) => card === old[index]);
  const counted = counts === 'none' ? state.apptCount : { ...state.apptCount, ...apptCount };
  return {
    ...state,
    filtered_list: isSame ? old : list,
    apptCount: shallowEqual(counted, state.apptCount) ? state.apptCount : counted,
  };
}

function chooseStatus(state: DoctorApptState, status: string): DoctorApptState {
  const saved = state.isQueueSelected ? 'queueConsultationStatus' : 'listConsultationStatus';
  const next = { ...state, [saved]: status, consultation_status: status };
  if (state.apptCount[status as keyof AppointmentCounts]) return refilter(next, 'payment');
  const apptCount = { ...state.apptCount, cash: 0, online: 0, partial: 0 };
  return { ...next, filtered_list: [], apptCount };
}

type ChosenFilters = Pick<DoctorApptState, 'selectedDocs'> &
  Partial<
    Pick<DoctorApptState, 'selectedConsultationType' | 'sortByOption' | 'presSelectedFilter'>
  >;

function chooseFilters(state: DoctorApptState, payload: ChosenFilters): DoctorApptState {
  const { selectedDocs } = payload;
  if (state.isQueueSelected) {
    return refilter({ ...state, selectedDocs, queueSelectedDoctor: selectedDocs });
  }
  return refilter({
    ...state,
    selectedDocs,
    listSelectedDoctor: selectedDocs as FilterChoice,
    selectedConsultationType: payload.selectedConsultationType ?? state.selectedConsultationType,
    sortByOption: payload.sortByOption ?? state.sortByOption,
    presSelectedFilter: payload.presSelectedFilter ?? state.presSelectedFilter,
  });
}

/** Each view keeps its own doctors and chips; those of the view in front are in effect. */
function switchView(state: DoctorApptState, toQueue: boolean): DoctorApptState {
  const inEffect = toQueue
    ? {
        selectedDocs: state.queueSelectedDoctor,
        consultation_status: state.queueConsultationStatus,
        payment_method: state.queuePaymentMethod,
      }
    : {
        selectedDocs: state.listSelectedDoctor,
        consultation_status: state.listConsultationStatus,
        payment_method: state.listPaymentMethod,
      };
  return refilter({ ...state, ...inEffect, isQueueSelected: toQueue, loading: false });
}

/** The doctors' day: its appointments, the filters in front of them, and what the home keeps here. */
export function DoctorApptReducer(
  state: DoctorApptState = initialState(),
  { type, payload, params }: Action,
): DoctorApptState {
  switch (type) {
    case FETCH_DOCTOR_APPT_EVENT:
      return { ...state, isFetching: true };
    case SET_APPOINTMENTS:
      return refilter({
        ...state,
        doctor_appointments: payload,
        isDayKnown: true,
        isFetching: false,
        loading: false,
        loadFailed: params?.failed === true,
      });
    case SET_LOADING:
      return { ...state, loading: payload, isFetching: state.isFetching && payload };
    case SET_CONSULT_CATEGORY:
      return refilter({
        ...state,
        ...everyChip,
        ...listView,
        consultation_category: payload,
        selectedDocs: everyDoctor,
        selectedConsultationType: everyType,
      });
    case SET_CONSULT_STATUS:
      return chooseStatus(state, payload);
    case SET_PAYMENT_METHOD: {
      const saved = state.isQueueSelected ? 'queuePaymentMethod' : 'listPaymentMethod';
      return refilter({ ...state, [saved]: payload, payment_method: payload }, 'none');
    }
    case SET_SELECTED_DATE_DASHBOARD:
      return {
        ...state,
        ...listView,
        isDayKnown: false,
        selectedDate: payload,
        selectedDocs: everyDoctor,
        listSelectedDoctor: everyDoctor,
        selectedConsultationType: everyType,
      };
    case RESET_APPOINTMENTS:
      return { ...state, ...emptyDay() };
    case SET_SELECTED_FILTERS:
      return chooseFilters(state, payload);
    case SET_QUEUE_SELECTED:
      return switchView(state, payload);
    case QUEUE_SET_SELECTED_DOCTOR:
      return refilter({
        ...state,
        queueSelectedDoctor: payload,
        selectedDocs: payload,
        loading: false,
      });
    case SCROLL_REACHED_END:
      return { ...state, scrollEndReached: payload };
    case SCROLL_HEIGHT:
      return { ...state, scrollHeight: payload };
    case DOCTOR_ACCOUNT_LIST:
      return { ...state, doctorAccounts: payload };
    case SET_PATIENT_UHID_ENABLED:
      return { ...state, patientUhidEnabled: payload };
    case SET_COUNTER:
      return { ...state, counterValue: payload };
    default:
      return state;
  }
}
