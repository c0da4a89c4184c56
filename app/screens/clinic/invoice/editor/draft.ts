/*
 * Holds the rules for editing one invoice row, as pure functions that take a draft and give the
 * next one. openDraft or chosenDraft starts a draft, the with functions take typed text, and
 * recomputed derives the amounts from the row's subtotal. Text that is refused leaves the fields
 * as they were, at most with an error set. canSave and finishedRow then turn the draft into a row
 * for the invoice.
 */
import { DISCOUNT_TOO_HIGH } from '@/components/form/DiscountField';
import { CONSULTATION_TYPE, twoDecimalRegex } from '@/core/constants';
import { roundMoney, rupees } from '@/core/money';
import type { ProcedurePickerEntry } from '@/screens/schedule/records';
import { isAmountText } from '../payments';
import type { Id, ProcedureEditorParams, ReceiptProcedureRow } from '../records';
import { PAY_AT_CLINIC, saysOnline } from '../rows';
import { type SummaryLine, shownOnly } from '../summary';

export const REFUND_TOO_HIGH = 'Refund cannot be more than total amount';
export const FEE_TOO_LOW = 'Fee cannot be less than refund amount';

/** A row while it is edited. The fields are held as typed: "12." is on its way to "12.5". */
export interface Draft {
  row: ReceiptProcedureRow;
  fee: string;
  discount: string;
  refund: string;
  feeError: string;
  discountError: string;
  refundError: string;
  /** In the list of procedures; -1 for none. */
  position: number;
}

export const isReadOnly = ({ feesDetails }: Pick<ProcedureEditorParams, 'feesDetails'>): boolean =>
  saysOnline(feesDetails?.paymentMethod);

/**
 * Empty or unfinished text counts as 0, and "12." as 12.
 */
const numberOf = (text: string) => Number(text) || 0;
/**
 * "05" becomes "5", while "0" and "0.5" stay, since a zero goes only if a digit follows.
 */
const withoutLeadingZeros = (text: string) => text.replace(/^0+(?=\d)/, '');

function draftOf(row: ReceiptProcedureRow, position: number): Draft {
  return {
    row,
    fee: String(row.consultation_fee_in_rupees ?? ''),
    discount: String(row.discPercent ?? ''),
    refund: String(row.refund_in_rupees ?? ''),
    feeError: '',
    discountError: '',
    refundError: '',
    position,
  };
}

/** A procedure that is no longer offered has no place, and has to be chosen anew. */
function positionOf(row: ReceiptProcedureRow, entries: readonly ProcedurePickerEntry[]): number {
  // Procedures share one consultation type and are told apart by id, compared as text because 8
  // and "8" are the same one. Other entries are found by their type alone.
  return entries.findIndex(({ id, consultation_type }) =>
    consultation_type === CONSULTATION_TYPE.PROCEDURE
      ? String(id) === String(row.procedure_id)
      : consultation_type === row.consultation_type,
  );
}

export function openDraft(
  feesDetails: ReceiptProcedureRow | undefined,
  entries: readonly ProcedurePickerEntry[],
): Draft {
  const draft = draftOf(feesDetails ?? {}, feesDetails ? positionOf(feesDetails, entries) : -1);
  // A read-only row keeps its stored amounts; recomputing could show other figures than those that
  // were paid.
  return isReadOnly({ feesDetails }) ? draft : recomputed(draft);
}

/** Discount, total and final amount, from the subtotal and the entries. */
export function recomputed(draft: Draft): Draft {
  const { subTotal } = draft.row;
  // Without a subtotal there is nothing to compute from, as in a new row before a procedure is
  // chosen.
  if (subTotal === undefined) return draft;
  const percent = numberOf(draft.discount);
  // Rounded before it is taken off, so that the amounts shown add up: 10 percent of 333.3 is
  // 33.33, and 299.97 is left.
  const discount = roundMoney((subTotal * percent) / 100);
  const total = roundMoney(subTotal - discount);
  const final = roundMoney(total - numberOf(draft.refund));
  // The amounts are written even if the final one is below 0. The error that goes with it is what
  // keeps such a row from being saved.
  return {
    ...draft,
    refundError: final < 0 ? REFUND_TOO_HIGH : '',
    row: {
      ...draft.row,
      discount_percent: percent,
      discPercent: percent,
      discount_on_consultation_fee_in_rupees: discount,
      total_fee_in_rupees: total,
      final_amount_in_rupees: final,
    },
  };
}

export function withFee(draft: Draft, text: string): Draft {
  if (!isAmountText(text)) return draft;
  const fee = numberOf(text);
  // The fee is compared before any discount. With a refund of 100 a fee of 99 is refused here,
  // while 150 at 50 percent passes and gets its refundError from recomputed.
  if (numberOf(draft.refund) > fee) return { ...draft, feeError: FEE_TOO_LOW };
  const row = {
    ...draft.row,
    consultation_fee_in_rupees: fee,
    fee_in_rupees: fee,
    subtotal_in_rupees: fee,
    subTotal: fee,
  };
  return recomputed({ ...draft, row, fee: withoutLeadingZeros(text), feeError: '' });
}

export function withDiscount(draft: Draft, text: string): Draft {
  if (!twoDecimalRegex.test(text)) return draft;
  if (numberOf(text) > 100) return { ...draft, discountError: DISCOUNT_TOO_HIGH };
  const next = recomputed({ ...draft, discount: withoutLeadingZeros(text), discountError: '' });
  // A discount that leaves less than the refund is dropped and only its error is kept, so the
  // amounts still match the discount in the field.
  return next.refundError ? { ...draft, refundError: next.refundError } : next;
}

export function withRefund(draft: Draft, text: string): Draft {
  if (!isAmountText(text)) return draft;
  // Measured against the total after the discount, so a refund of the full total is allowed. A row
  // that has no total yet takes no refund above 0.
  const final = roundMoney((draft.row.total_fee_in_rupees ?? 0) - numberOf(text));
  if (final < 0) return { ...draft, refundError: REFUND_TOO_HIGH };
  // Only the final amount changes in the row; the refund itself stays in the draft until
  // finishedRow writes it.
  const row = { ...draft.row, final_amount_in_rupees: final };
  return { ...draft, row, refund: withoutLeadingZeros(text), refundError: '' };
}

/** What a doctor asks for a procedure, or for a kind of visit. */
export interface ProcedureFees {
  /** Its name. */
  consultation_type?: string;
  procedure_name?: string | null;
  procedure_id?: Id | null;
  consultation_fee_in_rupees: number;
  subtotal_in_rupees: number;
  igst_percent?: number;
  cgst_percent?: number;
  sgst_percent?: number;
}

/** A newly chosen procedure starts with its own fee, and without discount or refund. */
export function chosenDraft(entry: ProcedurePickerEntry, position: number, fees: ProcedureFees) {
  const fee = Number(fees.consultation_fee_in_rupees);
  // The position is kept in the row as selectedIndex too. If the reply names no procedure,
  // procedureName falls back to the picked entry's name.
  const row: ReceiptProcedureRow = {
    consultation_name: fees.consultation_type,
    procedureName: fees.procedure_name || entry.procedure_name,
    procedure_name: fees.procedure_name,
    procedure_id: fees.procedure_id,
    consultation_fee_in_rupees: fee,
    igstPercent: fees.igst_percent,
    cgstPercent: fees.cgst_percent,
    sgstPercent: fees.sgst_percent,
    subTotal: Number(fees.subtotal_in_rupees ?? fee),
    selectedIndex: position,
    consultation_type: entry.consultation_type,
    total_fee_in_rupees: fee,
    final_amount_in_rupees: fee,
    discount_on_consultation_fee_in_rupees: 0,
    discount_percent: 0,
    discPercent: 0,
  };
  // draftOf would put "0" into the discount field. Empty text leaves the field blank and keeps the
  // discount line out of the summary.
  return { ...draftOf(row, position), discount: '' };
}

export const canSave = ({ refundError, position }: Draft, isDefault = false): boolean =>
  refundError === '' && (isDefault || position >= 0);

/**
 * Writes the typed refund into the row, with empty text as 0, and fills in the payment method only
 * where the row has none.
 */
export const finishedRow = ({ row, refund }: Draft): ReceiptProcedureRow => ({
  ...row,
  refund_in_rupees: numberOf(refund),
  paymentMethod: row.paymentMethod || PAY_AT_CLINIC,
});

/**
 * Lists the amounts for display and changes nothing. Taxes are shown as percentages and added to
 * no sum here. The final amount is left out when it equals the subtotal, and the total never goes
 * below 0, even while the refund is too high.
 */
export function draftSummary({ row, discount, refund }: Draft) {
  const { discount_on_consultation_fee_in_rupees: saved, final_amount_in_rupees: final = 0 } = row;
  const refunded = numberOf(refund);
  const tax = (label: string, percent?: number) => ({ label, value: `${percent ?? 0}%` });
  return {
    lines: shownOnly<SummaryLine>([
      { label: 'Fee', value: rupees(roundMoney(row.consultation_fee_in_rupees), '') },
      tax('IGST', row.igstPercent),
      tax('CGST', row.cgstPercent),
      tax('SGST', row.sgstPercent),
      { label: 'Subtotal', value: rupees(row.subTotal, '') },
      discount !== '' &&
        saved !== undefined && {
          label: 'Discount',
          value: `${saved ? '-' : ''}${rupees(saved, '')}`,
          tone: 'saving',
        },
      refunded > 0 && { label: 'Refund', value: `-${rupees(refunded, '')}`, tone: 'saving' },
      final > 0 && final !== row.subTotal && { label: 'Final Amount', value: rupees(final, '') },
    ]),
    total: {
      label: 'Total',
      value: rupees(Math.max(0, (row.total_fee_in_rupees ?? 0) - refunded), ''),
    },
  };
}
