import type { Request } from '../operation';
import type { Appointment } from '../records';
import { receiptPage } from './receiptPage';

/** Puts the receipt, as it reads now, into storage and returns its key. It is printed when first read. */
export function storeReceipt({ records, practice }: Request, appointment: Appointment): string {
  const key = `receipts/${appointment.id}/receipt.pdf`;
  const html = receiptPage(records, appointment);
  let printed: Buffer | undefined;
  records.files.add({
    id: key,
    type: 'application/pdf',
    content: async () => (printed ??= await practice.printer.pdf({ html })),
  });
  return key;
}
