import type { MedJournalRecord } from './records';
import * as med from './slice';
import { pickWebinarDocuments } from './webinarDocuments';

const start = med.MedUpdatesReducer(undefined, { type: 'start' });

test.each([
  [
    { specialty_id: 7, id: 3, name: 'Cardiology' },
    { id: 7, name: 'Cardiology' },
  ],
  [
    { specialty_id: null, id: 3, name: 'Cardiology' },
    { id: 3, name: 'Cardiology' },
  ],
  [
    { specialty_id: null, id: null, name: 'All' },
    { id: null, name: 'All' },
  ],
])("the doctor's speciality %j is chosen as %j", (payload, chosen) => {
  const state = med.MedUpdatesReducer(start, { type: med.SET_DOCTORS_SPECIALITY, payload });
  expect(state.selectedSpecilization).toEqual(chosen);
  expect(state.specialityForUser).toBe(payload);
});

test('a reaction reaches the cards and the listing, not the deck of the day', () => {
  const journal = (id: number) => ({ journal: { id }, reaction_count: 1 }) as MedJournalRecord;
  const liked = { ...journal(1), journal_reaction: { reaction: 'Like' }, reaction_count: 2 };
  const state = [
    {
      type: med.SET_MED_DISPLAY,
      payload: { med_of_the_day: [journal(1)], med_for_you: [journal(1), journal(2), null] },
    },
    { type: med.SET_MEDUPDATES_LISTING, payload: [journal(2), journal(1)] },
    { type: med.SET_LIKE_DISLIKE_MED, payload: liked },
  ].reduce(med.MedUpdatesReducer, start);
  expect(state).toMatchObject({
    medDisplay: { med_of_the_day: [journal(1)], med_for_you: [liked, journal(2), null] },
    medListing: [journal(2), liked],
    forceReload: true,
  });
  // Before anything is loaded there is nothing to change.
  const early = med.MedUpdatesReducer(start, { type: med.SET_LIKE_DISLIKE_MED, payload: liked });
  expect(early.medDisplay).toEqual([]);
});

test('the last document of a kind counts, and of it the first path', () => {
  const document = (document_type?: string, ...document_path: string[]) => ({
    document_type,
    document_path,
    document_title: 'Title',
  });
  const early = document('Webinar Brochure', 'a.pdf');
  const late = document('Brochure', 'b.pdf');
  const lobby = document('Mobile Banner', 'one.png', 'two.png');
  expect(pickWebinarDocuments([early, lobby, late, document()])).toEqual({
    brochure: late,
    lobbyPath: 'one.png',
  });
  expect(pickWebinarDocuments([lobby, document('Mobile')])).toEqual({
    brochure: '',
    lobbyPath: '',
  });
});
