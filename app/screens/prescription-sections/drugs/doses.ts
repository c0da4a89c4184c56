import { withDecimalPoint } from '@/core/text';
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
    leave?: (row: DrugRow) => Change;
  };
}

const isCustom = (entry: string) => entry.toLowerCase() === 'custom';

const titled = (title: string, row: DrugRow): Change => ({
  frequency_extended: { ...row.frequency_extended, title },
});

/** Of several marks in a row the one that makes the number stays: "1 / 2" is a half, and "1..5" never fifteen. */
const singleMark = (marks: string): string =>
  [...'/-.,'].find((mark) => marks.includes(mark)) ?? ' ';

/**
 * Digits and fractions with single marks between them. What the doctor has typed apart never joins
 * into another number: "1x2" gets a blank, and ".5" is a half, never five. Two blanks come as ". "
 * from a phone, so "1.1/2" is one and a half.
 */
function typedNumber(text: string): string {
  return text
    .trimStart()
    .replace(/[‐-―−]/g, '-')
    .replace(/(^|[/-] ?)[.,]/g, '$10.')
    .replace(/[.,/ -]{2,}/g, singleMark)
    .replace(/\.(?=1\/[2-4]|3\/4)/g, ' ')
    .replace(/([\d¼-¾⅐-⅞])[^\d¼-¾⅐-⅞⁄.,/ -]+([.,/ -]?)/g, (_, digit, mark) => digit + (mark || ' '))
    .replace(/[^\d¼-¾⅐-⅞⁄.,/ -]/g, '')
    .replace(/ {2,}/g, ' ')
    .replace(/^[/ -]/, '');
}

/** "1 to 2", "1 or 2"; at the end it may just have been begun. */
const RANGE = /( ?(?:to|or) ?(?=[\d¼-¾⅐-⅞.])| ?(?:to?|or?) ?$)/i;

export function typedQuantity(text: string): string {
  const [first, ...others] = text.split(RANGE);
  const start = typedNumber(first);
  if (!start) return typedNumber(text);
  return others.reduce((typed, part, index) => {
    if (index % 2) return typed + typedNumber(part);
    return typed.trimEnd() + (others[index + 1] ? ` ${part.trim()} ` : part);
  }, start);
}

const removeDotsAndForwardSlashesFromEndUntilLetter = (quantity: DrugRow['quantity']) =>
  String(quantity ?? '').replace(/( ?(to?|or?) ?|[.,/-]+)$/i, '');

/** A decimal comma becomes a point. One that may mark thousands, as in "1,000", stays as typed. */
export const settledQuantity = (quantity: DrugRow['quantity']): string =>
  removeDotsAndForwardSlashesFromEndUntilLetter(quantity).replace(
    /^(0,\d+|\d+,\d\d?) ?$/,
    withDecimalPoint,
  );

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
      type: (text) => ({ quantity: typedQuantity(text) }),
      leave: (row) => ({ quantity: settledQuantity(row.quantity) }),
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
