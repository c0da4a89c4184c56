import { IstLetterCapStr, lower } from '@/core/text';
import type { PainDetails, TermChip } from '@/screens/prescription/types';

/** What the pain popup holds until a chip takes it. */
export type PendingPain = Omit<PainDetails, 'title'>;

/** What is known, beside the text itself, when a typed text becomes a chip. */
export interface Typed {
  text: string;
  results: readonly TermChip[];
  /** Instructions are translated by their slug, so each of them needs one. */
  withSlug?: boolean;
  pain?: PendingPain;
}

const isSameTerm = (one: string, other: string) => lower(one).trim() === lower(other).trim();

/** Whether a text is nothing but the beginning of a term on offer. */
export function isBegun(text: string, results: readonly TermChip[]): boolean {
  const typed = lower(text).trim();
  const titles = results.map(({ title }) => lower(title).trim());
  return typed !== '' && !titles.includes(typed) && titles.some((title) => title.startsWith(typed));
}

const whatIsSet = <Fields extends object>(fields: Fields) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value)) as Partial<Fields>;

const idsOf = (term?: TermChip) =>
  whatIsSet({ master_id: term?.master_id, knowledge_base_id: term?.knowledge_base_id });

/** Neither the common list nor the doctor's own has it. */
export const isUnlisted = (chip: TermChip): boolean => !chip.master_id && !chip.knowledge_base_id;

/**
 * `edited` is the chip that the text takes the place of. Other words never keep its slug: the patient would read
 * the translation of the former ones.
 */
export function typedChip({ text, results, withSlug, pain = {} }: Typed, edited?: TermChip) {
  const match = results.find(({ title }) => isSameTerm(title, text));
  const held = edited && isSameTerm(edited.title, text) ? edited.slug : undefined;
  const chip: TermChip = {
    title: IstLetterCapStr(text.trim()),
    capture_painscale: false,
    painScaleData: edited ? {} : whatIsSet(pain),
    ...(withSlug && { slug: match?.slug || held || text.trim() }),
    ...idsOf(match),
  };
  return chip;
}

/** A result of the search, with the pain details that were given for it. */
export function pickedChip(result: TermChip, pain: PendingPain = {}): TermChip {
  const { title, slug, capture_painscale } = result;
  const details = whatIsSet(pain);
  return {
    title,
    capture_painscale: !!capture_painscale,
    painScaleData: Object.keys(details).length > 0 ? { ...details, title } : {},
    ...(slug && !capture_painscale && { slug }),
    ...idsOf(result),
  };
}

/** What the doctor has written before, as a chip of this prescription. */
export function suggestedChip(suggestion: TermChip): TermChip {
  const title = suggestion.title ?? '';
  const copies = { title, value: title, label: title };
  return { capture_painscale: false, painScaleData: {}, ...copies, ...idsOf(suggestion) };
}

/** No term stands twice. */
export function addTag(chips: readonly TermChip[], chip: TermChip): TermChip[] {
  if (chips.some(({ title }) => isSameTerm(title, chip.title))) return [...chips];
  return [...chips, { ...chip, title: IstLetterCapStr(chip.title) }];
}

export const removeTag = (chips: readonly TermChip[], position: number): TermChip[] =>
  chips.filter((_, at) => at !== position);

/** A chip that is edited to nothing goes; one edited to another chip's term merges into that. */
export function updateTag(chips: readonly TermChip[], chip: TermChip, position: number) {
  const others = removeTag(chips, position);
  if (!chip.title || others.some(({ title }) => isSameTerm(title, chip.title))) return others;
  return chips.map((held, at) => (at === position ? chip : held));
}

/** After the answer to a "Save": that term has its id, if it got one, and no chip is saving. */
export function withSavedTerm(
  chips: readonly TermChip[],
  title: string,
  knowledge_base_id?: TermChip['knowledge_base_id'],
): TermChip[] {
  return chips.map((chip) => ({
    ...chip,
    ...(knowledge_base_id && chip.title === title && { knowledge_base_id }),
    isLoading: false,
  }));
}

export function chipText(chip: TermChip, toTitleCaseFirst = false): string {
  const title = toTitleCaseFirst ? IstLetterCapStr(chip.title) : (chip.title ?? '');
  const { pain_scale, since, area } = chip.painScaleData ?? {};
  const details = chip.capture_painscale ? [pain_scale, since, area].filter(Boolean) : [];
  return details.length > 0 ? `${title} -${details.join('-')}` : title;
}

/** Titles in the form in which results and suggestions are compared with them. */
export const titleSet = (titles: readonly string[]) => new Set(titles.map(lower));

export const isAmong = (titles: Set<string>, { title }: TermChip) => titles.has(lower(title));
