import { CONSULTATION_TYPE } from '@/core/constants';
import { getFeesWithServiceTax, twoDecimals } from '@/core/money';
import type { Acting } from '@/core/session/acting';
import { durations, getConsultationDuration, slotTypeOf } from '../durations';
import { isActive } from '../pickerEntries';
import type { ConsultationSettings, Id, ProcedurePickerEntry } from '../records';
import { principalOf } from '../requests';

const { TELECONSULT_REGULAR, TELECONSULT_FOLLOWUP, PROCEDURE } = CONSULTATION_TYPE;

export const MAX_NAME = 160;
export const MAX_INSTRUCTIONS = 500;

export type FeeErrors = Partial<Record<'name' | 'duration' | 'fee' | 'days', string>>;

/** The settings of one type or procedure, as they are typed. */
export interface FeeForm {
  consultationType: number;
  /** None for a default type, and for a procedure that is yet to be created. */
  procedureId?: Id;
  name: string;
  isDisabled: boolean;
  /** -1 while none is chosen. */
  durationSelectedIndex: number;
  consultationFees: string;
  validityInDays: string;
  instructions: string;
  discount: string;
  discountedAmount: string | number;
  paymentEnabled: boolean;
  validationErrors: FeeErrors;
  /** What was changed since it was loaded. */
  own: Partial<FeeForm>;
}

export const emptyForm = (consultationType: number): FeeForm => ({
  consultationType,
  name: '',
  isDisabled: false,
  durationSelectedIndex: -1,
  consultationFees: '',
  // Follow-ups that nobody gave a validity could never be booked. Whoever wants none types the 0.
  validityInDays: consultationType === TELECONSULT_FOLLOWUP ? '' : '0',
  instructions: '',
  discount: '',
  discountedAmount: '',
  paymentEnabled: true,
  validationErrors: {},
  own: {},
});

const textOf = (value: unknown) => String(value ?? '');

function pricesOf(settings: ConsultationSettings, minutes: number | undefined) {
  const consultationFees = textOf(settings.fees);
  const discount = textOf(settings.discount_percentage).trim();
  return {
    durationSelectedIndex: durations.indexOf(minutes ?? 0),
    consultationFees,
    discount,
    discountedAmount: Number(settings.discounted_amount)
      ? textOf(settings.discounted_amount)
      : discountedFee(consultationFees, discount),
    instructions: textOf(settings.instruction),
    paymentEnabled: textOf(settings.online_payment_enabled).toLowerCase() === 'true',
  };
}

/** Several records are as unusable as none. */
export function typeForm(type: number, records: readonly ConsultationSettings[]): FeeForm {
  if (records.length !== 1) return emptyForm(type);
  const [settings] = records;
  return {
    ...emptyForm(type),
    ...pricesOf(settings, getConsultationDuration(settings.slot_type)),
    validityInDays: textOf(settings.reduced_day_count),
  };
}

export function procedureForm(entry: ProcedurePickerEntry): FeeForm {
  if (entry.id === undefined) return emptyForm(PROCEDURE);
  return {
    ...emptyForm(PROCEDURE),
    ...pricesOf(entry, getConsultationDuration(entry.consultation_duration, true)),
    procedureId: entry.id,
    name: entry.procedure_name,
    isDisabled: !isActive(entry),
    validityInDays: '',
  };
}

const percentOf = (discount: string) => Number.parseFloat(discount) || 0;

/** What patients see after the discount. */
export function discountedFee(fee: string, discount: string): string | number {
  const seen = getFeesWithServiceTax(fee);
  if (discount.trim() === '' || seen === '') return seen;
  return twoDecimals(seen - (seen * percentOf(discount)) / 100);
}

export const hasTooMuchDiscount = ({ discount }: FeeForm) => percentOf(discount) > 100;

/** The form with a change, and without the message that it may have mended. */
export const edited = (form: FeeForm, change: Partial<FeeForm>, mended?: keyof FeeErrors) => ({
  ...form,
  ...change,
  validationErrors: { ...form.validationErrors, ...(mended && { [mended]: undefined }) },
  own: { ...form.own, ...change },
});

/** What is stored by now, with what was changed here. */
export function formOverStored(stored: FeeForm, { own }: FeeForm): FeeForm {
  const form = { ...stored, ...own, own };
  if (!('discountedAmount' in own)) return form;
  return { ...form, discountedAmount: discountedFee(form.consultationFees, form.discount) };
}

export function withFee(form: FeeForm, typed: string): FeeForm {
  const consultationFees = Number(typed) < 0 ? '0' : typed;
  const discountedAmount = discountedFee(consultationFees, form.discount);
  return edited(form, { consultationFees, discountedAmount }, 'fee');
}

/** What is no number of at most two decimals is not taken. */
export function withDiscount(form: FeeForm, discount: string): FeeForm {
  if (!/^\d*(\.\d{0,2})?$/.test(discount)) return form;
  const discountedAmount = discountedFee(form.consultationFees, discount);
  return edited(form, { discount, discountedAmount }, 'fee');
}

/** Which fields a form has. */
export function fieldsOf({ consultationType: type, paymentEnabled }: FeeForm) {
  const isProcedure = type === PROCEDURE;
  const isRemote = type === TELECONSULT_REGULAR || type === TELECONSULT_FOLLOWUP;
  return {
    isProcedure,
    hasValidity: type === TELECONSULT_FOLLOWUP,
    hasPaymentChoice: !isRemote,
    takesDiscount: isRemote || isProcedure,
    showsDiscount: isRemote || (isProcedure && paymentEnabled),
  };
}

const isWhole = (text: string) => Number(text) === Number.parseInt(text, 10);

export function validate(form: FeeForm) {
  const { isProcedure, hasValidity, takesDiscount } = fieldsOf(form);
  const errors: FeeErrors = {};
  if (isProcedure && !form.name.trim()) errors.name = 'Please enter the procedure name';
  if (form.durationSelectedIndex < 0) errors.duration = 'Please select the consultation duration';
  if (!isWhole(form.consultationFees)) errors.fee = 'Please enter a valid consultation fees';
  if (hasValidity && !isWhole(form.validityInDays)) {
    errors.days = 'Please enter a valid number of days';
  }
  const discountFails = takesDiscount && hasTooMuchDiscount(form);
  return { errors, discountFails, isValid: !discountFails && Object.keys(errors).length === 0 };
}

const settingsBody = (form: FeeForm, who: Acting) => ({
  ...principalOf(who),
  fees: form.consultationFees,
  consultation_type: form.consultationType,
  discount_percentage: form.discount,
  discounted_amount: form.discountedAmount,
  reduced_day_count: form.validityInDays,
  instruction: form.instructions,
  enable_online_payment: form.paymentEnabled,
});

export const typeBody = (form: FeeForm, who: Acting) => ({
  ...settingsBody(form, who),
  slot_type: slotTypeOf(durations[form.durationSelectedIndex]),
});

export const procedureBody = (form: FeeForm, who: Acting) => ({
  ...settingsBody(form, who),
  consultation_duration: durations[form.durationSelectedIndex],
  add_instructions: form.instructions,
  consultation_fees: form.consultationFees,
  procedure_name: form.name,
  consultation_method: 'False',
  ...(form.procedureId !== undefined && {
    enable_procedure: !form.isDisabled,
    procedure_id: form.procedureId,
  }),
});
