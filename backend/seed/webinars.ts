/*
 * Seeds the webinars along with the files that belong to them. Each entry of the list states only
 * what is special about it; addWebinars supplies the defaults, works out the start from the
 * world's clock and adds a brochure and, where a picture is named, a banner. Files are stored
 * first, because the webinar refers to them by their ids. Their content is a function, so no PDF
 * is built and no picture read while seeding.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { addDays, addMinutes } from '../dates';
import { textPdf } from '../http/textPdf';
import type { Webinar, WebinarPerson } from '../records';
import type { World } from './world';

/**
 * The prefix carries no full stop; the brochure writes its own "Dr." and doesn't use this field.
 */
const person = (
  first_name: string,
  last_name: string,
  designation: string,
  about = '',
): WebinarPerson => ({
  prefix_name: 'Dr',
  first_name,
  middle_name: '',
  last_name,
  designation,
  about,
});

const leela = person(
  'Leela',
  'Krishnan',
  'Professor of Medicine, Pune',
  'Has treated high blood pressure for 25 years and teaches young physicians.',
);
const arvind = person('Arvind', 'Rao', 'Endocrinologist, Bengaluru', 'Runs a diabetes school.');
const rohan = person('Rohan', 'Deshpande', 'Cardiologist, Pune');
const nandini = person('Nandini', 'Hegde', 'Physician, Mysuru');

const farah = person(
  'Farah',
  'Siddiqui',
  'Infectious diseases, Hyderabad',
  'Has led the fever clinic of a teaching hospital through eleven monsoons.',
);

/**
 * Each is a copy of the person with the words added, so the same person can still serve as a
 * speaker or panelist without a testimonial.
 */
const testimonials = [
  { ...nandini, testimonial: 'Short, practical, and every question was answered.' },
  { ...arvind, testimonial: 'I changed the way I measure blood pressure the next morning.' },
];

/**
 * The first four fields must be given, and any other field of a webinar may be, in which case it
 * overrides the default. The two additions only steer the seeding and are not stored.
 */
type Facts = Pick<Webinar, 'title' | 'description' | 'speakers' | 'registered_doctor_ids'> &
  Partial<Webinar> & {
    /** From today; without it the webinar is about to begin. */
    days?: number;
    /** For the lobby: a file of assets/updates. */
    picture?: string;
  };

/** So long before its start the details offer to join, and the lobby's door is still shut. */
const SOON_MINUTES = 12;

/**
 * Between them they cover a webinar that is over (-12 days), one about to begin (no days) and
 * three to come. Where an agenda is given its minutes add up to 60, as in 10 + 30 + 20, which is
 * the default length; change one and the other must follow.
 */
const webinars: Facts[] = [
  {
    title: 'Hypertension in the young',
    description:
      'A reading of 150 over 95 at the age of 28: whom to investigate, how far, and what to start with. Bring your own cases.',
    days: 2,
    picture: 'heart',
    registered_doctor_ids: ['2001', '2006'],
    speakers: [leela],
    moderators: [rohan],
    panelists: [arvind, nandini],
    testimonials,
    agenda: [
      { minutes: 10, description: 'Whom to suspect' },
      { minutes: 30, description: 'Causes, tests and first drugs' },
      { minutes: 20, description: 'Questions' },
    ],
  },
  {
    title: 'Insulin made simple',
    description:
      'Choosing the first insulin, teaching the pen in ten minutes, and raising the dose by telephone.',
    days: 9,
    registered_doctor_ids: [],
    speakers: [arvind],
  },
  {
    title: 'Reading the ECG',
    description: 'Twenty tracings from outpatient rooms, and the five that could not wait.',
    days: -12,
    registered_doctor_ids: ['2001'],
    speakers: [rohan],
  },
  {
    title: 'Monsoon fevers: dengue, typhoid & scrub typhus',
    description:
      'Three fevers that begin alike. Which test on which day, when to admit, and when an antibiotic does harm.',
    picture: 'fever',
    registered_doctor_ids: ['2001', '2002'],
    speakers: [farah, leela],
    moderators: [nandini],
    panelists: [arvind, rohan],
    testimonials: [
      ...testimonials,
      { ...rohan, testimonial: 'An hour after the clinic, and no journey. My whole team listens.' },
    ],
    agenda: [
      { minutes: 15, description: 'The first three days' },
      { minutes: 25, description: 'Tests, and when they mislead' },
      { minutes: 20, description: 'Cases from the audience' },
    ],
  },
  {
    title: 'HbA1c <7% for all? Diabetes round table #4',
    description: 'Three specialists set a target for the same six patients, and defend it.',
    days: 16,
    exclude_partial_doctors: true,
    registered_doctor_ids: [],
    speakers: [arvind],
    panelists: [leela, nandini],
  },
];

export function addWebinars({ records, today, now }: World): void {
  // Cuts the seconds off so that the start falls on a full minute: at 10:07:42 it becomes
  // 10:19:00. The real lead is thus up to a minute shorter than the constant.
  const soon = addMinutes(`${now.slice(0, 16)}:00`, SOON_MINUTES);
  // Takes days and picture out, so that spreading the facts below doesn't carry them into the
  // stored record.
  for (const { days, picture, ...facts } of webinars) {
    const id = records.newId();
    const { title } = facts;
    const speakers = facts.speakers.map(
      (each) => `Dr. ${each.first_name} ${each.last_name}, ${each.designation}`,
    );
    const brochure = records.files.add({
      id: `webinars/${id}/brochure.pdf`,
      type: 'application/pdf',
      // Breaks the description after a full stop or colon followed by a space, and the lookbehind
      // keeps the mark on its line. The text on hypertension gives three lines, ending in "28:",
      // "start with." and "cases."; a blank line and the speakers follow.
      content: () => textPdf(title, [...facts.description.split(/(?<=[.:]) /), '', ...speakers]),
    });
    // The key is the id of the stored file, which contains the webinar's own id and so differs
    // between webinars.
    const documents = [{ type: 'Webinar Brochure', title, key: brochure.id }];
    // Without a picture there is neither a banner file nor an entry for one, and the brochure is
    // the only document.
    if (picture) {
      const banner = records.files.add({
        id: `webinars/${id}/banner.png`,
        type: 'image/png',
        // Read anew on each call. A wrong picture name thus goes unnoticed during seeding and
        // fails only when the banner is asked for.
        content: () => readFileSync(join(__dirname, '../assets/updates', `${picture}.png`)),
      });
      documents.push({ type: 'Mobile Banner', title, key: banner.id });
    }
    // Order matters: defaults come first so that the facts can replace them, and the copied
    // registrations come last, since the spread would otherwise put the list's own array back. The
    // start is tested against undefined because 0 days is a valid value, meaning today at 19:00.
    records.webinars.add({
      id,
      starts_at: days === undefined ? soon : `${addDays(today, days)} 19:00:00`,
      minutes: 60,
      exclude_partial_doctors: false,
      agenda: [],
      moderators: [],
      panelists: [],
      testimonials: [],
      documents,
      ...facts,
      // Registrations are added to it, and must not outlive these records.
      registered_doctor_ids: [...facts.registered_doctor_ids],
    });
  }
}
