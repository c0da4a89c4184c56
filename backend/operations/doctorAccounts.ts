import { sessionsOn, vacationOn } from '../booking/dayPlan';
import { type Operations, type Request, refuse, text } from '../operation';
import { accountOf, clinicOf, doctorsOf } from '../reach';
import type { Doctor, Records, Room, Schedule } from '../records';
import { fullName } from '../views';

const MAX_PAGE = 50;
const ROOM_NAME = /^[A-Za-z0-9]{0,24}$/;

/** The accounts of a clinic on one day, and their rooms. */
export const operations = {
  'POST api/v1/doctor/accounts': (request) => {
    const { records, body } = request;
    const clinicId = clinicOf(request)?.id ?? '';
    const day = text(body.date_selected) || request.today;
    const isAway = ({ id }: Doctor) =>
      vacationOn(records, { doctor_id: id, clinic_id: clinicId }, day) !== undefined;
    const found = namedAccounts(request, clinicId)
      .filter(searched(body.search_string))
      .filter(specialized(body.specialization_ids))
      .filter((doctor) => {
        const wanted = text(body.filter_room_status).toLowerCase();
        if (!wanted || wanted === 'all') return true;
        return wanted === 'leave'
          ? isAway(doctor)
          : roomOf(doctor, clinicId).room_status === wanted;
      })
      .sort(orders[text(body.sort_option)]?.(clinicId) ?? byName);
    const size = Math.min(MAX_PAGE, Number(body.no_of_records) || 10);
    const start = (Math.max(1, Number(body.page_no) || 1) - 1) * size;
    return {
      total_count: found.length,
      data: found
        .slice(start, start + size)
        .map((doctor) => accountRow(request, doctor, clinicId, day)),
    };
  },

  'POST doctor/update-room-status': (request) => {
    const doctor = accountOf(request);
    const room_name = text(request.body.room_name);
    const room_status = text(request.body.room_status);
    if (room_status !== 'in' && room_status !== 'out') refuse(400, 'Please choose in or out');
    if (!ROOM_NAME.test(room_name)) refuse(400, 'A room name has letters and digits only');
    doctor.rooms[text(request.body.clinic_id)] = { room_name, room_status };
    return { message: 'Room updated successfully' };
  },
} satisfies Operations;

/** Those of the accounts asked for that the caller may see there. */
function namedAccounts(request: Request, clinicId: string): Doctor[] {
  const { records, body } = request;
  const ids = new Set(doctorsOf(request, body.doctor_ids, clinicId));
  const members = records.clinics.get(clinicId)?.members;
  if (members) {
    return members
      .filter(({ doctor_id }) => ids.has(doctor_id))
      .map(({ doctor_id }) => records.doctors.get(doctor_id)!);
  }
  return records.doctors.where(({ id }) => ids.has(id));
}

const searched = (search: unknown) => {
  const wanted = text(search).toLowerCase();
  return (doctor: Doctor) => fullName(doctor).toLowerCase().includes(wanted);
};

/** "" for everybody, 0 for doctors, 1 for resources, otherwise the ids of specializations. */
function specialized(filter: unknown): (doctor: Doctor) => boolean {
  const wanted = [filter ?? []].flat().map(text).filter(Boolean);
  if (wanted.length === 0) return () => true;
  if (wanted[0] === '0') return ({ account_type }) => account_type === 0;
  if (wanted[0] === '1') return ({ account_type }) => account_type > 0;
  return ({ specialization_id }) => wanted.includes(specialization_id);
}

type Order = (one: Doctor, other: Doctor) => number;

const nameOf = ({ first_name, last_name }: Doctor) => `${first_name} ${last_name}`;
const byName: Order = (one, other) => nameOf(one).localeCompare(nameOf(other));
const byRoom =
  (first: Room['room_status']) =>
  (clinicId: string): Order => {
    const place = (doctor: Doctor) => (roomOf(doctor, clinicId).room_status === first ? 0 : 1);
    return (one, other) => place(one) - place(other) || byName(one, other);
  };

const orders: Record<string, (clinicId: string) => Order> = {
  doctor_name_a_z: () => byName,
  doctor_name_z_a: () => (one, other) => byName(other, one),
  doctor_name_in_out: byRoom('in'),
  doctor_name_out_in: byRoom('out'),
};

const roomOf = ({ rooms }: Doctor, clinicId: string): Room =>
  rooms[clinicId] ?? { room_name: '', room_status: 'out' };

function accountRow({ records, today }: Request, doctor: Doctor, clinicId: string, day: string) {
  const { id, profile_picture_url: picture } = doctor;
  const place = { doctor_id: id, clinic_id: clinicId };
  const services = records.services.where(
    (service) => service.doctor_id === id && service.clinic_id === clinicId && service.is_active,
  );
  const sessions = services.flatMap((service) => sessionsOn(records, service, day));
  const starts = sessions.map(({ start_time }) => start_time).sort();
  const ends = sessions.map(({ end_time }) => end_time).sort();
  const isAway = vacationOn(records, place, day) !== undefined;
  const nextVacation = records.vacations
    .where((each) => each.doctor_id === id && each.clinic_id === clinicId && each.end_date >= today)
    .sort((one, other) => one.start_date.localeCompare(other.start_date))[0];
  return {
    doctor_id: id,
    account_type: doctor.account_type,
    doctor_prefix_name: doctor.prefix_name,
    doctor_first_name: doctor.first_name,
    doctor_middle_name: doctor.middle_name,
    doctor_last_name: doctor.last_name,
    doctor_phone_no: doctor.phone_no,
    doctor_alternate_no: doctor.alternate_phone_no,
    doctor_profile_picture_url: picture ? [picture] : [],
    doctor_specialization: doctor.specialization,
    specialization_id: doctor.specialization_id,
    short_url_slug: doctor.short_url_slug,
    ...roomOf(doctor, clinicId),
    start_time: starts[0] ?? '',
    end_time: ends.at(-1) ?? '',
    on_vacation: isAway ? 'True' : 'False',
    date_selected_on_vacation: isAway ? 'True' : 'False',
    is_delay_marked: sessions.some(({ delay }) => delay) ? 'True' : 'False',
    upcoming_vacation_start_date: nextVacation ? `${nextVacation.start_date} 00:00:00` : '',
    upcoming_vacation_end_date: nextVacation ? `${nextVacation.end_date} 00:00:00` : '',
    settings: services.map(({ consultation_type, fees }) => ({ consultation_type, fees })),
    date_wise_schedule: periods(
      records,
      services.map((service) => service.id),
      today,
    ),
  };
}

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** From when to when a doctor works, each period once, however many services it has. */
function periods(records: Records, serviceIds: string[], today: string) {
  const wanted = new Set(serviceIds);
  const found = records.schedules
    .where(({ service_id, end_date }) => wanted.has(service_id) && (!end_date || end_date >= today))
    .map(({ start_date, end_date, start_time, end_time, days }: Schedule) => ({
      start_date,
      end_date,
      start_time,
      end_time,
      days: `[${days.map((day) => `'${weekdays[day]}'`).join(', ')}]`,
    }));
  return [...new Map(found.map((period) => [JSON.stringify(period), period])).values()];
}
