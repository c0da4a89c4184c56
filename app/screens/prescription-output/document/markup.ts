import { escapeHtml } from '@/core/text';

/** Finished markup. Only `html` makes it, so nothing unescaped gets into a document. */
class Markup {
  constructor(readonly text: string) {}
}

export type { Markup };

function written(value: unknown): string {
  if (value instanceof Markup) return value.text;
  return Array.isArray(value) ? value.map(written).join('') : escapeHtml(value);
}

/** Markup whose values are escaped, unless they are markup themselves. Lists are joined. */
export function html(texts: TemplateStringsArray, ...values: unknown[]): Markup {
  let text = texts[0];
  values.forEach((value, index) => {
    text += written(value) + texts[index + 1];
  });
  return new Markup(text);
}

export const BREAK = html`<br>`;

/** Without "<", nothing in it can end the script element or open a comment there. */
const literal = (value: unknown): string =>
  JSON.stringify(String(value ?? '')).replace(
    /[<\u2028\u2029]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

/** One statement of the script that fills the document. */
export type Step = string;

export const write = (id: string, text: unknown): Step => `write("${id}", ${literal(text)});`;
export const fill = (id: string, { text }: Markup): Step => `fill("${id}", ${literal(text)});`;
export const remove = (id: string): Step => `remove("${id}");`;

/** A step whose element is gone is skipped, so a second run changes nothing. */
export const loadTimeScript = (steps: Step[]): string => `<script>
document.addEventListener("DOMContentLoaded", function () {
function on(id, act) { var element = document.getElementById(id); if (element) act(element); }
function write(id, text) { on(id, function (element) { element.textContent = text; }); }
function fill(id, markup) { on(id, function (element) { element.innerHTML = markup; }); }
function remove(id) { on(id, function (element) { element.remove(); }); }
${steps.join('\n')}
});
</script>`;

/** A part of the page: what always stands in the document, and what the script then does with it. */
export interface Section {
  container: Markup;
  steps: Step[];
}

export const containerId = (name: string): string => `erx-prescription-${name}`;
