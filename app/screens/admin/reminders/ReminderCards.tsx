import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Checkbox } from '@/components/form/Checkbox';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { SwitchRow } from '../parts/SwitchRow';
import { NoShowMinutes } from './NoShowMinutes';
import type { NotificationSettingsRecord } from './settingsRecord';
import type { Reminders } from './useReminders';

type Flag = Exclude<
  keyof NotificationSettingsRecord,
  'auto_noshow_duration' | 'doctor_staff_count'
>;

interface Props {
  reminders: Reminders;
  isMyClinic: boolean;
  /** Stands before the last card. */
  children: ReactNode;
}

export function ReminderCards({ reminders, isMyClinic, children }: Props) {
  const { settings, isLocked, hearsOfPayments } = reminders;
  const card = [styles.card, isLocked && styles.locked];
  const control = (flag: Flag) => ({
    value: settings[flag],
    onToggle: isLocked ? undefined : (value: boolean) => reminders.change({ [flag]: value }),
  });

  return (
    <>
      <Card style={card}>
        <Heading
          title="Set Call Reminders For Online Consultations"
          text="Set call reminders before consultation start time"
        />
        <SwitchRow
          variant="default"
          title="For myself"
          {...control('enable_voice_reminder_doctor')}
        />
        <SwitchRow
          variant="default"
          title="For my patients"
          {...control('enable_voice_reminder_patient')}
        />
      </Card>

      <Card style={card}>
        <SwitchRow title="Send Follow-Up Reminders" {...control('follow_up_notification_status')} />
        <Text
          style={styles.lesser}
          text="Share consultation follow-up reminders with your patient"
        />
      </Card>

      {isMyClinic && (
        <Card style={card}>
          <SwitchRow
            title="Auto No Show For In-Clinic Consultations"
            {...control('enable_auto_noshow')}
          />
          <Text
            style={styles.lesser}
            text="All in-clinic consultations in your personal clinic will be marked as no show automatically."
          />
          {settings.enable_auto_noshow && <NoShowMinutes reminders={reminders} />}
        </Card>
      )}

      <Card style={card}>
        <SwitchRow
          title="Send Test Report Reminders"
          {...control('test_report_notification_status')}
        />
        <Text
          style={styles.lesser}
          text="Send test report reminders to your patients for the next consultation diagnosis"
        />
      </Card>

      {children}

      <Card style={card}>
        <Heading title="Notification Settings" text="Manage how you want to receive updates" />
        <SwitchRow
          variant="default"
          title="When the appointments are booked using “Pay at Clinic” payment method"
          value={hearsOfPayments}
          onToggle={isLocked ? undefined : reminders.switchPayments}
        />
        {hearsOfPayments && (
          <View>
            <Checkbox
              text="Receive app notifications"
              style={styles.box}
              {...control('inclinic_payment_app_notification')}
            />
            <Checkbox
              text="Receive sms"
              style={styles.box}
              {...control('inclinic_payment_sms_notification')}
            />
          </View>
        )}
        <Divider />
        <SwitchRow
          variant="default"
          title="For updates about scheduled appointments (cancellation, rescheduling etc)"
          {...control('scheduled_appointment_updates')}
        />
      </Card>
    </>
  );
}

function Heading({ title, text }: { title: string; text: string }) {
  return (
    <View style={styles.heading}>
      <Text variant="secondary" accessibilityRole="header" text={title} />
      <Text style={styles.lesser} text={text} />
      <Divider style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, paddingBottom: 16 },
  locked: { opacity: 0.6 },
  heading: { gap: 4, paddingTop: 4 },
  line: { marginTop: 8 },
  lesser: { color: palette.brownishGrey },
  box: { height: 44 },
});
