import type { ProcedureSettings } from '@/screens/schedule/records';

export type Id = string | number;

/** What a line of the invoice has under the same name in a reply and on the screen. In rupees. */
interface Line {
  procedure_id?: Id | null;
  procedure_name?: string | null;
  consultation_name?: string;
  consultation_fee_in_rupees?: number;
  convenience_fee_in_rupees?: number;
  gst_in_rupees?: number;
  subtotal_in_rupees?: number;
  discount_percent?: number;
  discount_on_consultation_fee_in_rupees?: number;
  /** After the discount. */
  total_fee_in_rupees?: number;
  /** After the refund too. */
  final_amount_in_rupees?: number;
  refund_in_rupees?: number;
  /** Paid online in advance. */
  partial_amount?: number;
  /** Of a line that is stored with the invoice. */
  check_in_id?: Id | null;
  is_deleted?: boolean;
  inclinic_payment_mode?: string;
  inclinic_payment_reference?: string;
  /** Of a booked line; an order has several. */
  appointment_id?: Id;
  /** Of a booked line: how often the invoice was saved. It goes back as it came. */
  invoice_version?: number;
}

/**
 * A line as the backend sends it. The patient and the time are read from the first. A booked one goes
 * back with all that it brought.
 */
export interface ReceiptDetail extends Line {
  patient_name?: string;
  formatted_uhid?: string;
  phone_no?: string;
  appointment_date?: string;
  appointment_start_time?: string;
  payment_method?: string;
  appointment_type?: string;
  /** A word for what was booked, a code for what was added. */
  consultation_type?: string | number;
  cgst_percent?: number;
  igst_percent?: number;
  sgst_percent?: number;
}

/** A line of "Consultation Details". */
export interface ReceiptProcedureRow extends Line {
  procedureName?: string;
  paymentMethod?: string;
  consultation_type?: number | null;
  fee_in_rupees?: number;
  /** What the discount is taken from. */
  subTotal?: number;
  oSubTotal?: number;
  discPercent?: number;
  cgstPercent?: number;
  igstPercent?: number;
  sgstPercent?: number;
  /** Of a booked line: what it came to at the checkout. */
  finalPaidFee?: number;
  /** Its place in the editor's list of procedures. */
  selectedIndex?: number;
  /** What the backend may have of it (`lineWords`): as it was read, and as it was sent since. */
  known?: string[];
}

/** A payment taken at the clinic, as it is stored. */
export interface StoredPayment {
  payment_method: string;
  amount: number | string;
  transaction_id?: string | null;
  /** That under which it was posted. */
  payment_key?: string;
}

export interface OfflinePaymentRow {
  /** Tells the rows apart while they come and go. */
  key: number;
  /** A label of the method list, what was typed under "Others", or empty. */
  payment_method: string;
  transaction_id: string;
  /** As typed; a number once it is stored. */
  amount: string | number;
  /** It is stored: it can't be changed and is never sent again. */
  isDisabled?: boolean;
  /** It was posted, and may have arrived. */
  isSent?: boolean;
}

export interface PostedPayment extends StoredPayment {
  amount: number;
  specify_other: boolean;
  /** The same whenever this payment is sent: the network may deliver a request twice, or late. */
  payment_key: string;
}

/** The invoice while its screen is open. All sums follow from it. */
export interface Invoice {
  isEdit: boolean;
  /** Tells this opening of the screen from every other, on whichever device. */
  openingId: string;
  /** The first booked line, with the sums of all booked lines. */
  header: ReceiptDetail;
  /** The booked ones first. */
  rows: ReceiptProcedureRow[];
  bookedCount: number;
  initialPaidFee: number;
  isPartial: boolean;
  payments: OfflinePaymentRow[];
  /** What has been handed back so far. Each post replaces it, so it is sent again, never less. */
  refund?: StoredPayment;
  transactionId: string;
  paymentMode: string;
  paymentReference: string;
}

export interface RaiseInvoicePayload {
  doctor_id: string;
  appointment_id: Id;
  staff_id: string | null;
  appointment_payment_transaction_id: string;
  user_id: string;
  order_id?: Id | null;
  clinic_id?: Id | null;
  pending_amount: number;
  original_appointment_details: Record<Id, ReceiptProcedureRow>;
  additional_procedure_details: ReceiptDetail[];
  inclinic_payment_mode: string;
  inclinic_payment_reference: string;
}

export interface RaisedInvoice {
  /** When the visit was completed, in UTC; "" while the patient is still to be seen. */
  markedTime: string;
  invoiceLink: string;
}

export interface InvoiceParams {
  appointmentId: Id;
  doctorId?: string;
  /** The invoice has been raised, and is changed. */
  editReciept?: boolean;
  orderId?: Id | null;
  clinicId?: Id | null;
  isResource?: boolean;
  /** A card hands these on too; the invoice takes its facts from the backend. */
  isPartial?: unknown;
  refreshList?: (reload?: boolean) => void;
  isClinic?: unknown;
  paymentMethod?: string;
  appointmentStartTime?: string;
}

export interface ProcedureEditorParams {
  doctorId?: string;
  appointment_id?: Id;
  order_id?: Id | null;
  labProcedureData?: ProcedureSettings[];
  isResource?: boolean;
  /** Gets -1 as the position of a new row. */
  saveChangesAction: (row: ReceiptProcedureRow, index: number) => void;
  isEdit?: boolean;
  isDetails?: boolean;
  indexToEdit?: number;
  /** A booked row: it keeps its procedure and can't be deleted. */
  isDefault?: boolean;
  procedure_id?: Id | null;
  consultation_type?: number | null;
  procedureName?: string;
  feesDetails?: ReceiptProcedureRow;
  deleteAction?: (index: number) => void;
}
