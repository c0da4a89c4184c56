import type { FormEntry } from './storage';

const HEADERS_END = Buffer.from('\r\n\r\n');

/** The fields of a multipart form in the order in which they came; nothing for any other body. */
export function parseForm(contentType: string, body: Buffer): FormEntry[] {
  const boundary = /boundary="?([^";]+)/.exec(contentType)?.[1];
  if (!boundary) return [];
  const entries: FormEntry[] = [];
  const separator = Buffer.from(`\r\n--${boundary}`);
  // The first boundary has no line before it.
  const form = Buffer.concat([Buffer.from('\r\n'), body]);
  let start = form.indexOf(separator);
  for (let end = nextAfter(start); end > 0; start = end, end = nextAfter(start)) {
    const headersEnd = form.indexOf(HEADERS_END, start);
    if (headersEnd < 0 || headersEnd > end) break;
    const headers = form.subarray(start + separator.length, headersEnd).toString();
    const bytes = form.subarray(headersEnd + HEADERS_END.length, end);
    const name = /[; ]name="([^"]*)"/.exec(headers)?.[1] ?? '';
    const type = /content-type: *([^\r\n]+)/i.exec(headers)?.[1] ?? '';
    entries.push([name, /filename/.test(headers) ? { type, bytes } : bytes.toString()]);
  }
  return entries;

  function nextAfter(place: number): number {
    return place < 0 ? -1 : form.indexOf(separator, place + separator.length);
  }
}
