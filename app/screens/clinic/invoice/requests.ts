import { showSnackBar } from '@/core/notices/snackbar';
import { ask, isOk } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import type { Load } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import {
  addMultiplePaymentList,
  getEditReceiptDetailsById,
  getMultiplePaymentList,
  getReceiptDetailsById,
  resourceDoctorRaiseEditInvoiceRev,
} from '@/services/clinic';
import type { ReplyOf } from '@/services/request';
import { asOneWrite } from '@/services/unanswered';
import { amountsOf } from './amounts';
import { doctorIdOf, invoicePayload } from './payload';
import { newPayments, posted, refundRow, withLocked, withStored } from './payments';
import type { Invoice, InvoiceParams, RaisedInvoice, StoredPayment } from './records';
import { type ReceiptReply, readInvoice } from './rows';

/** What is on the screen is no longer what is stored. */
const OUTDATED = 409;

/** The second says that nothing was paid yet. */
const PAYMENTS_READ = { accept: [200, 404] };

const entriesOf = (reply: ReplyOf<typeof getMultiplePaymentList>): StoredPayment[] =>
  reply.data?.multiple_payment_method_details ?? [];

/** Submits without an answer so far, by their invoice. */
const running = new Map<string, Promise<unknown>>();
const invoiceId = ({ orderId, appointmentId }: InvoiceParams) => String(orderId || appointmentId);

/** A line that is gone keeps nobody from an invoice for longer. */
const LONGEST_WAIT_MS = 30_000;

async function untilSubmitted(params: InvoiceParams): Promise<void> {
  const submit = running.get(invoiceId(params));
  if (!submit) return;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const patience = new Promise<void>((end) => {
    timer = setTimeout(end, LONGEST_WAIT_MS);
  });
  await Promise.race([submit, patience]);
  clearTimeout(timer);
}

/**
 * Without the stored payments there is no invoice: what is paid would be asked for again. Whoever has
 * left the screen during a submit finds what came of it.
 */
export async function loadInvoice(params: InvoiceParams, need: Need): Promise<Invoice> {
  await untilSubmitted(params);
  const { appointmentId: appointment_id, orderId, editReciept = false } = params;
  const [raised, booked, stored] = await Promise.all([
    need(
      () =>
        getEditReceiptDetailsById({
          doctor_id: doctorIdOf(params, UserData),
          appointment_id,
          order_id: orderId,
          staff_id: UserData.staff_id ?? null,
        }),
      editReciept ? {} : { accept: () => true },
    ),
    editReciept
      ? undefined
      : need(() => getReceiptDetailsById({ appointment_id, order_id: orderId ?? '' })),
    need(() => getMultiplePaymentList({ appointment_id }), PAYMENTS_READ),
  ]);
  // The card that led here may not know yet that the invoice has been raised.
  const isEdit = isOk(raised);
  const openingId = Date.now().toString(36) + Math.random().toString(36).slice(2);
  const invoice = readInvoice((isEdit ? raised : booked) as ReceiptReply, isEdit, openingId);
  return withStored(invoice, entriesOf(stored));
}

/**
 * Posts the new payments, reads them back, and raises the invoice. Each step that has succeeded shows
 * at once. Where somebody else was faster, it is said, and what is stored now is shown.
 */
export async function submitInvoice(
  shown: Invoice,
  params: InvoiceParams,
  { change, reload }: Pick<Load<Invoice>, 'change' | 'reload'>,
): Promise<RaisedInvoice | undefined> {
  const id = invoiceId(params);
  const submit = asOneWrite(async () => {
    const { paid, overtaken } = await recordPayments(shown, params, change);
    const answer = paid && (await raiseInvoice(paid, params, amountsOf(shown).pending));
    return { answer, overtaken };
  });
  running.set(id, submit);
  const { answer, overtaken } = await submit;
  if (running.get(id) === submit) running.delete(id);
  if (overtaken || Number(answer?.reply?.statusCode) === OUTDATED) await reload();
  if (overtaken) change(withTypedFrom(overtaken));
  if (!answer?.ok) return undefined;
  return { markedTime: answer.reply.marked_time ?? '', invoiceLink: answer.reply.invoice_link };
}

/** The lines as somebody has saved them meanwhile, with the payments typed here. Where nobody has, all stays. */
const withTypedFrom =
  (typed: Invoice) =>
  (stored: Invoice): Invoice => {
    const { openingId, payments, refund } = typed;
    return stored.header.invoice_version === typed.header.invoice_version
      ? typed
      : { ...stored, openingId, payments, refund };
  };

function raiseInvoice(invoice: Invoice, params: InvoiceParams, shownPending: number) {
  const payload = invoicePayload(invoice, params, UserData, shownPending);
  return ask(() => resourceDoctorRaiseEditInvoiceRev(payload, invoice.isEdit), {
    tone: palette.darkGrey,
  });
}

/** A post may be sent again: the backend knows each payment by its key. */
async function recordPayments(
  shown: Invoice,
  { appointmentId: appointment_id }: InvoiceParams,
  change: Load<Invoice>['change'],
): Promise<{ paid?: Invoice; overtaken?: Invoice }> {
  const sent = newPayments(shown);
  const multiple_payment_method_details = [
    refundRow(shown),
    ...sent.map((row) => posted(shown, row)),
  ];
  const post = await ask(
    () => addMultiplePaymentList({ appointment_id, multiple_payment_method_details }),
    { tone: palette.red2 },
  );
  if (!post.ok && Number(post.reply?.statusCode) !== OUTDATED) return {};

  const known = post.ok ? withLocked(shown, sent) : shown;
  const stored = await ask(() => getMultiplePaymentList({ appointment_id }), {
    ...PAYMENTS_READ,
    say: false,
  });
  const read = stored.ok ? withStored(known, entriesOf(stored.reply)) : known;
  // A list that lags behind the post would make the payments look due again.
  const invoice = amountsOf(read).totalPaidFee >= amountsOf(known).totalPaidFee ? read : known;
  change(() => invoice);
  if (!post.ok) return { overtaken: invoice };
  if (stored.reply) return { paid: invoice };
  showSnackBar(stored.message, palette.red2);
  return {};
}
