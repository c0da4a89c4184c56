import type { ActingContext } from '@/core/session/acting';
import type { UserRecord } from '@/core/session/userData';
import type { AppointmentHistoryFilters } from '../historyFilters';
import type { PatientDetailParams } from '../params';

type Clinic = Omit<ActingContext, 'selectedSingleDoctor'>;

export const patientOf = (params: PatientDetailParams) => {
  const { patient_account_id, patient_appointment_id } = params.isSkip
    ? params
    : (params.patient ?? params);
  return { patient_account_id, appointment_id: patient_appointment_id };
};

const selectedIds = ({ selectedDoctors }: Clinic) => selectedDoctors.map((each) => each.doctor_id);

/** For whom the record and the checked-in patients are asked. */
export const practiceQuery = (clinic: Clinic, user: UserRecord) => ({
  clinic_id: clinic.selectedClinic.clinic_id || null,
  doctor_ids: clinic.isAdminDoctor || clinic.isStaff ? selectedIds(clinic) : [user.user_id],
});

export function detailsQuery(params: PatientDetailParams, clinic: Clinic, user: UserRecord) {
  const { clinic_id, doctor_ids } = practiceQuery(clinic, user);
  return { ...patientOf(params), ...(!clinic.isMyClinic && { clinic_id }), doctor_ids };
}

function historyDoctors(
  { doctorId }: PatientDetailParams,
  { 'Doctor Name': { value } }: AppointmentHistoryFilters,
  clinic: Clinic,
  user: UserRecord,
) {
  if (clinic.isConsultant) return [user.user_id];
  if (!clinic.isStaff && clinic.isMyClinic) return [doctorId];
  if (typeof value === 'object') return [value.doctor_id];
  return clinic.selectedDoctors.length ? selectedIds(clinic) : [doctorId];
}

/** What every page of the history asks for. */
export function historyQuery(
  params: PatientDetailParams,
  filters: AppointmentHistoryFilters,
  clinic: Clinic,
  user: UserRecord,
) {
  const { Consultation: consultation } = filters;
  return {
    status_filter: filters['Appointment Status'].value,
    consultation_filter: consultation.value,
    procedure_filter: consultation.isProcedure ? consultation.value : '',
    start_date: filters.startDate?.dateString ?? '',
    end_date: filters.endDate?.dateString ?? '',
    rows_per_page: 10,
    clinic_id: clinic.selectedClinic.clinic_id || null,
    doctor_ids: historyDoctors(params, filters, clinic, user),
    patient_account_id: patientOf(params).patient_account_id,
  };
}
