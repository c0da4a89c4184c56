import { type Request, refuse } from '../operation';
import type { Practice } from '../practice';
import type { Employers, Records, ReminderSettings, Staff } from '../records';

/** What staff may do whose login brings no permissions. */
const usualRights = {
  cancel_upcoming_appointment_allow: true,
  create_patient_group_allow: true,
  send_message_allow: true,
  share_instant_consultation_link_allow: true,
  upload_manual_prescriptions_allow: true,
  add_edit_new_staff_name_and_number_allow: false,
  add_update_fees_for_regular_followup_allow: true,
  add_update_regular_followup_time_allow: true,
  create_manage_doctor_timeslot_allow: true,
  download_transaction_data_allow: true,
  reschedule_upcoming_appointment_allow: true,
  toggle_all_notification_reminder_to_patient_allow: true,
  upcoming_vacation_allow: true,
  view_transaction_allow: true,
};

export type Right = keyof typeof usualRights;

/** Refuses staff who lack the right. Doctors have all. */
export function needRight({ records, caller }: Request, right: Right): void {
  if (caller.role !== 'staff') return;
  const flags = records.staff.get(caller.id)?.permission ?? {};
  const isAllowed = Object.keys(flags).length === 0 ? usualRights[right] : flags[right];
  if (!isAllowed) refuse(403, 'You do not have the permission for this');
}

const administratorsOf = (records: Records, clinicId: string): string[] =>
  (records.clinics.get(clinicId)?.members ?? [])
    .filter(({ role }) => role === 'Administrator')
    .map(({ doctor_id }) => doctor_id);

/** The doctor for whose practice a staff login acts. */
export const doctorServedBy = (records: Records, person: Staff): string =>
  person.doctor_ids[0] ?? administratorsOf(records, person.clinic_ids[0])[0] ?? '';

export const remindersOf = (records: Records, doctorId: string): ReminderSettings =>
  records.reminderSettings.get(doctorId) ?? {
    id: doctorId,
    enable_voice_reminder_doctor: true,
    enable_voice_reminder_patient: true,
    follow_up_notification_status: true,
    test_report_notification_status: true,
    inclinic_payment_app_notification: true,
    inclinic_payment_sms_notification: false,
    scheduled_appointment_updates: true,
    enable_auto_noshow: false,
    auto_noshow_duration: 0,
    is_staff_enable: true,
  };

/** All for whom a person works, also those who have stopped their staff's logins. */
export const employersOf = ({ doctor_ids, clinic_ids, stopped_by }: Staff): Employers => ({
  doctor_ids: [...doctor_ids, ...(stopped_by ?? [])],
  clinic_ids,
});

export const staffOfDoctor = (records: Records, doctorId: string): Staff[] =>
  records.staff.where((person) => employersOf(person).doctor_ids.includes(doctorId));

export const isEmployedNowhere = ({ doctor_ids, clinic_ids }: Employers): boolean =>
  doctor_ids.length + clinic_ids.length === 0;

/**
 * Sets for whom a person works. A doctor's switch stops the staff of the own practice, never that of
 * a clinic; whoever has no other place left is signed out.
 */
export function employ({ records, signIn }: Practice, person: Staff, employers: Employers): void {
  const { doctor_ids, clinic_ids } = employers;
  const allows = (doctorId: string) => remindersOf(records, doctorId).is_staff_enable;
  person.doctor_ids = doctor_ids.filter(allows);
  person.clinic_ids = clinic_ids;
  person.stopped_by = doctor_ids.filter((id) => !allows(id));
  if (isEmployedNowhere(person)) signIn.endSessions(person.id);
}

export function refuseStoppedStaff(records: Records, staffId: string): void {
  if (isEmployedNowhere(records.staff.get(staffId)!)) {
    refuse(401, 'Staff login has been disabled. Please contact your doctor.');
  }
}
