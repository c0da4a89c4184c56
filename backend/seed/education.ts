import { addDays } from '../dates';
import type { Article } from '../records';
import type { World } from './world';

const ANANYA = '2001';
const SUNITA = '4001';
const ARIF = '4002';

type Facts = Pick<Article, 'article_title' | 'keywords' | 'sections'> & Partial<Article>;

const articles: Facts[] = [
  {
    article_title: 'Living well with type 2 diabetes',
    keywords: ['Diabetes', 'Diet'],
    sections: ['trending', 'recommended'],
    specializations: ['General Physician', 'Cardiologist'],
    saved_by: [ANANYA, SUNITA],
  },
  {
    article_title: 'How to measure blood pressure at home',
    keywords: ['Blood pressure', 'Heart'],
    sections: ['trending', 'recommended'],
    specializations: ['General Physician', 'Cardiologist'],
    saved_by: [ANANYA],
  },
  {
    article_title: 'Dengue: warning signs that need a doctor today',
    keywords: ['Fever', 'Monsoon'],
    sections: ['trending', 'health'],
    saved_by: [SUNITA],
  },
  {
    article_title: 'Less salt without less taste',
    keywords: ['Diet', 'Blood pressure'],
    sections: ['trending', 'health'],
  },
  {
    article_title: 'Vaccines in the first year of life',
    keywords: ['Children', 'Vaccination'],
    sections: ['health'],
    saved_by: [ANANYA],
  },
  {
    article_title: 'Exercises for a painful knee',
    keywords: ['Joints', 'Exercise'],
    sections: ['recommended', 'health'],
    specializations: ['General Physician', 'Orthopaedic Surgeon'],
  },
  {
    article_title: 'Using an inhaler the right way',
    keywords: ['Asthma', 'Lungs'],
    sections: ['trending', 'recommended'],
  },
  {
    article_title: 'Sleep better in seven steps',
    keywords: ['Sleep'],
    sections: ['health'],
    saved_by: [ANANYA],
  },
  {
    article_title: 'Walking thirty minutes a day',
    keywords: ['Exercise', 'Heart'],
    sections: ['recommended', 'health'],
  },
];

/** The library, and two posts that patients have talked about. */
export function addEducation({ records, today }: World): void {
  const [diabetes] = articles.map((facts) =>
    records.articles.add({ id: records.newId(), specializations: [], saved_by: [], ...facts }),
  );
  const at = (days: number, time: string) => `${addDays(today, -days)} ${time}`;
  records.sharedPosts.add({
    id: records.newId(),
    doctor_id: ANANYA,
    patient_ids: [SUNITA, ARIF],
    shared_text: 'Please read this before your next visit.',
    article_id: diabetes.id,
    created_at: at(3, '18:20:00'),
    liked_by: [ARIF, SUNITA],
    comments: [
      {
        id: records.newId(),
        user_id: ANANYA,
        comment: 'Bring your sugar readings along.',
        created_at: at(1, '09:05:00'),
        updated_at: at(1, '09:07:00'),
      },
      {
        id: records.newId(),
        user_id: ARIF,
        comment: 'Thank you doctor, the food chart helps a lot.',
        created_at: at(2, '20:41:00'),
        updated_at: at(2, '20:41:00'),
      },
    ],
  });
  records.sharedPosts.add({
    id: records.newId(),
    doctor_id: ANANYA,
    patient_ids: [SUNITA],
    shared_text: 'Drink enough water in this heat, and keep the elderly indoors at noon.',
    article_id: '',
    created_at: at(1, '12:00:00'),
    liked_by: [],
    comments: [],
  });
}
