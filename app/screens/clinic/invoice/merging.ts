import { amountOf } from './amounts';
import { newPayments, nextKey, paymentKey, paymentMethods, REFUND } from './payments';
import type { Invoice, OfflinePaymentRow, ReceiptProcedureRow, StoredPayment } from './records';
import { lineName, lineWords } from './rows';

/**
 * What is stored, and what is on the screen. Whether something that was sent without an answer has
 * arrived can only be seen in the stored copy, so the screen notes what it sends.
 */
interface Merged {
  invoice: Invoice;
  /** Somebody else has changed the invoice. */
  isNews: boolean;
}

function takeFirst<Item>(items: Item[], isMeant: (item: Item) => unknown): Item | undefined {
  const place = items.findIndex(isMeant);
  return place < 0 ? undefined : items.splice(place, 1)[0];
}

function shownMethod(method: string): string {
  const label = `By ${method}`;
  const isListed = paymentMethods.some((each) => each.label.toLowerCase() === label.toLowerCase());
  return isListed ? label : method;
}

const letters = (text: string | null | undefined) =>
  (text ?? '').toLowerCase().replace(/[\s.]/g, '');

/** The same before it is posted, as it is stored, and as it is shown. */
const paymentWords = ({ payment_method, amount, transaction_id }: StoredPayment): string =>
  [letters(payment_method).replace(/^by/, ''), Number(amount), letters(transaction_id)].join();

/** Shows the stored payments, followed by what is typed and not among them. */
export function withStored(invoice: Invoice, entries: readonly StoredPayment[]): Merged {
  const left = [...invoice.payments];
  let isNews = false;
  let key = nextKey(invoice);
  const rows = entries
    .filter(({ payment_method }) => payment_method !== REFUND)
    .map((entry) => {
      const words = paymentWords(entry);
      const own = takeFirst(left, (row) =>
        entry.payment_key && !row.isDisabled
          ? paymentKey(invoice, row) === entry.payment_key
          : (row.isDisabled || row.isSent) && paymentWords(row) === words,
      );
      if (!own || paymentWords(own) !== words) isNews = true;
      return {
        ...entry,
        key: own?.key ?? key++,
        payment_method: shownMethod(entry.payment_method),
        transaction_id: entry.transaction_id ?? '',
        amount: Number(entry.amount),
        isDisabled: true,
      };
    });
  const typed = newPayments(invoice);
  // A list that lags behind would make what is paid look due again.
  const others = left.filter((row) => row.isDisabled || typed.includes(row));
  const refund = entries.findLast(({ payment_method }) => payment_method === REFUND);
  return {
    invoice: {
      ...invoice,
      payments: rows.length > 0 ? [...rows, ...others] : invoice.payments,
      refund: refund ?? invoice.refund,
    },
    isNews,
  };
}

const idOf = ({ appointment_id, check_in_id }: ReceiptProcedureRow): string =>
  String(appointment_id || check_in_id || '');

/**
 * Lays the lines that are typed here over the stored ones. Of a line that somebody else has changed,
 * the stored copy stays.
 */
export function withTyped(stored: Invoice, shown: Invoice): Merged {
  const left = [...shown.rows];
  let isNews = false;
  const rows = stored.rows.map((row) => {
    const words = lineWords(row);
    const mayBe = (known: string) => known.startsWith(`${lineName(row)},`);
    const own = takeFirst(left, (each) =>
      idOf(each) ? idOf(each) === idOf(row) : each.known?.some(mayBe),
    );
    if (own?.known?.includes(words)) {
      const { check_in_id, invoice_version } = row;
      return { ...own, check_in_id, invoice_version, known: [words] };
    }
    isNews = true;
    return row;
  });
  const added = left.filter((row) => !idOf(row));
  return {
    invoice: {
      ...stored,
      rows: [...rows, ...added],
      openingId: shown.openingId,
      payments: shown.payments,
      refund: shown.refund,
    },
    isNews: isNews || added.length < left.length,
  };
}

const eachNew = (
  invoice: Invoice,
  update: (row: OfflinePaymentRow) => OfflinePaymentRow,
): Invoice => {
  const sent = newPayments(invoice);
  const payments = invoice.payments.map((row) => (sent.includes(row) ? update(row) : row));
  return { ...invoice, payments };
};

/** Noted before they go out: from then on they may have arrived. */
export const asPosted = (invoice: Invoice): Invoice =>
  eachNew(invoice, (row) => ({ ...row, isSent: true }));

/** The backend has taken what was posted: it counts, and can't go out again. */
export const asTaken = (invoice: Invoice): Invoice =>
  eachNew(invoice, (row) => ({ ...row, amount: amountOf(row), isDisabled: true }));

/** Noted before the lines go out. */
export const asSaved = (invoice: Invoice): Invoice => ({
  ...invoice,
  rows: invoice.rows.map((row) => ({ ...row, known: [...(row.known ?? []), lineWords(row)] })),
});
