import { noRange, pickDay } from '@/components/pickers/period';
import { feedbackFailureText, feedbackPayload, LONGEST_SPAN } from './feedbackReport';
import {
  clinicPaymentsChange,
  getPayloadNotificationSettings,
  initialSettings,
  minutesError,
  staffSwitchPayload,
} from './settingsRecord';

const read = {
  ...initialSettings,
  inclinic_payment_sms_notification: true,
  enable_auto_noshow: true,
  auto_noshow_duration: 45,
};

describe('a write', () => {
  it('carries ten fields in the own practice', () => {
    const settings = { ...read, ...clinicPaymentsChange(false) };
    expect(getPayloadNotificationSettings(settings, { isMyClinic: true })).toEqual({
      follow_up_reminder_to_patients: true,
      test_report_upload_reminder: true,
      enable_staff_login: false,
      enable_voice_reminder_doctor: true,
      enable_voice_reminder_patient: true,
      inclinic_payment_app_notification: false,
      inclinic_payment_sms_notification: false,
      scheduled_appointment_updates: true,
      auto_noshow_duration: 45,
      enable_auto_noshow: true,
    });
  });

  it.each([
    [{}, { isMyClinic: false }, undefined],
    [{ enable_auto_noshow: false }, { isMyClinic: true }, 0],
    [{ auto_noshow_duration: 0 }, { isMyClinic: true }, 30],
    [{}, { isMyClinic: true, typedMinutes: ' 20' }, '20'],
  ])('of %o with %o has the minutes %s', (change, writing, minutes) => {
    const body = getPayloadNotificationSettings({ ...read, ...change }, writing);
    expect(body.auto_noshow_duration).toBe(minutes);
  });

  it('of the staff switch leaves the minutes as they were read', () => {
    expect(staffSwitchPayload({ ...read, enable_auto_noshow: false }).auto_noshow_duration).toBe(
      45,
    );
  });
});

it('takes 1 to 360 minutes', () => {
  const typed = ['1', '360', '0', '361', '', ' ', '1e2', '4,5'];
  expect(typed.filter((text) => minutesError(text) === '')).toEqual(['1', '360']);
});

describe('the feedback report', () => {
  it.each([
    [['2024-01-05', '2024-01-10', '2024-01-12'], '2024-01-05', '2024-01-12'],
    [['2024-01-05', '2024-01-12', '2024-01-07'], '2024-01-07', '2024-01-07'],
    [['2024-01-05', '2024-01-12', '2024-01-07', '2024-01-09'], '2024-01-07', '2024-01-09'],
    [['2024-01-10', '2025-03-10'], '2024-01-10', '2025-01-09'],
  ])('after touches on %j is from %s to %s', (days, start, end) => {
    const range = days.reduce((before, day) => pickDay(before, day, LONGEST_SPAN), noRange);
    expect(feedbackPayload(range, '61000')).toEqual({
      clinic_id: '',
      start_date: `${start} 00:00:00.000`,
      end_date: `${end} 23:59:59.999`,
    });
  });

  it('is called empty only when the backend has refused', () => {
    const failures = [{ statusCode: 404 }, 'Network Error', undefined, new TypeError('')];
    expect(failures.map((failure) => /no records/.test(feedbackFailureText(failure)))).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });
});
