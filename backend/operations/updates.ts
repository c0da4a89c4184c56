import { type Operations, type Request, text } from '../operation';
import type { MedicalUpdate } from '../records';
import { specializations } from '../specializations';

const OF_THE_DAY = 5;
const FOR_YOU = 4;

/** Journal articles for doctors. */
export const operations: Operations = {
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
    const size = Number(request.body.page_size) || 10;
    const start = (Math.max(1, Number(request.body.page_index) || 1) - 1) * size;
    const page = found.slice(start, start + size);
    return { data: page.map((each) => updateRecord(request, each)), total_count: found.length };
  },
};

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

function updateRecord({ caller }: Request, update: MedicalUpdate) {
  const { id, title, description, access, publisher, is_open, published_at, liked_by } = update;
  return {
    journal: {
      id: Number(id),
      title,
      description,
      ext_type: access,
      ext_name: publisher,
      ext_weblink: '',
      ext_access: is_open ? 'public' : 'restricted',
      published_at,
      path: '',
    },
    journal_document: { path: '' },
    journal_reaction: { reaction: liked_by.includes(caller.id) ? 'Like' : 'Undecided' },
    reaction_count: liked_by.length,
  };
}
