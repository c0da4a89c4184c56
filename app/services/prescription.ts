import {
  type Body,
  type BodyOf,
  callBackend,
  either,
  encoded,
  get,
  post,
  put,
  textOnly,
} from './operation';
import { sendServiceRequest } from './request';

/** The prescription editor: saving, search and autofill, vitals and charts. */

interface TermSearch {
  path: string;
  searchString?: string;
  doctor_id?: string | number;
}

export interface SettingsOwner {
  user_id?: string | number;
  /** Absent or empty for the doctor's own practice. */
  clinic_id?: string | number;
}

/** Settings of the own practice are kept under the user's id. */
export function userSettingsPath(section: string, { user_id, clinic_id }: SettingsOwner) {
  return encoded<'GET api/v1/clinic/get-user-settings'>`api/v1/clinic/get-user-settings?section_type=${section}&clinic_id=${clinic_id || user_id}&user_id=${user_id}`;
}

export const createPrescription = post('api/v1/prescription');
export const editPrescription = post('api/v1/doctor/edit-prescription');

export const updatePrescription = put(
  ({ prescription_id }) =>
    encoded<'PUT api/v1/update-prescription/:prescription_id'>`api/v1/update-prescription/${textOnly(prescription_id)}`,
);

const sendPrescription = post('doctor/add-edit-e-prescription');

/** Saves without sharing, unless the body says otherwise. */
export function savePrescription(body: BodyOf<'POST doctor/add-edit-e-prescription'> = {}) {
  if (body.share_prescription === undefined) body.share_prescription = false;
  return sendPrescription(body);
}

export const getSavedPrescription = post('api/v1/doctor/get-saved-e-prescription');
export const getPrescriptionDataPDFLink = post('api/v1/user/prescription/pdf');
export const getEPrescriptionShared = post('doctor/get-shared-e-prescriptions');
export const getErxPatientDetails = post('api/v1/get-erx-patient-details');
export const updateErxPatientDetails = post('api/v1/update-erx-patient-details');

/** The patient's earlier prescriptions; the next one reads one of them, to copy it. */
export const fetchPresList = post('doctor/get-prescription-previous-list');

export const fetchPastPrescriptionDetails = post('doctor/get-prescription-previous-rev1');
export const fetchTemplateList = post('doctor/get-template-list');
export const getTempData = post('doctor/get-erx-template-data');
export const saveTemplateInclinicErx = post('doctor/api/v1/save_template');
export const deleteTemplate = post('api/v1/doctor/delete_template');

export const getMedication = get(
  ({ prescriptionId, doctor_id }: Body = {}) =>
    encoded<'GET api/v1/prescription/:prescription_id/get-medications'>`api/v1/prescription/${prescriptionId}/get-medications?doctor_id=${doctor_id}`,
);

export const stringSearchDrungRx = post('doctor/search-drug-for-autofill');
export const stringSearchRx = post('doctor/search-string-for-autofill');

/** Removes one entry of the doctor's own autofill list. */
export const deleteAutofillString = post('doctor/delete-search-item');

/** The first page of a term list; `path` names the list. */
export const getSearchString = ({ path, searchString = '', doctor_id }: TermSearch) =>
  callBackend('GET', encoded<'GET api/v1/search/:list'>`api/v1/search/${path}`, {
    params: { search_string: searchString, doctor_id },
  });

export const generalSearch = ({
  path,
  searchString = '',
  page_no = '1',
  doctor_id,
}: TermSearch & { page_no?: string | number }) =>
  callBackend('GET', encoded<'GET api/v1/search/:list'>`api/v1/search/${path}`, {
    params: { search_string: searchString, page_no, doctor_id },
  });

/** Adds a term to the list that `path` names. */
export const saveGeneralPrescriptionSearchData = ({
  path,
  title = '',
  doctor_id,
  prescription_id,
  ...further
}: Body) =>
  callBackend('POST', encoded<'POST api/v1/create/:list'>`api/v1/create/${path}`, {
    data: {
      'authorizer-principal-id': { user_type: '1' },
      prescription_id,
      title,
      doctor_id,
      ...further,
    },
  });

export const getUserSettings = get((owner: SettingsOwner) =>
  userSettingsPath('ePrescriptions', owner),
);

export const postUserSettings = post('api/v1/clinic/user_settings');

/** The flag is set for a staff member's own path; screens pass the body alone. */
export const getVitals = post(either('api/v1/staff/get-vitals', 'api/v1/doctor/get-vitals'));

export const addEditVitals = post('api/v1/doctor/add-edit-vitals');

export const listpastvitals = get(
  ({ appointment_id, page_number }: Body) =>
    encoded<'GET api/v1/doctor/list-past-vitals'>`api/v1/doctor/list-past-vitals?appointment_id=${appointment_id}&page_no=${page_number}`,
);

export const fetchVaccination = post('doctor/v1/get-vaccine-data');

export const fetchVaccinationNotes = get(
  ({ prescriptionId, isShared = false, isTemplateSelected = false }: Body) =>
    encoded<'GET api/v1/prescription/:prescription_id/vaccine_chart'>`api/v1/prescription/${prescriptionId}/vaccine_chart?is_shared=${isShared}&template_selected=${isTemplateSelected}`,
);

/** A growth-chart reference table, as CSV text. */
export const getGrowthGraphCSVAPI = (url: string) =>
  sendServiceRequest<string>({ url, method: 'GET' });
