import { addMinutes, withOffset } from '../dates';
import {
  type Answer,
  named,
  type Operations,
  only,
  type Request,
  refuse,
  text,
} from '../operation';
import { colleagueOf, doctorOf } from '../reach';
import type { Webinar, WebinarPerson } from '../records';

const HELP_DESK = { contact_email: 'webinars@noverra.example', contact_phone: '1800 000 0003' };

const forPractices = <Own extends Answer>(answer: Own) =>
  only(['doctor', 'partial', 'staff'], answer);

/** The lists of webinars, and everything about one. */
export const operations = {
  /** One that is running still counts as upcoming. */
  'POST doctor/get-upcoming-webinars': (request) => ({
    upcoming_webinar_list: listed(request, (webinar) => endOf(webinar) > request.now),
  }),

  'POST doctor/get-past-webinars': (request) => ({
    past_webinar_list: listed(
      request,
      (webinar, isRegistered) => isRegistered && endOf(webinar) <= request.now,
    ),
  }),

  /** Its refusals carry the code 500. */
  'POST doctor/webinar-registration': (request) => {
    const webinar = webinarOf(request);
    const { id } = doctorOf(request);
    if (!isAllowed(request, 'register_for_upcoming_webinar_allow')) {
      refuse(500, 'You do not have the permission to register');
    }
    if (endOf(webinar) <= request.now) refuse(500, 'This webinar is over');
    if (webinar.exclude_partial_doctors && request.caller.role === 'partial') {
      refuse(500, 'Please complete your profile to attend this webinar');
    }
    if (!webinar.registered_doctor_ids.includes(id)) webinar.registered_doctor_ids.push(id);
    return { message: 'Registered' };
  },

  'POST doctor/get-webinar': (request) => {
    const { title, description, starts_at, minutes, documents } = webinarOf(request);
    return {
      title,
      description,
      start_date_time: withOffset(starts_at),
      end_date_time: withOffset(addMinutes(starts_at, minutes)),
      ...HELP_DESK,
      webinar_documents: documents.map((document) => ({
        document_type: document.type,
        document_path: [request.link(document.key)],
        document_title: document.title,
      })),
    };
  },

  /** The link is a doctor's own, and only for those who have registered. */
  'POST doctor/get-webinar-meeting-details': (request) => {
    const { id, registered_doctor_ids } = webinarOf(request);
    const doctor = doctorOf(request);
    if (!isAllowed(request, 'join_webinar_allow')) refuse(403, 'You may not join webinars');
    if (!registered_doctor_ids.includes(doctor.id)) refuse(400, 'Please register first');
    const link = `${request.origin}/pages/webinar-meeting?meeting=${id}&guest=${doctor.id}`;
    return { unique_zoom_registration_link: link };
  },

  'POST support/get-agenda': forPractices((request) => {
    const { starts_at, agenda } = webinarOf(request);
    let from = starts_at;
    const items = agenda.map(({ minutes, description }) => {
      const start_date_time = withOffset(from);
      from = addMinutes(from, minutes);
      return { start_date_time, end_date_time: withOffset(from), description };
    });
    return listReply('agenda_data', items);
  }),

  'POST support/get-speaker': peopleOf('speaker_data', ({ speakers }) => speakers),
  'POST support/get-moderator': peopleOf('moderator_data', ({ moderators }) => moderators),
  'POST support/get-panelist': peopleOf('panelist_data', ({ panelists }) => panelists),
  'POST support/get-testimonial': peopleOf('testimonial_data', ({ testimonials }) => testimonials),
} satisfies Operations;

function webinarOf({ records, body }: Request): Webinar {
  return records.webinars.get(text(body.webinar_id)) ?? refuse(404, 'Webinar not found');
}

const endOf = ({ starts_at, minutes }: Webinar) => addMinutes(starts_at, minutes);

/** Doctors hold every right; staff only those that they were given. */
const isAllowed = ({ caller, records }: Request, right: string) =>
  caller.role !== 'staff' || records.staff.get(caller.id)?.permission[right] === true;

function listed(request: Request, test: (webinar: Webinar, isRegistered: boolean) => boolean) {
  // The staff of a whole clinic act for no one doctor.
  const doctorId = text(request.body.doctor_id) ? colleagueOf(request).id : request.caller.id;
  const isRegistered = (webinar: Webinar) => webinar.registered_doctor_ids.includes(doctorId);
  const order = request.body.sort_order === 'desc' ? -1 : 1;
  return request.records.webinars
    .where((webinar) => test(webinar, isRegistered(webinar)))
    .sort((one, other) => order * one.starts_at.localeCompare(other.starts_at))
    .map((webinar) => ({
      webinar_id: webinar.id,
      webinar_title: webinar.title,
      description: webinar.description,
      webinar_link: `${request.origin}/doctor/account/webinars/know-more/${webinar.id}`,
      webinar_start_date_time: withOffset(webinar.starts_at),
      webinar_end_date_time: withOffset(endOf(webinar)),
      is_doctor_registered: isRegistered(webinar) ? 'True' : 'False',
      exclude_partial_doctors: webinar.exclude_partial_doctors ? 'True' : 'False',
    }));
}

const listReply = <Name extends string, Item>(name: Name, items: Item[]) => ({
  message: items.length ? 'Success' : 'No records found',
  ...named([[name, items]]),
});

function peopleOf<Name extends string>(name: Name, people: (webinar: Webinar) => WebinarPerson[]) {
  return forPractices((request) => {
    const found = people(webinarOf(request));
    return listReply(
      name,
      found.map((person) => ({ ...person, profile_picture_url: [] })),
    );
  });
}
