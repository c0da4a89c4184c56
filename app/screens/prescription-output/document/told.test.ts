import { drugs } from './preview.fixture';
import { isTold, markOf } from './told';
import type { PrintedDrug } from './types';

const [drug] = drugs(1);
const { frequency_extended: dose } = drug;

test.each<PrintedDrug>([
  { drug_name: 'Warfarin' },
  { salt_composition: 'Warfarin' },
  { quantity: 2 },
  { unit: 'ml' },
  { frequency_extended: { ...dose, title: '1-1-1' } },
  { frequency_extended: { ...dose, details: 'Once a week' } },
  { duration: '50 Days' },
  { instruction: 'Before food' },
])('a page is old after a change of %j, and not after the same is saved again', (change) => {
  const mark = markOf({ drug_info: [drug] });
  expect(isTold(mark, markOf({ drug_info: [{ ...drug, ...change }] }))).toBe(false);
  expect(isTold(mark, markOf({ drug_info: [{ ...drug }] }))).toBe(true);
});
