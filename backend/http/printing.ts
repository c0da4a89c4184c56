import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Browser, BrowserContextOptions, Page as Tab } from 'playwright-core';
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
  private readonly jobs = new Set<Promise<Buffer>>();

  pdf({ html, width = 595, height = 842, runsScript = false }: Page): Promise<Buffer> {
    return this.inTab({ javaScriptEnabled: runsScript }, async (page) => {
      // The page comes from outside: it reaches nothing but the printer's own fonts.
      await page.route('**', (route) => {
        const path = fontFileAt(route.request().url());
        const headers = { 'access-control-allow-origin': '*' };
        return path ? route.fulfill({ path, headers }) : route.abort();
      });
      await page.setContent(html + fontFaces, { waitUntil: 'load', timeout: 20_000 });
      await page.evaluate('document.fonts.ready');
      const size = { width: `${width / 72}in`, height: `${height / 72}in` };
      return page.pdf({ ...size, printBackground: true });
    });
  }

  /** A drawing as a PNG of twice its size in pixels. */
  png(svg: string, width: number, height: number): Promise<Buffer> {
    return this.inTab({ viewport: { width, height }, deviceScaleFactor: 2 }, async (page) => {
      await page.setContent(`<body style="margin:0">${svg}</body>`);
      return page.screenshot();
    });
  }

  /** After the jobs under way: a browser that closes over one answers it with "Printing failed". */
  async stop(): Promise<void> {
    await Promise.allSettled(this.jobs);
    const browser = await this.browser?.catch(() => undefined);
    this.browser = undefined;
    await browser?.close();
  }

  private inTab(device: BrowserContextOptions, work: (tab: Tab) => Promise<Buffer>) {
    this.browser ??= startBrowser();
    const job = this.browser.then(async (browser) => {
      const tab = await browser.newPage(device);
      return work(tab).finally(() => tab.close());
    });
    this.jobs.add(job);
    return job.finally(() => this.jobs.delete(job));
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
