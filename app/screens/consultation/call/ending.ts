import { AppEventBus } from '@/core/eventBus';
import { isFromInstantConsultationLink } from '@/core/links/consultationLink';
import { resetTo } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { kLogout } from '@/core/session/logout';
import { kNotableTime } from '@/core/time/clock';
import { ClinicOnHoldCard } from '@/screens/dashboard/events';
import { endVideoConnection } from '@/services/consultation';
import { getPrescription } from '@/services/prescriptionOutput';
import { goHome } from '../goHome';
import type { Call } from './Call';
import { disconnect, leaveRoom } from './room';

const NO_PRESCRIPTION = 511;
const ENDED = [200, 515];
const HAND_OVER_MS = 1000;
/** The call, the waiting screen and the fee entry. */
const INSTANT_SCREENS = 3;

/** Nobody waits for an end that comes by itself, and it may yet be refused. */
const manner = (isAuto: boolean) => ({ loader: isAuto ? undefined : 'busy', say: false }) as const;

/** The doctor's end begins with a look for the prescription. */
export async function getPrescriptionCall(call: Call, isAuto: boolean): Promise<void> {
  const { reply } = await ask(() => getPrescription(call.body), manner(isAuto));
  if (reply) await _endConfirmation(call, Number(reply.statusCode) === NO_PRESCRIPTION, isAuto);
}

export async function _endConfirmation(call: Call, askForPrescription: boolean, isAuto: boolean) {
  const body = { ...call.body, is_manual_end: !(isAuto && call.isDoctor) };
  const { ok, reply, message } = await ask(() => endVideoConnection(body), {
    ...manner(isAuto),
    accept: ENDED,
  });
  if (!reply || (isAuto && !ok)) return;
  AppEventBus.emit(kNotableTime);
  // The end has been dealt with meanwhile: by a second request, or on another device.
  if (call.isOver) return;
  if (!ok) {
    disconnect(call);
    call.set({ isPreviewShown: false });
    showSnackBar(message);
    return;
  }
  leaveRoom(call);
  call.hasTimeRunOut = isAuto;
  if (askForPrescription) call.set({ prescriptionPrompt: 'missing' });
  else if (call.isDoctor && !isAuto) thankYouPopupOkayBtnAction(call);
  else call.set({ isThankYouShown: true });
}

/** The time may have run out while the prescription was being written over the call. */
export async function reviewPrescriptionPrompt(call: Call): Promise<void> {
  const isAsked = () => call.state.prescriptionPrompt === 'missing';
  if (!isAsked()) return;
  const { ok } = await ask(() => getPrescription(call.body), { loader: 'busy', say: false });
  if (ok && isAsked()) closePrescriptionPrompt(call);
}

export function closePrescriptionPrompt(call: Call): void {
  call.set({ prescriptionPrompt: undefined, isThankYouShown: call.hasTimeRunOut });
  if (!call.hasTimeRunOut) thankYouPopupOkayBtnAction(call);
}

export function thankYouPopupOkayBtnAction(call: Call): void {
  if (!call.isOver) leaveRoom(call);
  if (call.role === 'receiver') {
    AppEventBus.emit(kLogout, true);
    return;
  }
  call.set({ isThankYouShown: false });
  call.later(HAND_OVER_MS, () => navigateToHomeScreen(call));
}

function navigateToHomeScreen({ navigation, params, isDoctor }: Call): void {
  const handOver = {
    doNotNavigate: true,
    appointment: params,
    isDoctor: params.isDoctor,
    patient_id: params.appointment.patient_id,
    isFromAfterConsultation: true,
  };
  if (isDoctor) resetTo(navigation, 'AddNVRContent', handOver);
  else resetTo(navigation, 'rateScreen', handOver);
}

/** Leaves without ending: the meeting stays open, and the home offers to join it again. */
export function handleBackButtonClick(call: Call): void {
  // After the end the hand-over is on its way; a second press must not leave a second screen.
  if (call.isOver) return;
  leaveRoom(call);
  AppEventBus.emit(kNotableTime);
  AppEventBus.emit(ClinicOnHoldCard);
  const { navigation, isDoctor } = call;
  if (!navigation.canGoBack()) goHome(navigation, isDoctor);
  else if (isDoctor && isFromInstantConsultationLink) navigation.pop(INSTANT_SCREENS);
  else navigation.goBack();
}
