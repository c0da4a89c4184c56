import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Fact } from '@/components/Fact';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette, typography } from '@/core/theme';
import { addDays, practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { updateFollowUpDate } from '@/services/appointments';
import { appointmentText, dayText, LAST_DAY } from './followUpRules';

/** The day on which the patient is to come back, and is reminded of it. */
export function ScheduleFollowUpScreen({
  navigation,
  route: { params },
}: ScreenProps<'ScheduleFollowUpScreen'>) {
  const { patientPhoneNumber = '', appointmentDateandTime = '', ScheduleFollowUp } = params;
  const onRecord = (params.followUpDate ?? '').slice(0, 10);
  const [picked, setPicked] = useState('');
  const [isChoosing, setIsChoosing] = useState(false);
  const date = picked || onRecord;
  const isSettled = onRecord !== '' && ScheduleFollowUp === true;

  const callUpdateFollowUpDate = async () => {
    Keyboard.dismiss();
    const body = { id: params.appointment_id, follow_up_date: date };
    const answer = await ask(() => updateFollowUpDate(body), { loader: 'busy', say: false });
    if (answer.reply) params.refreshMyCard?.();
    if (!answer.ok) {
      showSnackBar(answer.message, palette.red, true);
      return;
    }
    const message = ScheduleFollowUp
      ? 'Follow Up Date Added Successfully'
      : 'Consultation Ended Successfully';
    showSnackBar(message, palette.successColor, true);
    navigation.goBack();
  };

  return (
    <Screen backgroundColor={palette.white}>
      <PrescriptionHeaderView title="Schedule Follow-Up" goBack={() => navigation.goBack()} />
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Text style={styles.note}>
          A Patient will be informed about the follow-up appointment via SMS
        </Text>
        <Text accessibilityRole="header" style={styles.heading}>
          DETAILS
        </Text>
        <View style={styles.row}>
          <Fact caption="Patient Name" value={params.patientName} style={styles.half} />
          <Fact
            caption="Mobile Number"
            value={`${patientPhoneNumber.slice(0, 3)}-${patientPhoneNumber.slice(3)}`}
            style={styles.half}
          />
        </View>
        <Fact caption="Appointment Date & Time" value={appointmentText(appointmentDateandTime)} />
        {onRecord && !picked ? (
          <Fact isStrong caption="Follow-Up Appointment Date" value={dayText(onRecord)} />
        ) : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Follow-Up Reminder Date, ${dayText(date) || 'choose a day'}`}
            style={({ pressed }) => [styles.box, pressed && styles.pressed]}
            onPress={() => setIsChoosing(true)}
          >
            <Fact caption="Follow-Up Reminder Date" value={dayText(date)} style={styles.date} />
            <Icon name="calendar-blank-outline" />
          </Pressable>
        )}
      </ScrollView>
      <View style={styles.bottom}>
        {isSettled ? (
          <Button title="Okay" onPress={() => navigation.goBack()} />
        ) : (
          <Button title="Save" disabled={!date} onPress={callUpdateFollowUpDate} />
        )}
      </View>
      {isChoosing && (
        <DynamicCrossModal
          accessibilityLabel="Calendar"
          hideNotch
          scrolls
          onClose={setIsChoosing}
          onRequestClose={() => setIsChoosing(false)}
        >
          <MonthCalendar
            current={date || undefined}
            minDate={practiceToday()}
            maxDate={addDays(practiceToday(), LAST_DAY)}
            markedDates={date ? { [date]: { selected: true } } : undefined}
            onDayPress={({ dateString }) => {
              setPicked(dateString);
              setIsChoosing(false);
            }}
          />
        </DynamicCrossModal>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: 16, padding: 16 },
  note: { width: '80%', color: palette.brownishGrey },
  heading: { marginTop: 8, fontSize: 15, fontFamily: typography.secondary },
  row: { flexDirection: 'row' },
  half: { width: '50%', paddingRight: 12 },
  box: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 8,
    paddingHorizontal: 15,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.primary,
  },
  pressed: { opacity: 0.6 },
  date: { flex: 1, minHeight: 36 },
  bottom: { marginHorizontal: 16, marginBottom: 20 },
});
