import type { CustomField, CustomSectionRecord, TermChip } from '@/screens/prescription/types';

/** The page has three places for them. */
export const MOST_SECTIONS = 3;
export const MOST_FIELDS = 3;

const usualTitle = (number: number) => `Edit Field 0${number}`;

export const withNewField = (fields: readonly CustomField[]): CustomField[] => [
  ...fields,
  { field_id: fields.length + 1, field_title: usualTitle(fields.length + 1), value: [] },
];

export const withNewSection = (sections: readonly CustomSectionRecord[]): CustomSectionRecord[] => [
  ...sections,
  {
    custom_id: 1,
    custom_name: `customSection${sections.length + 1}`,
    custom_title: 'Custom Section',
    fields: withNewField([]),
  },
];

/** Later fields that still have their usual heading are numbered anew. */
export function withoutField(fields: readonly CustomField[], position: number): CustomField[] {
  return fields
    .map((field, at) =>
      at > position && field.field_title === usualTitle(at + 1)
        ? { ...field, field_title: usualTitle(at) }
        : field,
    )
    .filter((_, at) => at !== position);
}

/** Chips that the input has just made lose what is about pain; those of a template stay as they are. */
export function fieldChips(chips: readonly TermChip[]): TermChip[] {
  return chips.map((chip, at) => {
    if (!('capture_painscale' in chip || 'painScaleData' in chip)) return chip;
    const { capture_painscale: _, painScaleData: __, title = '', ...rest } = chip;
    return { ...rest, id: at + 1, title, value: title };
  });
}

export const changedAt = <Item>(items: readonly Item[], position: number, change: Partial<Item>) =>
  items.map((item, at) => (at === position ? { ...item, ...change } : item));
