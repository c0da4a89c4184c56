import type { Action } from '@/core/store/action';
import {
  ADMINISTRATOR,
  type ClinicDoctor,
  type ClinicRecord,
  CONSULTANT,
  ownPractice,
  ownPracticeDetails,
  type PersonalClinicDetails,
} from './clinicRecords';
import {
  type DoctorAccountFilter,
  generateSpecializationList,
  getFilteredDoctorAccounts,
  type SpecializationOption,
  withSpecialization,
} from './specializations';

export const SET_IS_STAFF = 'SET_IS_STAFF';
export const SET_STAFF_DETAILS = 'SET_STAFF_DETAILS';
export const SET_ALL_HOSPITALS = 'SET_ALL_HOSPITALS';
export const MY_PERSONAL_CLINIC = 'MY_PERSONAL_CLINIC';
export const SET_SELECTED_CLINIC = 'SET_SELECTED_CLINIC';
export const SET_ALL_AVAILABLE_DOCTORS = 'SET_ALL_AVAILABLE_DOCTORS';
export const SET_SELECTED_DOCTOR = 'SET_SELECTED_DOCTOR';
export const SET_SINGLE_SELECTED_DOCTOR = 'SET_SINGLE_SELECTED_DOCTOR';
export const SET_PREVIOUS_USER = 'SET_PREVIOUS_USER';
export const RESET_CLINIC_REDUCER = 'RESET_CLINIC_REDUCER';
export const SELECTED_DOCTORS_SPECIALIZATION_FILTER = 'SELECTED_DOCTORS_SPECIALIZATION_FILTER';
export const FILTER_ROOM_STATUS = 'FILTER_ROOM_STATUS';
export const SORT_OPTION_FILTER = 'SORT_OPTION_FILTER';
export const SPECIALIAZATION_FILTER = 'SPECIALIAZATION_FILTER';

/** In which clinic, and for which doctors, a doctor or staff member acts. */
export interface ClinicModuleState {
  isAdminDoctor: boolean;
  /** The selected clinic is the doctor's own practice. */
  isMyClinic: boolean;
  isStaff: boolean;
  /** The doctors whose appointments the lists show, in the order chosen. */
  selectedDoctors: ClinicDoctor[];
  /** Every account of the selected clinic, or a staff member's related doctors. */
  allDoctorAccounts: ClinicDoctor[];
  /** A clinic has been selected whose doctors are still to come. */
  awaitsDoctors: boolean;
  /** The own practice, then the user's clinics; empty until the clinic list has arrived. */
  allHospitals: ClinicRecord[];
  isSingleClinic: boolean;
  /** The one doctor in focus; an empty record when there are none or several. */
  selectedSingleDoctor: Partial<ClinicDoctor>;
  /** The acting id of the user who logged in. */
  previousUser: string;
  selectedClinic: ClinicRecord;
  isConsultant: boolean;
  /** The staff member works for no doctor directly, only for clinics. */
  staff_doctor_association: boolean;
  personal_clinic_details: PersonalClinicDetails;
  selectedDoctorsSpecialization: SpecializationOption[];
  selectedDoctorsSpecializationFilter: DoctorAccountFilter;
  filteredListDoctorAccounts: ClinicDoctor[];
  filterRoomStatus: string;
  sortOptionFilter: string;
  /** As the backend stores it: "" for all, 0 doctors, 1 resources, or specialization ids. */
  specializationFilter: '' | 0 | 1 | string[];
}

const initialState: ClinicModuleState = {
  isAdminDoctor: false,
  isMyClinic: true,
  isStaff: false,
  selectedDoctors: [],
  allDoctorAccounts: [],
  awaitsDoctors: false,
  allHospitals: [],
  isSingleClinic: true,
  selectedSingleDoctor: {},
  previousUser: '',
  selectedClinic: ownPractice,
  isConsultant: false,
  staff_doctor_association: false,
  personal_clinic_details: ownPracticeDetails,
  selectedDoctorsSpecialization: [],
  selectedDoctorsSpecializationFilter: [''],
  filteredListDoctorAccounts: [],
  filterRoomStatus: 'all',
  sortOptionFilter: '',
  specializationFilter: '',
};

export function ClinicModuleReducer(
  state: ClinicModuleState = initialState,
  { type, payload }: Action,
): ClinicModuleState {
  switch (type) {
    case SET_IS_STAFF:
      return { ...state, isStaff: payload };
    case SET_STAFF_DETAILS:
      return {
        ...state,
        isStaff: true,
        staff_doctor_association: payload,
        isAdminDoctor: false,
        isConsultant: false,
      };
    case SET_ALL_HOSPITALS: {
      const clinics: ClinicRecord[] = payload ?? [];
      return {
        ...state,
        allHospitals: [ownPractice, ...clinics],
        isSingleClinic: clinics.length === 0,
      };
    }
    case MY_PERSONAL_CLINIC:
      return {
        ...state,
        personal_clinic_details: payload?.doctor_clinic_name ? payload : ownPracticeDetails,
      };
    case SET_SELECTED_CLINIC:
      return selectClinic(state, payload ?? ownPractice);
    case SET_ALL_AVAILABLE_DOCTORS: {
      const doctors = withSpecialization(payload ?? []);
      const next = { ...state, allDoctorAccounts: doctors, awaitsDoctors: false };
      return selectDoctors(next, [...doctors]);
    }
    case SET_SELECTED_DOCTOR:
      return selectDoctors(state, withSpecialization(payload ?? []));
    case SET_SINGLE_SELECTED_DOCTOR:
      return { ...state, selectedSingleDoctor: payload ?? {} };
    case SET_PREVIOUS_USER:
      return { ...state, previousUser: payload };
    case RESET_CLINIC_REDUCER:
      return initialState;
    case SELECTED_DOCTORS_SPECIALIZATION_FILTER: {
      const passing = getFilteredDoctorAccounts(state.selectedDoctors, payload ?? ['']);
      return {
        ...state,
        selectedDoctorsSpecializationFilter: payload ?? [''],
        filteredListDoctorAccounts: passing.length ? passing : state.selectedDoctors,
      };
    }
    case FILTER_ROOM_STATUS:
      return { ...state, filterRoomStatus: payload };
    case SORT_OPTION_FILTER:
      return { ...state, sortOptionFilter: payload };
    case SPECIALIAZATION_FILTER:
      return { ...state, specializationFilter: payload };
    default:
      return state;
  }
}

function selectClinic(state: ClinicModuleState, clinic: ClinicRecord): ClinicModuleState {
  return {
    ...state,
    selectedClinic: clinic,
    isAdminDoctor: !state.isStaff && clinic.doctor_role_name === ADMINISTRATOR,
    isConsultant: clinic.doctor_role_name === CONSULTANT,
    isMyClinic: !clinic.clinic_id,
    awaitsDoctors: true,
    selectedDoctors: [],
    filteredListDoctorAccounts: [],
  };
}

function selectDoctors(state: ClinicModuleState, doctors: ClinicDoctor[]): ClinicModuleState {
  const passing = getFilteredDoctorAccounts(doctors, state.selectedDoctorsSpecializationFilter);
  return {
    ...state,
    selectedDoctors: doctors,
    selectedSingleDoctor: doctors.length === 1 ? doctors[0] : {},
    selectedDoctorsSpecialization: generateSpecializationList(doctors),
    selectedDoctorsSpecializationFilter: passing.length
      ? state.selectedDoctorsSpecializationFilter
      : [''],
    filteredListDoctorAccounts: passing.length ? passing : doctors,
  };
}
