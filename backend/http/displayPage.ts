import type { FastifyInstance } from 'fastify';
import { momentOf, twelveHours } from '../dates';
import type { Practice } from '../practice';
import type { Appointment, QueueDisplay, Records } from '../records';
import { fullName } from '../views';
import { escaped } from './html';

const REFRESH_SECONDS = 15;
const SHOWN_WAITING = 5;

/** The page of a queue display. It asks for no login, so it shows no patient's whole name. */
export function serveDisplays(app: FastifyInstance, practice: Practice): void {
  app.get('/displays/:id/:clinic_id', (request, response) => {
    const { id, clinic_id } = request.params as { id: string; clinic_id: string };
    const { records, clock } = practice;
    const display = records.displays.get(id);
    response.type('text/html; charset=utf-8');
    if (display?.clinic_id !== clinic_id) {
      return response.code(404).send(page('Not found', '<h1>There is no such display</h1>'));
    }
    return response.send(
      page(display.display_name, board(records, display, momentOf(clock.now()))),
    );
  });
}

function board(records: Records, display: QueueDisplay, now: string): string {
  const present = records.appointments
    .where(
      ({ clinic_id, appointment_date, consultation_type }) =>
        clinic_id === display.clinic_id &&
        appointment_date === now.slice(0, 10) &&
        consultation_type > 3,
    )
    .sort((one, other) => one.rank - other.rank);
  const rooms = display.doctor_ids.map((id) => {
    const doctor = records.doctors.get(id)!;
    const visits = present.filter(({ doctor_id }) => doctor_id === id);
    const inside = visits.find(({ status }) => status === 'in progress');
    const waiting = visits.filter(({ status }) => status === 'checked in');
    const next = waiting
      .slice(0, SHOWN_WAITING)
      .map((visit) => `<li>${calledAs(records, visit)}</li>`);
    const more = waiting.length - next.length;
    return `<section>
  <h2>${escaped(fullName(doctor))}<b>${escaped(doctor.rooms[display.clinic_id]?.room_name)}</b></h2>
  <p class="inside"><small>Inside</small>${inside ? calledAs(records, inside) : '–'}</p>
  <small>${next.length ? 'Next' : 'Nobody is waiting'}</small><ol>${next.join('')}</ol>
  ${more ? `<small>and ${more} more</small>` : ''}
</section>`;
  });
  return `<header><div><h1>${escaped(records.clinics.get(display.clinic_id)?.clinic_name)}</h1>
${escaped(display.display_name)}</div><time>${twelveHours(now.slice(11))}</time></header>
<main>${rooms.join('')}</main>`;
}

/** "Sunita K." */
function calledAs(records: Records, { patient_account_id }: Appointment): string {
  const [first, ...others] = records.patientAccounts
    .get(patient_account_id)!
    .patient_name.split(' ');
  return escaped(others.length ? `${first} ${others.at(-1)?.charAt(0)}.` : first);
}

const page = (title: string, content: string) => `<!doctype html><html lang="en">
<meta name="viewport" content="width=device-width">
<meta http-equiv="refresh" content="${REFRESH_SECONDS}"><title>${escaped(title)}</title>
<style>
  body { margin: 0; padding: 24px; font: 20px/1.4 Rubik, system-ui, sans-serif; color: #fff; background: #0b334f }
  header, h2 { display: flex; justify-content: space-between; align-items: center; gap: 16px }
  h1, h2, ol { margin: 0 }
  time { font-size: 32px; color: #17bae0; white-space: nowrap }
  main { display: grid; grid-template-columns: repeat(auto-fill, minmax(300px, 1fr)); gap: 20px; margin-top: 24px }
  section { padding: 16px 20px; border-radius: 12px; color: #1d1d1d; background: #fff }
  h2 { font-size: 22px }
  h2 b { padding: 2px 12px; border-radius: 16px; color: #fff; background: #0b334f }
  small { display: block; font-size: 14px; font-weight: 400; color: #666 }
  .inside { margin: 12px 0; padding: 8px 12px; border-radius: 8px; font-size: 28px; font-weight: 600; background: #e7f9fc }
  ol { padding-left: 28px }
</style>${content}</html>`;
