/*
 * Five endpoints share one handler that differs only in the trail it reads. A request is narrowed
 * to its plan and trail, then by the filters, and one page goes back with the count of all
 * matches.
 */
import { isOfPlan, planOf } from '../booking/scheduleChanges';
import { type Operations, type Request, text } from '../operation';
import type { ScheduleTrail } from '../records';

/**
 * An empty filter or "all" lets everything through, and case is ignored.
 */
const matches = (filter: unknown, value: string) =>
  ['', 'all', value.toLowerCase()].includes(text(filter).toLowerCase());

/** One page of a trail, newest first. */
const logsOf = (trail: ScheduleTrail) => (request: Request) => {
  const { records, body } = request;
  // The list of names is built from these unfiltered logs, so that choosing one name doesn't hide
  // the others.
  const all = records.scheduleLogs
    .where(isOfPlan(planOf(request)))
    .filter((log) => log.trail === trail);
  const found = all
    .filter(
      ({ created_at, role, role_name, consultation, action_code }) =>
        created_at.slice(0, 10) >= text(body.start_date) &&
        created_at.slice(0, 10) <= (text(body.end_date) || created_at) &&
        matches(body.role_filter, role) &&
        matches(body.doctor_name_filter, role_name) &&
        matches(body.consultation_filter, consultation) &&
        matches(body.action_filter, action_code),
    )
    .reverse();
  // A missing, zero or unreadable number falls back to size 10 and page 1; page 3 then starts at
  // index 20.
  const size = Number(body.record_per_page) || 10;
  const first = ((Number(body.page_number) || 1) - 1) * size;
  return {
    data: found.slice(first, first + size),
    total_records: found.length,
    doctor_list: [...new Set(all.map(({ role_name }) => role_name))].sort(),
  };
};

/** Who changed what of a doctor's hours, fees and absences. */
export const operations = {
  'POST api/v1/schedule/logs': logsOf('schedule'),
  'POST api/v1/blocked_slots/logs': logsOf('blocked_slots'),
  'POST api/v1/vacation/logs': logsOf('vacation'),
  'POST api/v1/delay/logs': logsOf('delay'),
  'POST api/v1/appointments/reschedule/bulk/logs': logsOf('bulk'),
} satisfies Operations;
