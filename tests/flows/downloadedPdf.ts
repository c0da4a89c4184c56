import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { extractText } from 'unpdf';

export interface Pdf {
  /** With single blanks between the words. */
  text: string;
  /** The size of each picture in pixels. */
  pictures: [width: number, height: number][];
}

/** The head of a picture is never compressed. The package reads pictures only from Node 22 on. */
const PICTURE = /\/Subtype\s*\/Image\s*\/Width (\d+)\s*\/Height (\d+)/g;

/** What a reader finds in the PDF that these steps download. */
export async function downloadedPdf(page: Page, steps: () => Promise<void>): Promise<Pdf> {
  const [download] = await Promise.all([page.waitForEvent('download'), steps()]);
  const file = await readFile(await download.path());
  const { text } = await extractText(new Uint8Array(file), { mergePages: true });
  const heads = [...file.toString('latin1').matchAll(PICTURE)];
  return {
    text: text.replace(/\s+/g, ' '),
    pictures: heads.map(([, width, height]) => [Number(width), Number(height)]),
  };
}
