import { type Operations, type Request, refuse } from '../operation';
import {
  doctorServedBy,
  employ,
  employersOf,
  needRight,
  remindersOf,
  staffOfDoctor,
} from '../people/staff';
import { colleagueOf, doctorOf } from '../reach';
import type { ReminderSettings } from '../records';

type Flag = Exclude<keyof ReminderSettings, 'id' | 'auto_noshow_duration'>;

/** From the name in a write to the name in the record and the reply. */
const flags: Record<string, Flag> = {
  follow_up_reminder_to_patients: 'follow_up_notification_status',
  test_report_upload_reminder: 'test_report_notification_status',
  enable_staff_login: 'is_staff_enable',
  enable_voice_reminder_doctor: 'enable_voice_reminder_doctor',
  enable_voice_reminder_patient: 'enable_voice_reminder_patient',
  inclinic_payment_app_notification: 'inclinic_payment_app_notification',
  inclinic_payment_sms_notification: 'inclinic_payment_sms_notification',
  scheduled_appointment_updates: 'scheduled_appointment_updates',
  enable_auto_noshow: 'enable_auto_noshow',
};

export const operations = {
  /** Changes the settings that the body names, and answers with all. */
  'POST doctor/notification-status-rev2': (request) => {
    const { records, caller, body, practice } = request;
    const person = caller.role === 'staff' ? records.staff.get(caller.id) : undefined;
    const named = body.doctor_id || (person && doctorServedBy(records, person));
    // They hold wherever the doctor works, so a clinic's desk sets them too.
    const doctor = person ? colleagueOf(request, named) : doctorOf(request, named);
    const before = remindersOf(records, doctor.id);
    const after = changed(request, before);

    const { is_staff_enable } = before;
    const switchesStaff = after.is_staff_enable !== is_staff_enable;
    if (switchesStaff) {
      doctorOf(request, doctor.id);
      needRight(request, 'add_edit_new_staff_name_and_number_allow');
    }
    if (JSON.stringify({ ...after, is_staff_enable }) !== JSON.stringify(before)) {
      needRight(request, 'toggle_all_notification_reminder_to_patient_allow');
    }
    records.reminderSettings.add(after);
    if (switchesStaff) {
      for (const each of records.staff.all()) employ(practice, each, employersOf(each));
    }
    const { id, ...settings } = after;
    return { ...settings, doctor_staff_count: staffOfDoctor(records, id).length };
  },
} satisfies Operations;

function changed({ body }: Request, before: ReminderSettings): ReminderSettings {
  const after = { ...before };
  for (const [name, flag] of Object.entries(flags)) {
    if (body[name] === undefined) continue;
    if (typeof body[name] !== 'boolean') refuse(400, `${name} must be true or false`);
    after[flag] = body[name];
  }
  const minutes = Number(body.auto_noshow_duration ?? before.auto_noshow_duration);
  const least = after.enable_auto_noshow ? 1 : 0;
  if (!Number.isInteger(minutes) || minutes < least || minutes > 360) {
    refuse(400, 'Time should be in between 1 min to 360 mins');
  }
  return { ...after, auto_noshow_duration: minutes };
}
