import type { Service } from '../records';
import { patientPrice } from './bookings';

/** What a patient pays online after the discount. */
const discountedFee = ({ fees, discount_percentage }: Service) =>
  patientPrice(fees * (1 - discount_percentage / 100));

/** Minutes by `slot_type`; any other length is its own code. */
const codedMinutes: Record<number, number> = { 0: 15, 1: 30, 2: 45, 3: 60, 6: 3, 7: 2 };

export const minutesOfCode = (code: number): number => codedMinutes[code] ?? code;

const codeOf = (minutes: number) =>
  Object.entries(codedMinutes).find(([, each]) => each === minutes)?.[0] ?? String(minutes);

const prices = (service: Service) => ({
  fees: String(service.fees),
  discount_percentage: service.discount_percentage ? String(service.discount_percentage) : '',
  discounted_amount: service.discount_percentage ? discountedFee(service).toFixed(2) : '',
  instruction: service.instruction,
  online_payment_enabled: service.online_payment_enabled ? 'True' : 'False',
});

export const settingsRecord = (service: Service) => ({
  id: service.id,
  slot_type: codeOf(service.minutes),
  reduced_day_count: String(service.validity_days),
  ...prices(service),
});

export const procedureRecord = (service: Service) => ({
  id: service.id,
  doctor_id: service.doctor_id,
  procedure_name: service.procedure_name,
  consultation_duration: String(service.minutes),
  slot_type: codeOf(service.minutes),
  ...prices(service),
  is_active: service.is_active ? 'True' : 'False',
  is_dseleted: 'False',
  common_procedure: service.is_common ? 'True' : 'False',
});
