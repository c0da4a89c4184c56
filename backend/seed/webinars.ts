import { addDays } from '../dates';
import type { Webinar, WebinarPerson } from '../records';
import { textPdf } from '../textPdf';
import type { World } from './world';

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

type Facts = Pick<Webinar, 'title' | 'speakers' | 'registered_doctor_ids'> &
  Partial<Webinar> & { days: number };

const webinars: Facts[] = [
  {
    title: 'Hypertension in the young',
    days: 2,
    registered_doctor_ids: ['2001', '2006'],
    speakers: [leela],
    moderators: [rohan],
    panelists: [arvind, nandini],
    testimonials: [
      { ...nandini, testimonial: 'Short, practical, and every question was answered.' },
      { ...arvind, testimonial: 'I changed the way I measure blood pressure the next morning.' },
    ],
    agenda: [
      { minutes: 10, description: 'Whom to suspect' },
      { minutes: 30, description: 'Causes, tests and first drugs' },
      { minutes: 20, description: 'Questions' },
    ],
  },
  { title: 'Insulin made simple', days: 9, registered_doctor_ids: [], speakers: [arvind] },
  { title: 'Reading the ECG', days: -12, registered_doctor_ids: ['2001'], speakers: [rohan] },
];

export function addWebinars({ records, today }: World): void {
  for (const { days, ...facts } of webinars) {
    const id = records.newId();
    const [{ first_name, last_name }] = facts.speakers;
    const description = `Dr. ${first_name} ${last_name} answers the questions of practising doctors.`;
    const key = `webinars/${id}/brochure.pdf`;
    records.files.add({
      id: key,
      type: 'application/pdf',
      content: () => textPdf(facts.title, [description]),
    });
    records.webinars.add({
      id,
      description,
      starts_at: `${addDays(today, days)} 19:00:00`,
      minutes: 60,
      exclude_partial_doctors: false,
      agenda: [],
      moderators: [],
      panelists: [],
      testimonials: [],
      documents: [{ type: 'Webinar Brochure', title: facts.title, key }],
      ...facts,
    });
  }
}
