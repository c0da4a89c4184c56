import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { actingUserId, UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { callMaskingAPI } from '@/services/appointments';

/** Has the backend connect the user and the patient by a phone call that hides both numbers. */
export async function apiMaskCall(appointment_id: string | number | undefined): Promise<void> {
  const { user_type, user_id } = UserData;
  const body = {
    appointment_id,
    user_id: user_type === 'staff' ? actingUserId() : user_id,
    user_type,
  };
  const answer = await ask(() => callMaskingAPI(body), {
    loader: 'busy',
    fallback: 'Something went wrong!',
    tone: palette.darkGrey,
  });
  if (answer.ok) showSnackBar('Call Initiated Successfully!', palette.successColor);
}

export const CallMasking = { apiMaskCall };
