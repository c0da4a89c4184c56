import type { InClinicBookingPayload } from '../../app/screens/clinic/patient/bookingRequest';
import type { AddBookingPayload } from '../../app/screens/clinic/records';
import { deskSlot, draftBooking, orderIdOf } from '../booking/deskBookings';
import { isOfPlan, planOf } from '../booking/scheduleChanges';
import {
  addCustomSlot,
  holdSlot,
  releaseSlots,
  type Slot,
  serviceNamed,
  slotById,
} from '../booking/slots';
import { calendarDay, minutesOfDay, timeOfDay } from '../dates';
import {
  type Answer,
  type Id,
  type Operations,
  only,
  type Request,
  refuse,
  type Sender,
  text,
} from '../operation';
import { clinicOf } from '../reach';
import { fullName } from '../views';

/** With a patient who is entered, or another visit of the one who was just booked. */
type DeskBooking = InClinicBookingPayload | AddBookingPayload;

/** The order for which slots are held. */
type OfOrder = Sender & { order_id: string };

type CustomisedTime = Sender & {
  /** One of these says what the time is for. */
  consultation_settings_id: Id | null | undefined;
  procedure_settings_id: Id | null | undefined;
  date: string;
  start_time: string;
  end_time: string;
  /** Times that the booking has already, by day. */
  slots: object;
};

const PROCEDURE = 4;
const NO_SUCH_SERVICE = 'This consultation is not offered here';

const forPractice = <Own extends Answer>(answer: Own) =>
  only(['doctor', 'partial', 'staff'], answer);

/** What the front desk can book, the times that it holds or makes up, and the booking itself. */
export const operations = {
  'POST clinic/get-clinic-consultation-type-list': consultationTypes,
  'POST public/get-doctor-consultation-type-list': forPractice(consultationTypes),

  'POST clinic/get-resource-list': (request) => {
    const { records } = request;
    const clinic = clinicOf(request) ?? refuse(400, 'Please select a clinic');
    const resources = records.doctors.where(
      ({ id, account_type }) =>
        account_type > 0 && clinic.members.some(({ doctor_id }) => doctor_id === id),
    );
    return {
      doctor_list: resources.map((resource) => {
        const isOwn = isOfPlan({ doctor_id: resource.id, clinic_id: clinic.id });
        const common = records.services.find((each) => isOwn(each) && each.is_common === true);
        return {
          doctor_id: resource.id,
          doctor_name: fullName(resource),
          common_procedure: common ? 'True' : 'False',
        };
      }),
    };
  },

  'POST api/v1/orders': ({ records, caller }: Request<Sender>) => ({
    order_id: records.issuedOrders.add({ id: records.newId(), user_id: caller.id }).id,
  }),

  'POST clinic/block-resource-slots': (request: Request<OfOrder & { slot_id: Id }>) => {
    const { records, body, now } = request;
    const holder = orderIdOf(request);
    // Who walks in is seen between the others: no schedule has that slot, and it needs no hold.
    const isWalkIn = !slotById(records, body.slot_id, { now });
    const slot = deskSlot(request, body.slot_id, isWalkIn, holder);
    if (!isWalkIn) holdSlot(records, slot, { holder, now });
    return { message: 'Slot blocked' };
  },

  'POST clinic/unblock-resource-slots': (request: Request<OfOrder & { slots: Id[] }>) => {
    releaseSlots(request.records, orderIdOf(request), [request.body.slots ?? []].flat());
    return { message: 'Slots released' };
  },

  'POST api/v1/premium-slot': (request: Request<CustomisedTime>) => {
    const { records, body, now } = request;
    const procedure_id = text(body.procedure_settings_id);
    const consultation_type = procedure_id ? PROCEDURE : body.consultation_settings_id;
    const service = serviceNamed(records, { ...planOf(request), consultation_type, procedure_id });
    if (!service?.is_active) refuse(404, NO_SUCH_SERVICE);
    const date = calendarDay(body.date);
    const minutes = [body.start_time, body.end_time].map((time) => minutesOfDay(text(time)));
    if (!date || minutes.some(Number.isNaN)) refuse(400, 'Please enter a valid time');
    const [start_time, end_time] = minutes.map(timeOfDay);
    if (`${date} ${end_time}` <= now) refuse(400, 'This time has passed');
    const { id } = addCustomSlot(records, service, { date, start_time, end_time }, { now });
    return { slot_id: id, date, start_time: `${start_time}+05:30`, end_time: `${end_time}+05:30` };
  },

  'POST clinic/book-physical-appointment-add-details': bookConsultation,
  'POST public/book-physical-appointment-add-details': forPractice(bookConsultation),

  'POST api/v1/resource/appointments-booking': (request: Request<DeskBooking>) => {
    const entries = [request.body.appointment_details ?? []].flat();
    if (entries.length === 0) refuse(400, 'Please choose a procedure');
    const wanted = entries.map((entry) => ({
      id: entry.appointment_slot_id,
      isWalkIn: entry.is_walkin === true,
      servicesIn: (slot: Slot) => proceduresIn(request, slot, [entry.procedure_ids ?? []].flat()),
    }));
    const order = draftBooking(request, wanted, orderIdOf(request));
    return { appointment_id: order.appointments[0].id, order_id: order.id };
  },
} satisfies Operations;

function consultationTypes(request: Request) {
  const isOwn = isOfPlan(planOf(request));
  const procedure_list = request.records.services
    .where((each) => isOwn(each) && each.consultation_type === PROCEDURE && each.is_active)
    .map(({ id, procedure_name }) => ({ procedure_id: id, procedure_name }))
    .sort((one, other) => one.procedure_name.localeCompare(other.procedure_name));
  return { doctor_consultation_detail: [{ consultation_type: PROCEDURE, procedure_list }] };
}

/** The slot tells what is booked. */
function bookConsultation(request: Request<DeskBooking>) {
  const { body } = request;
  const servicesIn = ({ service, date }: Slot) => {
    const isMeant = isOfPlan(planOf(request))(service) && date === text(body.appointment_date);
    return isMeant ? [service] : refuse(400, 'This slot is not one of this doctor on this day');
  };
  const wanted = { id: body.appointment_slot_id, isWalkIn: body.is_walkin === true, servicesIn };
  return { appointment_id: draftBooking(request, [wanted]).appointments[0].id };
}

function proceduresIn({ records }: Request, { service }: Slot, ids: unknown[]) {
  if (ids.length === 0) refuse(400, 'Please choose a procedure');
  const { doctor_id, clinic_id } = service;
  return ids.map((procedure_id) => {
    const name = { doctor_id, clinic_id, consultation_type: PROCEDURE, procedure_id };
    const procedure = serviceNamed(records, name);
    return procedure?.is_active ? procedure : refuse(404, NO_SUCH_SERVICE);
  });
}
