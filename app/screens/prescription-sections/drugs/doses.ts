import type { DrugChoices } from '@/screens/prescription/drugList';
import type { DrugRow } from '@/screens/prescription/drugRows';

type Change = Partial<DrugRow>;

/** How one list field of a drug card reads and writes its row. */
export interface DoseField {
  /** For a screen reader. */
  name: string;
  placeholder: string;
  /** The first entry stands for none. */
  hasNone?: boolean;
  /** Its list is lower than the others. */
  isShort?: boolean;
  entries: (choices: DrugChoices) => readonly string[];
  value: (row: DrugRow) => string;
  pick: (position: number, row: DrugRow, choices: DrugChoices) => Change;
  /** The entry that lets the doctor type a value. Choosing it types the empty text. */
  custom?: {
    isEntry: (entry: string) => boolean;
    /** A value that the list doesn't have shows in the text field from the start. */
    showsUnlisted?: boolean;
    placeholder: string;
    maxLength: number;
    isNumber?: boolean;
    type: (text: string, row: DrugRow) => Change;
  };
}

const isCustom = (entry: string) => entry.toLowerCase() === 'custom';

const titled = (title: string, row: DrugRow): Change => ({
  frequency_extended: { ...row.frequency_extended, title },
});

/**
 * What would be another amount without its words: "2 and a half", "60k", "1 for 5 days", and "1o" with a letter
 * for the zero. A unit behind its number is none of them.
 */
const SAYS_MORE =
  /[०-९]|one|two|three|four|half|third|quarter|dozen|hundred|thousand|la[ck]|million|\d ?k(?![a-z])|\do(?!r)|(?!to|or)[a-z]{2,}[ .,(/]*[\d¼-¾⅐-⅞]/i;

/** Of all that stands before a number the one mark that makes it: "1 / 2" is a half, and ".5" never five. */
function joint(typed: string, at: number): string {
  const word = /to|or/i.exec(typed)?.[0];
  const mark = ['/', '-', '.', ', ', ','].find((one) => typed.includes(one)) ?? ' ';
  const isPoint = (at === 0 || word || '/-'.includes(mark)) && /[.,] *$/.test(typed);
  return (at === 0 ? '' : word ? ` ${word} ` : mark) + (isPoint ? '0.' : '');
}

/**
 * The amount that was typed. It is read from the whole text, never from what was made of a part: "1." is 1, and with
 * a 5 behind it not fifteen. Two blanks come as ". " from a phone. A decimal comma becomes a point; one that may mark
 * thousands, as in "1,000", stays.
 */
export function settledQuantity(text: string): string {
  const typed = text.trim();
  if (SAYS_MORE.test(typed)) return typed;
  return typed
    .replace(/[‐-―−]/g, '-')
    .replace(/((?:to|or)(?![a-z]))|\/?[a-z]+|[^\d¼-¾⅐-⅞⁄.,/ -]/gi, (_, word) => word ?? ' ')
    .replace(/[^\d¼-¾⅐-⅞⁄]+$/, '')
    .replace(/(to|or)\. |\. +(?=\d+ *\/)/gi, '$1 ')
    .replace(/[^\d¼-¾⅐-⅞⁄]+/g, joint)
    .replace(/^(0, ?\d+|\d+,\d\d?)$/, (number) => number.replace(/, ?/, '.'));
}

export const doseFields = {
  frequency: {
    name: 'Frequency',
    placeholder: '',
    entries: ({ frequency }) => frequency.map(String),
    value: (row) => String(row.frequency_extended?.title ?? ''),
    pick: (position, row, { frequency }) => titled(frequency[position], row),
    custom: {
      isEntry: isCustom,
      showsUnlisted: true,
      placeholder: 'Enter Custom value',
      maxLength: 250,
      type: titled,
    },
  },
  details: {
    name: 'Frequency details',
    placeholder: 'Select Option',
    entries: ({ frequencyDetails }) => frequencyDetails.map(({ title }) => title),
    value: (row) => row.frequency_extended?.details ?? '',
    pick: (position, row, { frequencyDetails }) => {
      const { title: details, frequency_slug } = frequencyDetails[position];
      const frequency_extended = { ...row.frequency_extended, details, slug: frequency_slug };
      return { frequency_extended, frequency_slug };
    },
  },
  duration: {
    name: 'Duration',
    isShort: true,
    placeholder: 'Select Option',
    entries: ({ durations }) => durations.map(({ title }) => title),
    value: (row) => row.duration ?? '',
    pick: (position, _row, { durations }) => ({
      duration: durations[position].title,
      duration_slug: durations[position].duration_slug,
    }),
    custom: {
      isEntry: isCustom,
      placeholder: 'Select Option',
      maxLength: 250,
      type: (text) => ({ duration: text, duration_slug: text }),
    },
  },
  quantity: {
    name: 'Quantity',
    placeholder: 'Select Quantity',
    hasNone: true,
    entries: ({ defaultQuantities }) => defaultQuantities,
    value: (row) => String(row.quantity ?? ''),
    pick: (position, _row, { defaultQuantities }) => ({
      quantity: position === 0 ? '' : defaultQuantities[position],
    }),
    custom: {
      isEntry: isCustom,
      placeholder: 'Select Quantity',
      maxLength: 30,
      isNumber: true,
      type: (text) => ({ quantity: settledQuantity(text) }),
    },
  },
  unit: {
    name: 'Unit',
    placeholder: 'Select Unit',
    hasNone: true,
    entries: ({ defaultUnits }) => defaultUnits,
    value: (row) => row.unit ?? '',
    pick: (position, _row, { defaultUnits }) => ({
      unit: position === 0 ? '' : defaultUnits[position],
    }),
    custom: {
      isEntry: isCustom,
      placeholder: 'Select Unit',
      maxLength: 30,
      type: (unit) => ({ unit }),
    },
  },
} satisfies Record<string, DoseField>;
