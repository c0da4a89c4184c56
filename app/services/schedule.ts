import { either, post } from './operation';

/** Schedules, fees, vacations, bulk rescheduling and their activity logs. */

/** In this file the flag is set when the request acts for a selected clinic. */
export const fetchConsultationSettings = post(
  either('clinic/get-consultation-settings-rev', 'doctor/get-consultation-settings-rev'),
);

export const updateConsultationService = post(
  either('clinic/update-consultation-settings', 'doctor/update-consultation-settings'),
);
export const createProcedure = post(either('clinic/create-procedure', 'doctor/create-procedure'));
export const editProcedure = post(either('clinic/edit-procedure', 'doctor/edit-procedure'));
export const deleteProcedure = post(either('clinic/delete-procedure', 'doctor/delete-procedure'));
export const getSlotsByConsultationType = post(
  either('clinic/get-slots-by-consultation-type', 'doctor/get-slots-by-consultation-type'),
);
export const addSlotsByConsultationType = post(
  either('clinic/add-slots-by-consultation-type', 'doctor/add-slots-by-consultation-type'),
);
export const deleteSlotsByConsultationType = post(
  either('clinic/delete-slots-by-consultation-type', 'doctor/delete-slots-by-consultation-type'),
);
export const getSlotsByProcedureId = post(
  either('clinic/get-slots-by-procedure-id', 'doctor/get-slots-by-procedure-id'),
);
export const addSlotsByProcedureId = post(
  either('clinic/add-slots-by-procedure-id', 'doctor/add-slots-by-procedure-id'),
);
export const deleteSlotsByProcedureId = post(
  either('clinic/delete-slots-by-procedure-id', 'doctor/delete-slots-by-procedure-id'),
);
export const getAppointmentSlotsByDoctorId = post(
  either(
    'clinic/get-appointments-slots-by-doctor-id',
    'public/get-appointments-slots-by-doctor-id',
  ),
);
export const updateAppointmentSlotsById = post(
  either('clinic/update-slots-by-slot-id', 'doctor/update-slots-by-slot-id'),
);
export const getVacation = post(either('clinic/get-vacation', 'doctor/get-vacation'));
export const createVacation = post(either('clinic/create-vacation', 'doctor/create-vacation'));
export const editVacation = post(either('clinic/edit-vacation', 'doctor/edit-vacation'));
export const deleteVacation = post(either('clinic/delete-vacation', 'doctor/delete-vacation'));

/** The running-late marks of a schedule, and the dates of a month that have one. */
export const markdelayschedule = post('api/v1/mark_delay_schedule');

export const showdelaydates = post('api/v1/show_delay_dates');

/** The doctor's free days; `BlukReshudule` then moves all appointments of a day. */
export const BlukMonthReshudule = post('api/v1/appointments/reschedule/availabilities');

export const BlukReshudule = post('api/v1/appointments/reschedule/bulk');
export const getBulkRescheduleLogs = post('api/v1/appointments/reschedule/bulk/logs');
export const getDurationFeesSetAvailabilityLogs = post('api/v1/schedule/logs');
export const getMyCalendarLogs = post('api/v1/blocked_slots/logs');
export const getMyDelayLogs = post('api/v1/delay/logs');
export const getMyVacationLogs = post('api/v1/vacation/logs');
