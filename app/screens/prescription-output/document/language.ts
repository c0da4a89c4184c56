import {
  CUSTOM_FONT_FAMILY_ID,
  DRUG_HEADERS_ID,
  DRUG_LANGUAGE_DATA_OBJECT,
  ERX_LANG_LIST,
  type ErxLanguageCode,
  LOCALE_FONT_FAMILY,
} from '@/core/records/prescriptionTables';
import type { ErxPreviewData, Instruction, PrintedDrug, Switch } from './types';

export type ErxLanguage = (typeof ERX_LANG_LIST)[number];

/** Texts in one language, by slug. */
export type Dictionary = Record<string, string | null | undefined>;

export interface ErxLanguageReply {
  langCode?: string;
  is_default_locale?: Switch;
  data?: Dictionary | null;
}

/** The new text of the elements with this id; or the new font, in place of that of `preVal`. */
export interface ErxTextReplacement {
  id: string;
  value: string;
  preVal?: ErxLanguageCode;
}

export const ENGLISH: ErxLanguage = ERX_LANG_LIST[0];

export const languageNamed = (name: unknown): ErxLanguage | undefined =>
  ERX_LANG_LIST.find(({ label, languageCode }) => name === languageCode || name === label);

/** A text that the dictionary lacks stays as it is. */
function inLanguage(words: Dictionary, slug?: string | null, text?: string | null) {
  const word = slug ? words[slug] : undefined;
  return typeof word === 'string' && word ? word : text;
}

const replaceDurationWithSlugDrug = (drug: PrintedDrug, words: Dictionary): PrintedDrug => ({
  ...drug,
  duration: inLanguage(words, drug.duration_slug, drug.duration),
  instruction: inLanguage(words, drug.instruction_slug, drug.instruction),
  frequency_extended: {
    ...drug.frequency_extended,
    details: inLanguage(words, drug.frequency_extended?.slug, drug.frequency_extended?.details),
  },
});

const replaceDurationWithSlugInstruction = (row: Instruction, words: Dictionary): Instruction => ({
  ...row,
  title: inLanguage(words, row.slug, row.title),
});

export const translated = (data: ErxPreviewData, words: Dictionary): ErxPreviewData => ({
  ...data,
  drug_info: data.drug_info?.map((drug) => replaceDurationWithSlugDrug(drug, words)),
  suggested_investigations_description: data.suggested_investigations_description?.map((row) =>
    replaceDurationWithSlugInstruction(row, words),
  ),
});

/** What turns a freshly rendered document, whose font and headings are English, into this language. */
export function replacementsFor(
  code: ErxLanguageCode,
  words: Dictionary = {},
): ErxTextReplacement[] {
  return [
    { id: CUSTOM_FONT_FAMILY_ID, value: LOCALE_FONT_FAMILY[code], preVal: 'en' },
    ...DRUG_HEADERS_ID.map(({ id, fieldName }) => ({
      id,
      value: DRUG_LANGUAGE_DATA_OBJECT[code][fieldName],
    })),
    ...Object.entries(words).flatMap(([slug, value]) =>
      slug && value ? [{ id: `${slug}_`, value }] : [],
    ),
  ];
}
