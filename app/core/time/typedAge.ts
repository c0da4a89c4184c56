import type { AgeRecord } from './ages';
import { twoDigits } from './times';

/** An age being typed. A part that the record never had is absent, one that was emptied is "". */
export type TypedAge = Partial<AgeRecord>;

const OLDEST_AGE = 122;
export const TOO_OLD = 'Age should not be more than 122';

const limits = { years: OLDEST_AGE, months: 12, days: 31 };
const parts = ['years', 'months', 'days'] as const;

const numberOf = (text: string | undefined) => Number.parseInt(text ?? '', 10);

/** The age after a keystroke. One that makes no age changes nothing, and may say why. */
export function changeAge(
  age: TypedAge,
  part: keyof AgeRecord,
  text: string,
): { age: TypedAge; refusal?: string } {
  const changed = { ...age, [part]: text };
  const value = numberOf(text);
  const isBeyondOldest =
    numberOf(changed.years) === OLDEST_AGE &&
    (numberOf(changed.months) > 0 || numberOf(changed.days) > 0);
  if (isBeyondOldest) return { age, refusal: TOO_OLD };
  const isDoubleZero = part !== 'years' && text.length > 1 && value === 0;
  if (/\D/.test(text) || value > limits[part] || isDoubleZero) return { age };
  return { age: changed };
}

/** How the age stands once its field is left: two digits a part, and nothing instead of no age. */
export function leaveAge(age: TypedAge): AgeRecord {
  const [years, months, days] = parts.map((part) => {
    const value = numberOf(age[part]);
    return value >= 0 ? twoDigits(value) : '';
  });
  const isZero = [years, months, days].every((part) => part === '00');
  return isZero ? { years: '', months: '', days: '' } : { years, months, days };
}
