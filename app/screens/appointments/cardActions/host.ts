import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/store';
import { palette } from '@/core/theme';
import { getFormattedDateForFollowupPrescription } from '@/core/time/dates';
import type { ServiceReply } from '@/services/request';
import type { AppointmentCardModel } from '../cardModel/types';
import { baseBody } from '../cardRules';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from '../query';

/** What a card can show above the screen. */
export type CardSheet =
  | 'menu'
  | 'vitals'
  | 'cancel'
  | 'reschedule'
  | 'noShow'
  | 'details'
  | 'uhid'
  | 'documents'
  | 'purpose';

/** Where a card stands: the list, the search, or a patient's history. */
export interface CardPlace {
  navigation: AppNavigation;
  /** The host shows the cancel dialog itself. */
  isFromDoctorDashboard?: boolean;
  setSelectedAppointmentData?: (appointment: AppointmentCardModel) => void;
  setisShowCancelModal?: (isShown: boolean) => void;
  /** The host shows the details too: what is typed there outlives a card that leaves its list. */
  onShowDetails?: (appointment: AppointmentCardModel, isEditUHIDPress: boolean) => void;
  /** The card belongs to a patient's history, which has a refresh of its own. */
  isFromMyPatientsDetail?: boolean;
  refreshAppt?: (reload?: boolean) => void;
  /** Lets the host stop its own swiping while a dialog is open. */
  setDisableSwipeCallback?: (isDisabled: boolean) => void;
}

/** What an action of a card works with. */
export interface CardHost extends CardPlace {
  card: AppointmentCardModel;
  store: { getState(): RootState; dispatch(action: Action): void };
  open: (sheet: CardSheet) => void;
}

/** In which clinic the card stands: null in the doctor's own practice. */
export function cardClinicId({ ClinicModuleReducer }: RootState): string | null {
  const { isMyClinic = true, selectedClinic } = ClinicModuleReducer;
  return isMyClinic ? null : selectedClinic.clinic_id;
}

export const isStaff = ({ store }: CardHost) => store.getState().ClinicModuleReducer.isStaff;

export const requestBody = (host: CardHost) =>
  baseBody(UserData, isStaff(host), host.card.appointment_id);

/** Handed to the screens that the card opens. Only a patient's history has one. */
export const hostRefresh =
  ({ refreshAppt }: CardPlace) =>
  (reload?: boolean) =>
    refreshAppt?.(reload);

/** Asks for the list anew after something has changed. */
export function refreshCard({ store, isFromMyPatientsDetail, refreshAppt }: CardHost): void {
  setTimeout(() => {
    if (isFromMyPatientsDetail) return refreshAppt?.();
    const { ClinicModuleReducer, DoctorApptReducer } = store.getState();
    const day = getFormattedDateForFollowupPrescription(DoctorApptReducer.selectedDate, true);
    store.dispatch({
      type: FETCH_DOCTOR_APPT_EVENT,
      payload: dayQuery(ClinicModuleReducer, day),
      params: { hideLoader: true },
    });
  }, 10);
}

export const sayFailure = ({ message }: Answer) => showSnackBar(message, palette.red, true);
export const saySuccess = (message: string) => showSnackBar(message, palette.successColor, true);

/** A request of the card: the loader while it runs, and a message if it fails. */
export async function askForCard<Reply extends ServiceReply>(
  call: () => Promise<Reply>,
  isSilent = false,
): Promise<Answer<Reply>> {
  const answer = await ask(call, { loader: isSilent ? undefined : 'busy', say: false });
  if (!answer.ok) sayFailure(answer);
  return answer;
}

/** A request that changes the appointment: then the list is fetched and the server's message shown. */
export async function changeAppointment(
  host: CardHost,
  call: () => Promise<ServiceReply>,
): Promise<void> {
  const answer = await askForCard(call);
  if (!answer.ok) return;
  refreshCard(host);
  saySuccess(answer.message);
}
