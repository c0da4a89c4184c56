/*
 * Opens three unpaid orders under fixed appointment ids, so that the payment pages have known
 * addresses. A small helper holds the shared facts of an appointment and passes it straight to
 * openOrder. The laboratory's services must be in the records beforehand.
 */
import { type AppointmentFacts, newAppointment, openOrder } from '../booking/bookings';
import { addDays } from '../dates';
import type { World } from './world';

/** The appointments behind `/in-clinic-payment/ID` and `/online-payment/ID`, all of Sunita Kulkarni. */
export const linkedAppointments = { inClinic: '880001', online: '880002', laboratory: '880003' };

/** What the front desk has booked, and waits to see paid. Their slots are no longer held. */
export function addOrders({ records, now, today }: World): void {
  const desk = { records, now, caller: { name: 'Asha Pawar' } };
  const order = (id: string, facts: Partial<AppointmentFacts>) => {
    // The given facts are spread last and override these defaults; the first order passes none and
    // is a plain visit for 800 in two days.
    const appointment = newAppointment(desk, {
      id,
      doctor_id: '2003',
      clinic_id: '610001',
      patient_account_id: '40011',
      appointment_date: addDays(today, 2),
      start_time: '10:00:00',
      end_time: '10:15:00',
      consultation_type: 5,
      fee: 800,
      ...facts,
    });
    openOrder(desk, [appointment], { id: `${id}0`, holdMinutes: 0 });
  };
  // Takes the laboratory's first service. If there is none, procedure_id stays undefined and
  // nothing throws here.
  const bloodCount = records.services.find(({ doctor_id }) => doctor_id === '2011');
  order(linkedAppointments.inClinic, {});
  order(linkedAppointments.online, {
    consultation_type: 0,
    appointment_date: addDays(today, 3),
    fee: 640,
    purpose_of_appointment: 'Review of the thyroid report',
  });
  order(linkedAppointments.laboratory, {
    doctor_id: '2011',
    consultation_type: 4,
    procedure_id: bloodCount?.id,
    start_time: '09:00:00',
    end_time: '09:10:00',
    fee: 300,
    discount: 30,
  });
}
