import type { MedType } from '../../app/screens/updates/records';
import { once } from '../once';
import { type Operations, type Request, refuse, text } from '../operation';
import { specializations } from '../people/specializations';
import type { MedicalUpdate } from '../records';

const OF_THE_DAY = 5;
const FOR_YOU = 4;
const SUGGESTED = 3;

/** By `share_type`: the field that lists the recipients, what each looks like, and how it is reached. */
const channels = [
  { type: 'sms', field: 'mobile', form: /^[6-9]\d{9}$/, prefix: '+91' },
  { type: 'email', field: 'email', form: /^[^\s@]+@[^\s@]+\.[^\s@.]+$/, prefix: '' },
];

/** Journal articles for doctors. */
export const operations = {
  'GET api/v1/specialties': () => ({
    data: specializations.map(([name, id]) => ({ id, name })),
  }),

  'POST api/v1/specialty': ({ body }) => {
    const found = specializations.find(([, id]) => id === text(body.specialization_id));
    if (!found) return { data: [] };
    const [name, id] = found;
    return { data: [{ doctor_specialization_id: id, id, name, specialty_id: id }] };
  },

  'POST api/v1/journals/med_display': (request) => {
    const found = updatesFor(request);
    const ofTheDay = found.filter(({ is_of_the_day }) => is_of_the_day);
    const others = found.filter(({ is_of_the_day }) => !is_of_the_day);
    return {
      data: {
        med_of_the_day: ofTheDay.slice(0, OF_THE_DAY).map((each) => updateRecord(request, each)),
        med_for_you: others.slice(0, FOR_YOU).map((each) => updateRecord(request, each)),
      },
    };
  },

  'POST api/v1/journals/search': (request) => {
    const words = text(request.body.search).toLowerCase();
    const found = updatesFor(request).filter(({ title, description }) =>
      `${title}\n${description}`.toLowerCase().includes(words),
    );
    return { data: pageOf(request, found), total_count: found.length };
  },

  'POST api/v1/journals/listing_page': (request) => {
    const found = sectionOf(request);
    const section: { [Name in MedType]?: ReturnType<typeof pageOf> } = {
      [request.body.med_type]: pageOf(request, found),
    };
    return { data: [{ total_count: found.length, ...section }] };
  },

  /** It suggests what follows the article in its section. */
  'POST api/v1/journals/view_description': (request) => {
    const update = updateOf(request);
    const section = sectionOf(request);
    const place = section.indexOf(update);
    const others = [...section.slice(place + 1), ...section.slice(0, Math.max(0, place))];
    return {
      data: {
        Searched_article_description: [updateRecord(request, update)],
        Suggestion_data: others.slice(0, SUGGESTED).map((each) => updateRecord(request, each)),
      },
    };
  },

  'POST api/v1/journals/reactions': (request) => {
    const { body, caller } = request;
    const update = updateOf(request);
    if (!['Like', 'Undecided'].includes(body.reaction)) refuse(400, 'Unknown reaction');
    update.liked_by = update.liked_by.filter((id) => id !== caller.id);
    if (body.reaction === 'Like') update.liked_by.push(caller.id);
    return { message: 'Reaction saved' };
  },

  'POST api/v1/journals/share_content': once((request: Request) => {
    const { body, caller, practice } = request;
    const { id, title } = updateOf(request);
    const { field, form, prefix } =
      channels.find(({ type }) => type === body.share_type) ?? refuse(400, 'Unknown way to share');
    const recipients = Array.isArray(body[field]) ? body[field].map(text) : [];
    if (recipients.length === 0 || !recipients.every((each) => form.test(each))) {
      refuse(400, 'Please check the recipients');
    }
    if (!text(body.link).endsWith(`/${id}`)) refuse(400, 'The link is not that of the article');
    for (const recipient of recipients) {
      practice.signIn.sendText(
        prefix + recipient,
        `${caller.name} shares "${title}": ${body.link}`,
      );
    }
    return { message: 'Shared' };
  }),

  'POST api/v1/articles/requests': (request) => {
    const { requested_by } = updateOf(request);
    if (!requested_by.includes(request.caller.id)) requested_by.push(request.caller.id);
    return { message: 'Request placed' };
  },
} satisfies Operations;

function updateOf({ records, body }: Request): MedicalUpdate {
  return records.medicalUpdates.get(text(body.journal_id)) ?? refuse(404, 'Article not found');
}

function sectionOf(request: Request): MedicalUpdate[] {
  const { med_type } = request.body;
  if (!['med_of_the_day', 'med_for_you'].includes(med_type)) refuse(400, 'Unknown section');
  const isOfTheDay = med_type === 'med_of_the_day';
  return updatesFor(request).filter(({ is_of_the_day }) => is_of_the_day === isOfTheDay);
}

function pageOf(request: Request, found: MedicalUpdate[]) {
  const size = Number(request.body.page_size) || 10;
  const start = (Math.max(1, Number(request.body.page_index) || 1) - 1) * size;
  return found.slice(start, start + size).map((each) => updateRecord(request, each));
}

/** Those of a speciality and of a kind of access, the latest first; without either, of all. */
function updatesFor({ records, body }: Request): MedicalUpdate[] {
  const speciality = specializations.find(([, id]) => id === text(body.speciality_id))?.[0];
  const access = text(body.filter_type) || 'All';
  return records.medicalUpdates
    .where(
      (each) =>
        (!text(body.speciality_id) || each.specialization === speciality) &&
        (access === 'All' || each.access === access),
    )
    .sort((one, other) => other.published_at.localeCompare(one.published_at));
}

function updateRecord({ caller, origin }: Request, update: MedicalUpdate) {
  const { id, title, description, access, publisher, is_open, published_at, liked_by } = update;
  return {
    journal: {
      id: Number(id),
      title,
      description,
      ext_type: access,
      ext_name: publisher,
      ext_weblink: `${origin}/pages/journal/${id}`,
      ext_access: is_open ? 'public' : 'restricted',
      published_at,
      path: '',
    },
    journal_document: { path: `${origin}/files/updates/${update.picture}.png` },
    journal_reaction: { reaction: liked_by.includes(caller.id) ? 'Like' : 'Undecided' },
    reaction_count: liked_by.length,
  };
}
