import {
  type Body,
  callBackend,
  encoded,
  get,
  type PathTo,
  post,
  put,
  textOnly,
} from './operation';

/** Prescription sections with lists of their own, templates, and the finished prescription. */

export const updateMedication = put(
  ({ prescription_id }) =>
    encoded<'PUT api/v1/prescription/:prescription_id/medications'>`api/v1/prescription/${textOnly(prescription_id)}/medications`,
);

export const saveDrugInclinic = post('api/v1/doctor/knowledge_base/medications');

/** Given the rest of the path: "drugs/", "instruction_terms/" or "medical_terms/" and the doctor's id. */
export const getPrevSuggestList = get(
  (
    tail: string,
  ): PathTo<`GET api/v1/suggestions/${'drugs' | 'instruction_terms' | 'medical_terms'}/:user_id`> =>
    `api/v1/suggestions/${tail}`,
);

export const getSectionalTemplate = (params: Body) =>
  callBackend('GET', 'api/v1/get-sectional-template', { params });

export const createSectionalTemplate = post('api/v1/create_sectional_template');

export const deleteSectionalTemplate = ({ id }: Body) =>
  callBackend(
    'DELETE',
    encoded<'DELETE api/v1/delete-sectional-template/:id'>`api/v1/delete-sectional-template/${id}`,
  );

export const getPastPrescriptionNotes = get(({ prescription_id, page_no }: Body) => {
  const page = Number.parseInt(page_no, 10);
  return encoded<'GET api/v1/prescription/:prescription_id/prescription-notes'>`api/v1/prescription/${textOnly(prescription_id)}/prescription-notes?page_no=${page > 0 ? page : 1}`;
});

export const fetchVaccineBrandName = post('doctor/v1/get_vaccine_brand_name');
export const addVaccination = post('api/v1/create_pre_vaccine');
export const addCustomVaccination = post('api/v1/create_custom_pre_vaccine');
export const deleteVaccination = post('api/v1/delete_pre_vaccine');

/** Schedules the reminders of vaccines that fall due. */
export const scheduleCron = post('api/v1/create_cron_schedule');

export const deleteUploadedDocument = post('api/v1/delete-upload-file');
export const viewPrescription = post('doctor/get-prescription-rev1');
export const getPrescription = post('user/view-prescription-rev1');
export const getPrescriptionRev2 = post('user/view-prescription-rev2');
export const getPreviewErx = post('api/v1/preview/erx');
export const getErxLanguageHtml = post('doctor/v1/preview_settings');
export const generatePreviewPrescription = post('user/pdfgenerator');
export const getPrescriptionPdfLink = post('doctor/v2/prescription/pdf');

/** Registers the file rendered on the device, once it is uploaded. */
export const savePreviewErx = post('api/v1/save/preview-erx');

export const doctorSharePrescription = post('api/v2/doctor/share-e-prescription');
export const uploadEPrescription = post('doctor/share-e-prescription');
export const uploadMannualPrescription = post('doctor/upload-manual-prescription-rev1');
export const growthChartsPrint = post('api/v1/user/prescription/growth_charts');
export const getPastPrescription = post('api/v1/doctor/get_past_prescriptions');
export const updateMyProfileRev2 = post('doctor/update-my-profile-rev2');
export const getHospitalLogoPreview = post('doctor/get-hospital-logo-preview');

export const getClinicProfile = ({ clinic_id, doctor_id, custom_erx_enabled }: Body) =>
  callBackend(
    'GET',
    encoded<'GET clinic/:clinic_id/:doctor_id/get_doctor_custom_rx_details'>`clinic/${clinic_id}/${doctor_id}/get_doctor_custom_rx_details`,
    {
      params: { custom_erx_enabled },
    },
  );

export const updateClinicProfile = ({ clinic_id, ...data }: Body) =>
  callBackend(
    'POST',
    encoded<'POST clinic/v1/clinic/:clinic_id/doctor_profile'>`clinic/v1/clinic/${clinic_id}/doctor_profile`,
    { data },
  );
