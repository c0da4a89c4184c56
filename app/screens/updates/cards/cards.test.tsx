import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { typography } from '@/core/theme';
import type { MedJournalRecord } from '../records';
import { badgeOf, shownDate, withOtherReaction } from './journal';
import { SmallMedCard } from './SmallMedCard';

const article = (facts: object) => ({ journal: { id: 1 }, ...facts }) as MedJournalRecord;

test.each([
  [{ reaction_count: 4 }, 'Like', 5],
  [{}, 'Like', 1],
  [{ reaction_count: 5, journal_reaction: { reaction: 'LIKE' } }, 'Undecided', 4],
])('a press on %j gives "%s" and %i', (facts, reaction, reaction_count) => {
  expect(withOtherReaction(Object.freeze(article(facts)))).toMatchObject({
    journal_reaction: { reaction },
    reaction_count,
  });
});

test('badge and date fall back as far as they must', () => {
  const badges = ['PAID', 'Premium', 'other', '', undefined].map((type) =>
    badgeOf({ ext_type: type }),
  );
  expect(badges).toEqual(['paid', 'premium', 'premium', undefined, undefined]);
  expect(shownDate({ published_at: '', updated_at: '2024-03-02 10:00:00' })).toBe('2nd March 2024');
  expect(shownDate({ created_at: '2024-01-01 23:59:00' })).toBe('1st January 2024');
  expect([shownDate({}), shownDate({ published_at: 'soon' })]).toEqual(['', '']);
});

test('only the matches of a search are set in bold, and no character is mark-up', () => {
  const journal = { id: 1, title: 'hbA1c <7% in HbA1c trial', description: 'A <b>plain</b> text' };
  render(
    <Provider store={AppStore}>
      <SmallMedCard item={article({ journal })} searchText=" hba1c " onOpen={() => {}} />
    </Provider>,
  );
  expect(screen.getByText('HbA1c <7% in HbA1c trial')).toBeTruthy();
  expect(screen.getByText('A <b>plain</b> text')).toBeTruthy();
  const faces = screen.getAllByText('HbA1c').map(({ props }) => props.style.fontFamily);
  expect(faces).toEqual([typography.tertiary, typography.tertiary]);
});
