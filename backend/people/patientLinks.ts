import { receiptPage } from '../billing/receiptPage';
import { addMinutes } from '../dates';
import { KEPT_LINK_LIFE_MS } from '../http/storage';
import type { Request } from '../operation';
import type { Appointment } from '../records';
import { appointmentRecord } from '../views';

/**
 * The text messages that bring a patient what was shared. The application tells their links apart by
 * words in them: "invoice" with "html", and "appointment_id". A text is opened weeks later, too.
 */

const keptLink = ({ practice, origin }: Request, key: string) =>
  practice.storage.link(key, origin, KEPT_LINK_LIFE_MS);

/** Whoever never heard the answer shares the same file again: within a minute its link goes out once. */
function sendLink(request: Request, appointment: Appointment, what: string, link: string): void {
  const { records, practice, now } = request;
  const { phone_no, doctor_name } = appointmentRecord(records, appointment);
  const [file] = link.split('?');
  const isSent = practice.signIn.messages.some(
    ({ to, text, at }) => to === phone_no && text.includes(file) && addMinutes(at, 1) > now,
  );
  if (!isSent) practice.signIn.sendText(phone_no, `Your ${what} from ${doctor_name}: ${link}`);
}

const ON_A_SCREEN = `<style>body { margin: 16px } .sums { width: auto }
@media (max-width: 500px) { th, td { padding: 6pt 3pt; font-size: 8.5pt; overflow-wrap: normal } }</style>`;

export function sendInvoiceLink(request: Request, appointment: Appointment): void {
  const key = `invoices/${appointment.id}/invoice.html`;
  const page = Buffer.from(receiptPage(request.records, appointment) + ON_A_SCREEN);
  request.practice.storage.put(key, 'text/html; charset=utf-8', page);
  sendLink(request, appointment, 'invoice', keptLink(request, key));
}

export function sendPrescriptionLink(request: Request, appointment: Appointment, key: string) {
  const link = `${keptLink(request, key)}&appointment_id=${appointment.id}`;
  sendLink(request, appointment, 'prescription', link);
}
