/*
 * Holds the facts of the education library as plain data, which `addEducation` turns into article
 * records with ids, covers and media files. The file name does double duty: it names the media to
 * serve, and without its extension it is the key by which posts and saved lists refer to the
 * article. Renaming a file therefore means changing those references and the assets along with it.
 */
import type { Article } from '../records';

/**
 * `file` is not part of the stored article; `addEducation` takes it out and derives the rest from
 * it. From "diabetes.png" come the name "diabetes", the cover "diabetes-cover.png" and the media
 * "diabetes.png". `specializations` may be left out because an empty list is filled in before
 * these facts are spread over it.
 */
export type ArticleFacts = Pick<
  Article,
  'article_title' | 'article_description' | 'keywords' | 'sections'
> &
  Partial<Pick<Article, 'specializations'>> & {
    /** Under `assets/education`, beside a picture of the same name with "-cover". */
    file: string;
  };

/**
 * Names without their extension must stay unique: "knee.png" and "knee.pdf" would share one cover,
 * and the later one would take the place of the earlier in the lookup for posts. The extension has
 * to be one that `addEducation` maps to a content type, which are .png, .pdf and .mp4.
 */
export const articles: ArticleFacts[] = [
  {
    file: 'diabetes.png',
    article_title: 'Living well with type 2 diabetes',
    article_description: 'Four daily habits that keep your sugar steady.',
    keywords: ['Diabetes', 'Diet'],
    sections: ['trending', 'recommended'],
    specializations: ['General Physician', 'Cardiologist'],
  },
  {
    file: 'blood-pressure.png',
    article_title: 'How to measure blood pressure at home',
    article_description: 'A reading is only as good as the way it was taken.',
    keywords: ['Blood pressure', 'Heart'],
    sections: ['trending', 'recommended'],
    specializations: ['General Physician', 'Cardiologist'],
  },
  {
    file: 'dengue.png',
    article_title: 'Dengue: warning signs that need a doctor today',
    article_description: 'The risky days begin when the fever falls.',
    keywords: ['Fever', 'Monsoon'],
    sections: ['trending', 'health'],
  },
  {
    file: 'salt.png',
    article_title: 'Less salt without less taste',
    article_description: 'One level teaspoon a day is enough.',
    keywords: ['Diet', 'Blood pressure'],
    sections: ['trending', 'health'],
  },
  {
    file: 'vaccines.pdf',
    article_title: 'Vaccines in the first year of life',
    article_description: 'What is due, and when.',
    keywords: ['Children', 'Vaccination'],
    sections: ['health'],
  },
  {
    file: 'knee.png',
    article_title: 'Exercises for a painful knee',
    article_description: 'Strong thighs carry the knee.',
    keywords: ['Joints', 'Exercise'],
    sections: ['recommended', 'health'],
    specializations: ['General Physician', 'Orthopaedic Surgeon'],
  },
  {
    file: 'inhaler.mp4',
    article_title: 'Using an inhaler the right way',
    article_description: 'Four steps that bring the medicine into the lungs.',
    keywords: ['Asthma', 'Lungs'],
    sections: ['trending', 'recommended'],
  },
  {
    file: 'sleep.png',
    article_title: 'Sleep better in four steps',
    article_description: 'A good night starts in the morning.',
    keywords: ['Sleep'],
    sections: ['health'],
  },
  {
    file: 'walking.png',
    article_title: 'Walking thirty minutes a day',
    article_description: 'The cheapest medicine for heart, sugar and mood.',
    keywords: ['Exercise', 'Heart'],
    sections: ['recommended', 'health'],
  },
  {
    file: 'rehydration.png',
    article_title: 'Loose motions in children: giving ORS at home',
    article_description: 'Small sips, often.',
    keywords: ['Children', 'Monsoon'],
    sections: ['trending', 'health'],
  },
  {
    file: 'antibiotics.png',
    article_title: 'Antibiotics: when they help and when they harm',
    article_description: 'They do nothing for a cold.',
    keywords: ['Medicines', 'Infections'],
    sections: ['recommended', 'health'],
  },
];
