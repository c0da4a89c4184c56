import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useLoader } from '@/core/requests/load';
import { currentActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { practiceToday } from '@/core/time/india';
import { bookingDocuments } from '../booking/documents';
import { StepBody, StepPage, type StepScroll } from '../booking/StepPage';
import { currentBooking } from '../booking/state';
import { FutureAppointments } from './FutureAppointments';
import { PatientDetailForm } from './PatientDetailForm';
import { placeBooking } from './placeBooking';
import { useBookingForm } from './useBookingForm';
import { fields } from './validation';

/** Step 2 of a booking at the desk: who comes. Its button places the booking. */
export function SelectPatientScreen({
  navigation,
  route: { params },
}: ScreenProps<'SelectPatientScreen'>) {
  const doctorId = params.doctorId ?? UserData.user_id;
  const form = useBookingForm(doctorId);
  const scroll = useRef<StepScroll>(null);
  const [isSaving, setIsSaving] = useState(false);
  useLoader('busy', isSaving);
  useEffect(() => navigation.addListener('focus', () => bookingDocuments().detach()), [navigation]);

  const book = async () => {
    const errors = await form.validate();
    if (!navigation.isFocused()) return;
    const failed = fields.filter((field) => errors[field]);
    if (failed.length > 0) {
      const first = failed.map((field) => form.rows[field]).find(Boolean);
      return first ? scroll.current?.show(first) : undefined;
    }
    const context = {
      params: { ...params, doctorId },
      actor: currentActing(),
      uhids: form.uhids,
      today: practiceToday(),
    };
    const review = await placeBooking(currentBooking(), context, () => navigation.isFocused());
    if (review && navigation.isFocused()) openRoute(navigation, 'ReviewAndShare', review);
  };

  const saveAndContinue = async () => {
    Keyboard.dismiss();
    setIsSaving(true);
    await book();
    setIsSaving(false);
  };

  return (
    <StepPage title="Select Patient" stack="2/3" goBack={() => navigation.goBack()}>
      <StepBody
        ref={scroll}
        button={{
          title: 'Save & Continue',
          disabled: form.isBlocked || isSaving,
          onPress: saveAndContinue,
        }}
      >
        <FutureAppointments />
        <PatientDetailForm form={form} />
      </StepBody>
    </StepPage>
  );
}
