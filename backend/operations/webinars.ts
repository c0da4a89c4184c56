import { addMinutes } from '../dates';
import { type Answer, type Operations, only, type Request, refuse, text } from '../operation';
import { doctorOf } from '../reach';
import type { Webinar, WebinarPerson } from '../records';

const HELP_DESK = { contact_email: 'webinars@noverra.example', contact_phone: '1800 000 0003' };

const forPractices = (answer: Answer) => only(['doctor', 'partial', 'staff'], answer);

/** Everything about one webinar. */
export const operations: Operations = {
  'POST doctor/get-webinar': (request) => {
    const { title, description, starts_at, minutes, documents } = webinarOf(request);
    return {
      title,
      description,
      start_date_time: indiaTime(starts_at),
      end_date_time: indiaTime(addMinutes(starts_at, minutes)),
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
    if (!registered_doctor_ids.includes(doctor.id)) refuse(400, 'Please register first');
    return { unique_zoom_registration_link: `https://meet.noverra.example/${id}/${doctor.id}` };
  },

  'POST support/get-agenda': forPractices((request) => {
    const { starts_at, agenda } = webinarOf(request);
    let from = starts_at;
    const items = agenda.map(({ minutes, description }) => {
      const start_date_time = indiaTime(from);
      from = addMinutes(from, minutes);
      return { start_date_time, end_date_time: indiaTime(from), description };
    });
    return listReply('agenda_data', items);
  }),

  'POST support/get-speaker': peopleOf('speaker_data', ({ speakers }) => speakers),
  'POST support/get-moderator': peopleOf('moderator_data', ({ moderators }) => moderators),
  'POST support/get-panelist': peopleOf('panelist_data', ({ panelists }) => panelists),
  'POST support/get-testimonial': peopleOf('testimonial_data', ({ testimonials }) => testimonials),
};

function webinarOf({ records, body }: Request): Webinar {
  return records.webinars.get(text(body.webinar_id)) ?? refuse(404, 'Webinar not found');
}

const indiaTime = (moment: string) => `${moment}+05:30`;

const listReply = (name: string, items: object[]) => ({
  message: items.length ? 'Success' : 'No records found',
  [name]: items,
});

function peopleOf(name: string, people: (webinar: Webinar) => WebinarPerson[]) {
  return forPractices((request) => {
    const found = people(webinarOf(request));
    return listReply(
      name,
      found.map((person) => ({ ...person, profile_picture_url: [] })),
    );
  });
}
