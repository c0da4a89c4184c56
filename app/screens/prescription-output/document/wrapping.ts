import { UNIT } from '@/core/text';
import { html, type Markup } from './markup';

/** Kerned, "1 1/2" looks like eleven halves. */
export const wrappingStyle = `html { font-kerning: none; word-spacing: 0.1em; }
.measure { white-space: nowrap; word-spacing: 0.2em; text-transform: none; }
.hyphen::after { content: '\\00AD'; }
.line { display: block; padding-left: 0.7em; text-indent: -0.7em; }`;

const NUMBER = '[\\d¼-¾⅓]{1,6}';
const UNITS = ` ?${UNIT}(?:/\\d* ?${UNIT})?`;

/** "1 1/2", "1-0-1-1", "2.5 ml": broken at the end of a line, each would read as something else. */
const MEASURE = new RegExp(
  `((?:\\d+ (?=\\d+/\\d))?${NUMBER}(?:(?:[-/.,]${NUMBER})+(?:${UNITS})?|${UNITS})|[µμ][a-z]*)`,
  'gi',
);

const LONG_WORD = /([a-z]{10,})/gi;

/** What may begin a syllable: not at either end of a word. */
const SYLLABLE = /[bcdfgjklmnpqrstvwxz][aeiouy](?=[a-z])/gi;
const BREAK = '\u00AD';

const syllables = (word: string): string[] =>
  word
    .replace(SYLLABLE, (start, place: number) =>
      place > 2 && !/[tpscg]/i.test(word[place - 1]) ? BREAK + start : start,
    )
    .split(BREAK);

/** A hyphen is seen only where a line ends. It is no part of the text. */
const hyphenated = (word: string): Markup[] =>
  syllables(word).map((part, index) =>
    index > 0 ? html`<i class="hyphen"></i>${part}` : html`${part}`,
  );

/** Not within "w/o", which would begin as "with". */
const BEFORE_BREAK = /\w{3}\/(?=\w{3})/g;

/** A long word gets a hyphen where it breaks. */
export const breakable = (text: string): unknown[] =>
  text
    .replace(BEFORE_BREAK, `$&${BREAK}`)
    .split(BREAK)
    .map((piece, index) => [
      index > 0 ? html`<wbr>` : '',
      piece.split(LONG_WORD).map((part, place) => (place % 2 ? hyphenated(part) : part)),
    ]);

const line = (text: string): unknown[] =>
  text
    .split(MEASURE)
    .map((part, index) =>
      index % 2 ? html`<span class="measure">${part}</span>` : breakable(part),
    );

/**
 * A text for a narrow column. Its amounts stay whole and keep their letters, its long words get a
 * hyphen, and of several lines each is seen to begin.
 */
export function wrapped(text: unknown): Markup {
  const lines = String(text ?? '').split(/(\r?\n)/);
  if (lines.length === 1) return html`${line(lines[0])}`;
  return html`${lines.map((part, index) =>
    index % 2 ? part : html`<span class="line">${line(part)}</span>`,
  )}`;
}
