/*
 * Turns the table of update texts into medical update records, one for each article. Two counters
 * drive it: one runs through all specialities and gives id, publisher and likes, the other starts
 * again on every shelf and gives the date and the deck of the day. Nothing is random, so the same
 * table and the same day give the same records.
 */
import { addDays } from '../dates';
import { updateTexts } from './updateTexts';
import type { World } from './world';

/**
 * Taken in turn by the running count, which starts at 1, so the first article gets the second name
 * and the third article the first.
 */
const publishers = [
  'Indian Practice Review',
  'Deccan Journal of Medicine',
  'Annals of Outpatient Care',
];

export function addMedicalUpdates({ records, today }: World): void {
  // Must not start again with each speciality, or ids would repeat: the 28 articles for general
  // physicians take 1 to 28, and cardiology goes on with 29.
  let count = 0;
  for (const [specialization, { ofTheDay, articles }] of Object.entries(updateTexts)) {
    // The index is the age in days, so each speciality has an article of today at its head, and
    // the last of 28 is 27 days old.
    for (const [index, [picture, access, title, description]] of articles.entries()) {
      count += 1;
      // The number of likes falls out of the slice: a count of 1 leaves three doctors, 4 leaves
      // none and 5 all four. Whether an article is open is derived from its access here, so the
      // two can't disagree.
      records.medicalUpdates.add({
        id: String(count),
        title,
        description,
        picture,
        access,
        publisher: publishers[count % publishers.length],
        is_open: access === '',
        published_at: `${addDays(today, -index)} 00:00:00`,
        specialization,
        is_of_the_day: index < ofTheDay,
        liked_by: ['2002', '2003', '2004', '2005'].slice(count % 5),
        requested_by: [],
      });
    }
  }
}
