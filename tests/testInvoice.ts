import { Newest } from '@/core/requests/ask';
import { runLoad } from '@/core/requests/load';
import { addPayment, changePayment } from '@/screens/clinic/invoice/payments';
import type { Invoice } from '@/screens/clinic/invoice/records';
import { loadInvoice, submitInvoice } from '@/screens/clinic/invoice/requests';
import { newAppointment } from '../backend/booking/bookings';
import type { Records } from '../backend/records';

const params = { appointmentId: '77', doctorId: '2001' };

/** A visit to Dr. Ananya Iyer that is paid at the clinic. */
export const addVisit = (records: Records) =>
  records.appointments.add(
    newAppointment(
      { records, now: '2026-03-18 09:00:00', caller: { name: 'Desk' } },
      {
        id: params.appointmentId,
        doctor_id: params.doctorId,
        clinic_id: '',
        patient_account_id: '40011',
        appointment_date: '2026-03-18',
        start_time: '10:00:00',
        end_time: '10:15:00',
        consultation_type: 5,
        method: 'cash',
        fee: 600,
      },
    ),
  );

export const load = () => runLoad(new Newest(), (need) => loadInvoice(params, need));

/** The invoice of that visit, open on some device. */
export class Opened {
  private constructor(public invoice: Invoice) {}

  static async now(): Promise<Opened> {
    const outcome = await load();
    if (!outcome?.ok) throw new Error('The invoice did not load');
    return new Opened(outcome.data);
  }

  readonly change = (update: (invoice: Invoice) => Invoice) => {
    this.invoice = update(this.invoice);
  };

  /** Fills the last row, or a new one when that is stored. */
  pay(amount: string, payment_method = 'By Cash') {
    if (this.invoice.payments.at(-1)?.isDisabled) this.change(addPayment);
    const { key } = this.invoice.payments.at(-1)!;
    this.change((invoice) => changePayment(invoice, key, { payment_method, amount }));
  }

  submit = () => submitInvoice(this.invoice, params, this.change);
}
