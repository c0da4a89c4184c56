import { dropOrder } from '../booking/bookings';
import {
  cancelAppointments,
  inBothPlaces,
  isAwaited,
  isOfPlan,
  logChange,
  type Plan,
  planOf,
  planToChange,
  shownDay,
} from '../booking/scheduleChanges';
import { addDays, calendarDay } from '../dates';
import { type Id, type Request, refuse, type Sender } from '../operation';
import type { Appointment, Vacation } from '../records';

const PERMISSION = 'upcoming_vacation_allow';
const LAST_DAY = 179;
/** Said to whoever was about to pay for a visit. */
const AWAY = 'The doctor is on vacation on this day';

type Days = Pick<Vacation, 'start_date' | 'end_date'>;
type Planned = Sender & Days & { cancel_existing_appointments?: boolean };
type Known = { vacation_slot_id?: Id };

/** Whole days on which a doctor is away from one place. */
export const operations = inBothPlaces({
  'get-vacation': (request) => ({
    data: request.records.vacations
      .where(isOfPlan(planOf(request)))
      .filter(({ end_date }) => end_date >= request.today)
      .sort((one, other) => one.start_date.localeCompare(other.start_date)),
  }),

  'create-vacation': (request: Request<Planned>) => {
    const { records } = request;
    const plan = planToChange(request, [PERMISSION]);
    const days = clearDays(request, plan);
    records.vacations.add({ id: records.newId(), ...plan, ...days });
    logChange(request, plan, 'vacation', `Vacation planned: ${described(days)}`);
    return { message: 'Vacation planned successfully' };
  },

  'edit-vacation': (request: Request<Planned & Known>) => {
    const vacation = vacationOf(request);
    const days = clearDays(request, vacation, vacation);
    const action = `Vacation changed from ${described(vacation)} to ${described(days)}`;
    Object.assign(vacation, days);
    logChange(request, vacation, 'vacation', action);
    return { message: 'Vacation updated successfully' };
  },

  'delete-vacation': (request: Request<Sender & Known>) => {
    const vacation = vacationOf(request);
    request.records.vacations.remove(vacation.id);
    logChange(request, vacation, 'vacation', `Vacation deleted: ${described(vacation)}`);
    return { message: 'Vacation deleted successfully' };
  },
});

const described = ({ start_date, end_date }: Days) =>
  `${shownDay(start_date)} - ${shownDay(end_date)}`;

function vacationOf(request: Request<Sender & Known>): Vacation {
  const plan = planToChange(request, [PERMISSION]);
  const vacation = request.records.vacations.get(request.body.vacation_slot_id);
  if (!vacation || !isOfPlan(plan)(vacation)) refuse(404, 'Vacation not found');
  return vacation;
}

/** The days asked for, once no other vacation and no patient stands in their way. */
function clearDays(request: Request<Planned>, plan: Plan, changed?: Vacation): Days {
  const { records, body, today } = request;
  const start_date = calendarDay(body.start_date);
  const end_date = calendarDay(body.end_date);
  // A vacation that has begun keeps its first day.
  const canStart = start_date >= today || start_date === changed?.start_date;
  if (!canStart || end_date < start_date || end_date > addDays(today, LAST_DAY)) {
    refuse(400, 'Please choose valid date(s)');
  }
  const overlaps = records.vacations
    .where(isOfPlan(plan))
    .some((each) => each !== changed && each.start_date <= end_date && start_date <= each.end_date);
  if (overlaps) refuse(500, 'A vacation is planned in this period', { errorCode: '501' });

  const isThen = (each: Appointment) => {
    const { appointment_date: day } = each;
    return isOfPlan(plan)(each) && day >= today && day >= start_date && day <= end_date;
  };
  const booked = records.appointments.where(isThen).filter(isAwaited);
  if (booked.length > 0 && body.cancel_existing_appointments !== true) {
    const facts = { errorCode: '502', active_appointment_count: booked.length };
    refuse(500, 'Appointments are booked in this period', facts);
  }
  cancelAppointments(request, booked, 'The doctor is on vacation');
  for (const order of records.orders.where(({ paid_at }) => !paid_at)) {
    if (order.appointments.some(isThen)) dropOrder(records, order, AWAY);
  }
  return { start_date, end_date };
}
