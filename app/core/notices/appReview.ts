import { AppEventBus } from '@/core/eventBus';
import { UserData, type UserRecord } from '@/core/session/userData';
import {
  doctorRatingPopUpDetails,
  doctorShowRatingPopUp,
  patientRatingPopUpDetails,
  patientShowRatingPopUp,
} from '@/services/accounts';

export const APP_REVIEW_EVENT = 'changeAppReviewPopUp';

export const AppReviewDialog = {
  showAppReviewDialog: () => AppEventBus.emit(APP_REVIEW_EVENT, { isVisible: true }),
  hideAppReviewDialog: () => AppEventBus.emit(APP_REVIEW_EVENT, { isVisible: false }),
};

/** Asks the backend whether it is time to ask for a rating, and does so. */
export async function checkIfRatingPopNeedsToShow(): Promise<void> {
  const request = ratingRequest(UserData);
  const ask = request.isPatient ? patientShowRatingPopUp : doctorShowRatingPopUp;
  try {
    const reply = await ask(request.body);
    if (reply?.show_rating_popup === true) AppReviewDialog.showAppReviewDialog();
  } catch {
    // A prompt that can't be asked for is no loss to the user.
  }
}

/** Records the answer; nobody waits for it. */
export function callRedirectionApi(redirected_for_feedback: '0' | '1'): void {
  const { isPatient, body } = ratingRequest(UserData);
  const send = isPatient ? patientRatingPopUpDetails : doctorRatingPopUpDetails;
  send({ redirected_for_feedback, ...body }).catch(() => {});
}

export function ratingRequest(user: UserRecord): {
  isPatient: boolean;
  body: Record<string, unknown>;
} {
  if (user.user_type === 'patient') {
    return {
      isPatient: true,
      body: { 'authorizer-principal-id': { user_type: '2' }, patient_id: user.user_id },
    };
  }
  const isStaff = user.user_type === 'staff';
  const user_type = isStaff ? '3' : '1';
  return {
    isPatient: false,
    body: {
      'authorizer-principal-id': { user_type },
      user_type,
      user_id: isStaff ? user.staff_id : user.user_id,
    },
  };
}
