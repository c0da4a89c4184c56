import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Browser } from 'playwright-core';
import { fontFaces, fontFileAt } from './printFonts';

interface Page {
  html: string;
  /** Points; A4 when left out. */
  width?: number;
  height?: number;
  /** For a page that is empty until its script has filled it. */
  runsScript?: boolean;
}

const browserNames = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
];

/** Makes PDFs with a Chromium that starts with the first one. */
export class Printer {
  private browser?: Promise<Browser>;

  async pdf({ html, width = 595, height = 842, runsScript = false }: Page): Promise<Buffer> {
    this.browser ??= startBrowser();
    const page = await (await this.browser).newPage({ javaScriptEnabled: runsScript });
    try {
      // The page comes from outside: it reaches nothing but the printer's own fonts.
      await page.route('**', (route) => {
        const path = fontFileAt(route.request().url());
        const headers = { 'access-control-allow-origin': '*' };
        return path ? route.fulfill({ path, headers }) : route.abort();
      });
      await page.setContent(html + fontFaces, { waitUntil: 'load', timeout: 20_000 });
      await page.evaluate('document.fonts.ready');
      const size = { width: `${width / 72}in`, height: `${height / 72}in` };
      return await page.pdf({ ...size, printBackground: true });
    } finally {
      await page.close();
    }
  }

  /** A drawing as a PNG of twice its size in pixels. */
  async png(svg: string, width: number, height: number): Promise<Buffer> {
    this.browser ??= startBrowser();
    const device = { viewport: { width, height }, deviceScaleFactor: 2 };
    const page = await (await this.browser).newPage(device);
    try {
      await page.setContent(`<body style="margin:0">${svg}</body>`);
      return await page.screenshot();
    } finally {
      await page.close();
    }
  }

  async stop(): Promise<void> {
    const browser = await this.browser?.catch(() => undefined);
    this.browser = undefined;
    await browser?.close();
  }
}

/** The browser side's stand-in for a phone's HTML-to-PDF converter. */
export function servePrinting(app: FastifyInstance, printer: Printer): void {
  app.post('/print', async (request, response) => {
    const { html, width, height } = Object(request.body);
    if (typeof html !== 'string') return response.code(400).send({ message: 'No "html" to print' });
    return response.type('application/pdf').send(await printer.pdf({ html, width, height }));
  });
}

async function startBrowser(): Promise<Browser> {
  const { chromium } = require('playwright-core') as typeof import('playwright-core');
  return chromium.launch({
    executablePath: installedBrowser(),
    handleSIGINT: false,
    handleSIGTERM: false,
    handleSIGHUP: false,
  });
}

/** The browser named by `CHROMIUM`, else one on the PATH, else the one that the tests installed. */
export function installedBrowser(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  return browserNames.flatMap((name) => folders.map((folder) => join(folder, name))).find(runs);
}

function runs(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
