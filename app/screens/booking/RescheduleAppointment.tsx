import { useState } from 'react';
import { Keyboard } from 'react-native';
import { Button } from '@/components/Button';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { CalendarRow } from '@/components/slots/CalendarRow';
import { DateSelectorStrip } from '@/components/slots/DateSelectorStrip';
import { useDayStrip } from '@/components/slots/useDayStrip';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { setItem } from '@/core/storage';
import { toMoment } from '@/core/time/india';
import type { BookingTimeSlot } from '@/core/time/slots';
import { fetchRescheduleConsultationTiming } from '@/services/booking';
import { askForDay, readDay } from './daySlots';
import { DayOfSlots } from './parts/DayOfSlots';
import { Page, Panel } from './parts/Page';
import { sayNoSlotChosen, useSlotChoice } from './parts/SlotChoice';
import { move } from './reschedule/move';
import { dayBody, questionOf } from './reschedule/moveRules';

/** Moves an appointment to another free slot, for a patient or for the practice. */
export function RescheduleAppointment({
  navigation,
  route: { params },
}: ScreenProps<'RescheduleAppointmentScreen'>) {
  const acting = useActing();
  const strip = useDayStrip();
  const date = strip.currentDate;
  const body = dayBody(params, acting, date);
  const day = useLoaded([body], async (need) => {
    const answers = await askForDay(need, body, (sent) =>
      fetchRescheduleConsultationTiming(sent, 'clinic_id' in body, !params.isDoctor),
    );
    return readDay(answers, date, 'moving', new Date());
  });
  const slots = day.face === 'ready' ? day.data : undefined;
  const choice = useSlotChoice(slots);
  const [asked, setAsked] = useState<BookingTimeSlot>();
  // A new day takes the chosen slot away, and the question with it.
  const isOffered = asked === choice.selectedSlot;
  const question = asked && isOffered && questionOf(params, date, asked.start_time);

  function askToProceed() {
    Keyboard.dismiss();
    if (!choice.selectedSlot) return sayNoSlotChosen();
    // The practice's list forgets what it has kept of that day.
    setItem('rescheduleDate', toMoment(date));
    setAsked(choice.selectedSlot);
  }

  function proceed() {
    if (!asked || !navigation.isFocused()) return;
    navigation.goBack();
    void move(params, acting, date, asked.id);
  }

  return (
    <Page
      title="Reschedule Appointment"
      goBack={navigation.goBack}
      overlays={
        question && (
          <ConfirmationAlertModal
            imageIcon="calendar-clock-outline"
            title="Do You Want To Proceed?"
            containt={
              <Text>
                Your <Text variant="strong">{question.type}</Text>
                {question.between}
                <Text variant="strong">{question.when}</Text>
              </Text>
            }
            positiveBtnTitle="Yes"
            positiveAction={proceed}
            negativeBtnTitle="No"
            negativeAction={() => setAsked(undefined)}
          />
        )
      }
    >
      <Panel style={{ paddingTop: 4 }}>
        <CalendarRow currentDate={date} maxDate={strip.maxDate} onPick={strip.pick} />
        <DateSelectorStrip {...strip.stripProps} />
        <DayOfSlots day={day} strip={strip} choice={choice} />
        {slots && !slots.nextAvailableSlotDate && (
          <Button title="Reschedule" disabled={!choice.isSlotChanged} onPress={askToProceed} />
        )}
      </Panel>
    </Page>
  );
}
