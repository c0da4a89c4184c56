import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { endVideoConnection } from '@/services/consultation';
import type { AppointmentRecord } from '@/services/parsers';

/** Ends a consultation that was left on hold, and goes on to what is shared after it. */
export async function endHoldCall(
  { navigation }: { navigation: AppNavigation },
  appointment: Partial<AppointmentRecord>,
): Promise<void> {
  const answer = await ask(() => endVideoConnection({ appointment_id: appointment.id }), {
    loader: 'busy',
    accept: [200, 515],
    say: false,
  });
  if (answer.ok) {
    navigation.push('AddNVRContent', {
      doNotNavigate: true,
      appointment,
      isDoctor: true,
      isOnHold: true,
      patient_id: appointment.patient_id,
      isFromAfterConsultation: true,
    });
  } else {
    showSnackBar(answer.message);
  }
}
