/** A doctor's reminders, and the switch for the staff's logins. The id is the doctor's. */
export interface ReminderSettings {
  id: string;
  enable_voice_reminder_doctor: boolean;
  enable_voice_reminder_patient: boolean;
  follow_up_notification_status: boolean;
  test_report_notification_status: boolean;
  inclinic_payment_app_notification: boolean;
  inclinic_payment_sms_notification: boolean;
  scheduled_appointment_updates: boolean;
  enable_auto_noshow: boolean;
  auto_noshow_duration: number;
  is_staff_enable: boolean;
}

/** A new staff member whose number has not been proved yet. */
export interface StaffInvitation {
  /** Who invites, to which place, and the number. */
  id: string;
  doctor_id: string;
  first_name: string;
  middle_name: string;
  last_name: string;
}
