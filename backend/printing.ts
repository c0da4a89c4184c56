import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import type { FastifyInstance } from 'fastify';

interface Page {
  html: string;
  /** Points; A4 when left out. */
  width?: number;
  height?: number;
}

interface Browser {
  newPage: (options: object) => Promise<any>;
  close: () => Promise<void>;
}

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Makes PDFs with a Chromium that starts with the first one. */
export class Printer {
  private browser?: Promise<Browser>;

  async pdf({ html, width = 595, height = 842 }: Page): Promise<Buffer> {
    this.browser ??= startBrowser();
    const page = await (await this.browser).newPage({ javaScriptEnabled: false });
    try {
      await page.setContent(html, { waitUntil: 'load', timeout: 20_000 });
      const size = { width: `${width / 72}in`, height: `${height / 72}in` };
      return await page.pdf({ ...size, printBackground: true });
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
