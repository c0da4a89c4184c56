import { parseBoolean } from '@/core/text';

/**
 * A doctor's reminder settings as the backend answers them. They are one record with the switch for
 * the staff's logins, and every write carries all of it.
 */
export interface NotificationSettingsRecord {
  enable_voice_reminder_doctor: boolean;
  enable_voice_reminder_patient: boolean;
  follow_up_notification_status: boolean;
  enable_auto_noshow: boolean;
  /** Minutes; 0 while none are set. */
  auto_noshow_duration: number;
  test_report_notification_status: boolean;
  inclinic_payment_app_notification: boolean;
  inclinic_payment_sms_notification: boolean;
  scheduled_appointment_updates: boolean;
  is_staff_enable: boolean;
  doctor_staff_count: number;
}

export type SettingsChange = Partial<NotificationSettingsRecord>;

/** What the cards show, dimmed, while no doctor's settings are known. Never written. */
export const initialSettings: NotificationSettingsRecord = {
  enable_voice_reminder_doctor: true,
  enable_voice_reminder_patient: true,
  follow_up_notification_status: true,
  enable_auto_noshow: false,
  auto_noshow_duration: 0,
  test_report_notification_status: true,
  inclinic_payment_app_notification: true,
  inclinic_payment_sms_notification: false,
  scheduled_appointment_updates: true,
  is_staff_enable: false,
  doctor_staff_count: 0,
};

export function readSettings(reply: Record<string, unknown>): NotificationSettingsRecord {
  return {
    enable_voice_reminder_doctor: parseBoolean(reply.enable_voice_reminder_doctor),
    enable_voice_reminder_patient: parseBoolean(reply.enable_voice_reminder_patient),
    follow_up_notification_status: parseBoolean(reply.follow_up_notification_status),
    enable_auto_noshow: parseBoolean(reply.enable_auto_noshow),
    auto_noshow_duration: Number(reply.auto_noshow_duration) || 0,
    test_report_notification_status: parseBoolean(reply.test_report_notification_status),
    inclinic_payment_app_notification: parseBoolean(reply.inclinic_payment_app_notification),
    inclinic_payment_sms_notification: parseBoolean(reply.inclinic_payment_sms_notification),
    scheduled_appointment_updates: parseBoolean(reply.scheduled_appointment_updates),
    is_staff_enable: parseBoolean(reply.is_staff_enable),
    doctor_staff_count: Number(reply.doctor_staff_count) || 0,
  };
}

/** What every write carries. It names three settings otherwise than the reply does. */
const flagsOf = (settings: NotificationSettingsRecord) => ({
  follow_up_reminder_to_patients: settings.follow_up_notification_status,
  test_report_upload_reminder: settings.test_report_notification_status,
  enable_staff_login: settings.is_staff_enable,
  enable_voice_reminder_doctor: settings.enable_voice_reminder_doctor,
  enable_voice_reminder_patient: settings.enable_voice_reminder_patient,
  inclinic_payment_app_notification: settings.inclinic_payment_app_notification,
  inclinic_payment_sms_notification: settings.inclinic_payment_sms_notification,
  scheduled_appointment_updates: settings.scheduled_appointment_updates,
});

const USUAL_MINUTES = 30;

export const noShowMinutes = ({ auto_noshow_duration }: NotificationSettingsRecord): number =>
  auto_noshow_duration > 0 ? auto_noshow_duration : USUAL_MINUTES;

interface Writing {
  isMyClinic: boolean;
  /** The doctor whom staff have chosen. */
  doctorId?: string;
  /** Only "Apply" sends what was typed. */
  typedMinutes?: string;
}

/** The write of the reminder screen. No-shows are a matter of the own practice alone. */
export function getPayloadNotificationSettings(
  settings: NotificationSettingsRecord,
  { isMyClinic, doctorId, typedMinutes }: Writing,
) {
  const { enable_auto_noshow } = settings;
  const minutes = typedMinutes?.trim() ?? noShowMinutes(settings);
  return {
    ...flagsOf(settings),
    ...(isMyClinic && {
      auto_noshow_duration: enable_auto_noshow ? minutes : 0,
      enable_auto_noshow,
    }),
    ...(doctorId && { doctor_id: doctorId }),
  };
}

/** The write of the staff's switch: all else goes back as it was read. */
export function staffSwitchPayload(settings: NotificationSettingsRecord) {
  const { enable_auto_noshow, auto_noshow_duration } = settings;
  return { ...flagsOf(settings), enable_auto_noshow, auto_noshow_duration };
}

export const hearsOfClinicPayments = (settings: NotificationSettingsRecord): boolean =>
  settings.inclinic_payment_app_notification || settings.inclinic_payment_sms_notification;

/** The switch over the two boxes sets the first and empties the second. */
export const clinicPaymentsChange = (isOn: boolean): SettingsChange => ({
  inclinic_payment_app_notification: isOn,
  inclinic_payment_sms_notification: false,
});

export const mayBeTyped = (minutes: string): boolean => !/[-.]/.test(minutes);

export function minutesError(typed: string): string {
  const minutes = /^\d+$/.test(typed.trim()) ? Number(typed) : 0;
  return minutes >= 1 && minutes <= 360 ? '' : 'Time should be in between 1 min to 360 mins';
}
