/*
 * Opens the screens that finish what a card's menu begins: receipt, invoice, vitals, prescription,
 * documents, education and booking. Each function picks the route's parameters from the card, and
 * several add `hostRefresh` so that the opened screen can renew a patient's history. Only the
 * receipt actions send a request first, and they go no further if it fails.
 */
import { openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { doctorShareReceipt } from '@/services/appointments';
import { parseAppointmentObj } from '@/services/parsers';
import { mayEditPrescription, receiptBody } from '../cardRules';
import { askForCard, type CardHost, hostRefresh, isStaff, refreshCard, saySuccess } from './host';

/** Actions that open the screen that does the rest. */

const askForReceipt = (host: CardHost, isShared: boolean) =>
  askForCard(() => doctorShareReceipt(receiptBody(host.card, UserData, isStaff(host), isShared)));

export async function viewReceipt(host: CardHost): Promise<void> {
  const answer = await askForReceipt(host, false);
  if (!answer.ok) return;
  // The link exists only in the reply, so the viewer can't open before the request has succeeded.
  // The refresh follows, on a short timer of its own.
  openRoute(host.navigation, 'FileViewer', {
    incomingURL: answer.reply.invoice_link,
    incomingType: 'pdf',
    incomingFileName: 'Receipt',
  });
  refreshCard(host);
}

/**
 * Same request as for viewing, but with the shared flag set. No screen opens here, so the server's
 * message is the only sign of success.
 */
export async function shareReceipt(host: CardHost): Promise<void> {
  const answer = await askForReceipt(host, true);
  if (!answer.ok) return;
  saySuccess(answer.message);
  refreshCard(host);
}

/** The invoice screen, or with `editReciept` the same one on a raised invoice. */
export const openInvoice = (more?: { editReciept: true }) => (host: CardHost) => {
  // `more` is spread last and may be undefined, which adds nothing: a new invoice then carries no
  // `editReciept` key at all.
  const { card } = host;
  openRoute(host.navigation, 'MarkCheckInScreen', {
    appointmentId: card.appointment_id ?? '',
    doctorId: card.doctor_id,
    isPartial: card.partial_payment_filter,
    refreshList: hostRefresh(host),
    orderId: card.order_id,
    isResource: card.isResource,
    clinicId: card.clinic_id,
    isClinic: card.clinic_id,
    paymentMethod: card.appointment_payment_method,
    appointmentStartTime: card.appointment_start_time,
    ...more,
  });
};

/**
 * Called in two steps: the outer call fixes the mode when the action table is built, the inner one
 * reads the card at the moment of the tap.
 */
export const openVitals = (more?: { editVitals: true }) => (host: CardHost) => {
  const { appointment_id, doctor_id, patient_gender } = host.card;
  openRoute(host.navigation, 'AddOrEditVitals', {
    appointmentId: appointment_id,
    doctorId: doctor_id,
    patientGender: patient_gender,
    refreshList: hostRefresh(host),
    ...more,
  });
};

/**
 * Shared by viewing and editing, so both open the same screen with the same base. Comparing with
 * true turns a missing flag into a plain false.
 */
const prescriptionParams = (host: CardHost) => ({
  appointment_id: host.card.appointment_id,
  editTime: host.card.prescriptionEditAllowedTime,
  appointment: host.card,
  refreshMyCard: hostRefresh(host),
  isFromMyPatientsDetail: host.isFromMyPatientsDetail === true,
});

export function viewPrescription(host: CardHost): void {
  openRoute(host.navigation, 'PrescriptionMainView', {
    ...prescriptionParams(host),
    isHideEdit: true,
  });
}

/** The model was made a while ago: its time may have run out since. */
export function editPrescription(host: CardHost, action: string): void {
  // Checked against the clock at the tap, not against the `isPresEditAllowed` stored in the model.
  // A card built at 18:30 with a limit of 18:40 still lists the action at 18:45.
  if (!mayEditPrescription(host.card, new Date())) {
    showSnackBar(`Time has already expired for ${action}, please refresh`);
    return;
  }
  // One runner serves Create, Edit, Upload and Manage; `actionButtonType` tells the screen which
  // of them was tapped.
  openRoute(host.navigation, 'PrescriptionMainView', {
    ...prescriptionParams(host),
    isInProgress: host.card.appointment_status === 'in progress',
    isHideEdit: false,
    actionButtonType: action,
  });
}

export function openDocuments({ navigation, card }: CardHost): void {
  openRoute(navigation, 'DocumentsScreen', {
    appointmentId: String(card.appointment_id),
    doctor_id: card.doctor_id,
  });
}

export function shareEducation({ navigation, card }: CardHost): void {
  // Takes the parsed form of the appointment, as `joinCall` does, instead of the card itself.
  openRoute(navigation, 'AddNVRContent', {
    doNotNavigate: true,
    appointment: parseAppointmentObj(card),
    isDoctor: true,
    patient_id: card.patient_id,
    isFromApptHistory: true,
  });
}

/** Always a new screen: one booking can lead to the next. */
export function addBooking({ navigation, card }: CardHost): void {
  navigation.push('PresentDayAddBooking', {
    orderId: card.order_id,
    doctorId: card.doctor_id,
    isResource: card.isResource,
    clinicId: card.clinic_id,
    appointmentId: card.appointment_id,
    appointment_payment_method: card.appointment_payment_method,
    patientId: card.patient_id,
    patient_account_id: card.patient_account_id,
    patient_dob: card.patient_dob,
  });
}
