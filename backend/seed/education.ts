/*
 * Fills the education side: files, library articles, and posts in which two doctors share them
 * with patients. Files and articles come first, because the posts refer to articles by ids that
 * exist only once the library has been stored. A small lookup from file name to new id bridges the
 * two. Dates count back from `today`, so the posts keep their age whenever the data is made.
 */
import { readFileSync } from 'node:fs';
import { basename, extname, join } from 'node:path';
import { addDays } from '../dates';
import { POSTERS } from '../posts';
import type { PostFile, SharedPost } from '../records';
import { articles } from './articles';
import type { World } from './world';

/**
 * These ids must match doctors and patients added by other steps, as the posts hold nothing but
 * the ids.
 */
const ANANYA = '2001';
const ROHAN = '2002';
const SUNITA = '4001';
const ARIF = '4002';

/**
 * An extension that is missing here gives a file without a content type, so a new kind of media
 * needs an entry.
 */
const types: Record<string, string> = {
  '.png': 'image/png',
  '.pdf': 'application/pdf',
  '.mp4': 'video/mp4',
};

/**
 * The keys are article file names without their extension. An article not listed here is saved by
 * nobody, and a key that matches no article has no effect.
 */
const savedBy: Record<string, string[]> = {
  diabetes: [ANANYA, SUNITA],
  'blood-pressure': [ANANYA],
  dengue: [SUNITA],
  vaccines: [ANANYA],
  sleep: [ANANYA],
};

function addFile({ records }: World, name: string): PostFile {
  // The key serves as the id in the records and as the path below `assets`, so both change
  // together.
  const key = `education/${name}`;
  const type = types[extname(name)];
  records.files.add({
    id: key,
    type,
    // Read from disk when the content is asked for. A missing asset therefore goes unnoticed while
    // seeding and fails on opening.
    content: () => readFileSync(join(__dirname, '../assets', key)),
  });
  return { key, name, type };
}

/** The library, and two doctors' posts of the last weeks: more than a page for Dr. Iyer and for Sunita. */
export function addEducation(world: World): void {
  const { records, today } = world;
  for (const poster of Object.values(POSTERS)) addFile(world, basename(poster));
  const article: Record<string, string> = {};
  for (const { file, ...facts } of articles) {
    // "diabetes.png" is remembered as "diabetes", the name under which the posts below and
    // `savedBy` look it up.
    const name = basename(file, extname(file));
    // The list of savers is copied, so saving an article in one set of records can't leak into the
    // next one made by the same process. The facts come last and may replace the empty
    // specializations.
    article[name] = records.articles.add({
      id: records.newId(),
      specializations: [],
      saved_by: [...(savedBy[name] ?? [])],
      cover: addFile(world, `${name}-cover.png`).key,
      media: addFile(world, file),
      ...facts,
    }).id;
  }

  // `at(2, '08:20')` is 08:20:00 on the day before yesterday.
  const at = (days: number, time: string) => `${addDays(today, -days)} ${time}:00`;
  const comment = (user_id: string, created_at: string, words: string, updated_at?: string) => ({
    id: records.newId(),
    user_id,
    comment: words,
    created_at,
    updated_at,
  });
  // Without further facts a post comes from ANANYA, goes to SUNITA alone and has no article.
  // SUNITA is among the recipients of each post below, also where the list is spelled out.
  const post = (created_at: string, shared_text: string, facts: Partial<SharedPost> = {}) =>
    records.sharedPosts.add({
      id: records.newId(),
      doctor_id: ANANYA,
      patient_ids: [SUNITA],
      shared_text,
      article_id: '',
      created_at,
      liked_by: [],
      comments: [],
      ...facts,
    });

  // The comments are listed from newest to oldest. The first has an `updated_at` two minutes after
  // it was written, which makes it the edited one.
  post(at(2, '08:20'), 'Please read this before your next visit.', {
    patient_ids: [SUNITA, ARIF, '4100'],
    article_id: article.diabetes,
    liked_by: [ARIF, SUNITA],
    comments: [
      comment(ANANYA, at(1, '09:05'), 'Bring your sugar readings along.', at(1, '09:07')),
      comment(ARIF, at(2, '20:41'), 'Thank you doctor, the half-plate rule helps a lot.'),
      comment(ANANYA, at(2, '08:25'), 'Brown rice and millets count as grain too.'),
    ],
  });
  post(at(3, '12:00'), 'Drink enough water in this heat, and keep the elderly indoors at noon.');
  post(at(4, '17:10'), 'For Prakash ji: watch this once with the inhaler in your hand.', {
    article_id: article.inhaler,
  });
  // Shares an uploaded file instead of an article. `addFile` returns key, name and type, and the
  // post adds that it is not a recording.
  post(at(6, '10:45'), 'Fill this in for one week and bring it along.', {
    patient_ids: [SUNITA, ARIF],
    file: { ...addFile(world, 'blood-pressure-diary.pdf'), is_recorded: false },
    liked_by: [ARIF],
  });
  post(at(8, '19:30'), 'Anvi’s next vaccines are due soon.', { article_id: article.vaccines });
  post(at(11, '09:15'), '', {
    patient_ids: [ARIF, SUNITA],
    article_id: article['blood-pressure'],
    liked_by: [SUNITA],
  });
  post(at(13, '11:00'), 'Start with ten minutes after dinner.', {
    doctor_id: ROHAN,
    article_id: article.walking,
  });
  post(at(17, '18:05'), 'We are seeing dengue again in the neighbourhood.', {
    patient_ids: [SUNITA, ARIF, '4100', '4101'],
    article_id: article.dengue,
    liked_by: ['4101', ARIF, '4100'],
  });
  post(at(22, '16:20'), 'Pickles and papad are the first to go.', {
    doctor_id: ROHAN,
    patient_ids: [SUNITA, ARIF],
    article_id: article.salt,
  });
  post(at(26, '13:40'), 'Slowly, and never into sharp pain.', { article_id: article.knee });
  post(at(40, '20:00'), 'Keep two packets of ORS at home.', { article_id: article.rehydration });
  post(at(64, '09:30'), 'This is why I did not prescribe one for your cold.', {
    article_id: article.antibiotics,
  });
}
