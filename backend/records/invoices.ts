import type { Charge, ConsultationType, Transaction } from './appointments';

/** What was done beyond the booking, and put on the invoice. */
export interface AddedProcedure extends Charge {
  id: string;
  /** The visit from whose card it was added. */
  appointment_id: string;
  consultation_type: ConsultationType;
  procedure_id: string;
  name: string;
  /** It stays on the invoice and costs nothing. */
  is_deleted: boolean;
}

/**
 * The bill of a visit, or of all visits of an order, whose id it has. What was booked, and what was
 * paid online for it, stands in the visits.
 */
export interface Invoice {
  id: string;
  added: AddedProcedure[];
  /** What the desk has taken, oldest first. */
  payments: Transaction[];
  /** What the desk has handed back, all in all. */
  paid_back: number;
  raised: { at: string; by: string } | null;
  /** How often its lines have changed, so that a copy from before is known. */
  version: number;
}
