import { createReadStream, statSync } from 'node:fs';
import { extname, join, normalize } from 'node:path';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { parseForm } from './multipart';
import type { Practice } from './practice';
import { StorageRefusal } from './storage';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.csv': 'text/csv; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

const assets = join(__dirname, 'assets');

/** Pictures under /files/, patients' documents under /storage/. */
export function serveFiles(app: FastifyInstance, { storage }: Practice): void {
  app.get('/files/*', (request, response) => {
    const { '*': path } = request.params as { '*': string };
    return sendFile(response, assets, path) ?? response.code(404).send();
  });

  app.post('/storage/', async (request, response) => {
    try {
      const type = request.headers['content-type'] ?? '';
      const key = storage.take(parseForm(type, request.body as Buffer));
      const location = `${request.protocol}://${request.host}/storage/${encodeURIComponent(key)}`;
      return response.code(204).header('location', location).send();
    } catch (failure) {
      if (!(failure instanceof StorageRefusal)) throw failure;
      return response.code(failure.status).send({ message: failure.message });
    }
  });

  app.get('/storage/*', (request, response) => {
    const { '*': key } = request.params as { '*': string };
    const { expires = '', signature = '' } = request.query as Record<string, string>;
    const file = storage.read(key, expires, signature);
    if (!file) return response.code(403).send({ message: 'This link is not valid any more' });
    return response.type(file.type).send(Buffer.from(file.content()));
  });
}

/** The browser build; an address that is no file is one of the application's own pages. */
export function serveApplication(app: FastifyInstance, folder: string): void {
  app.get('/*', (request, response) => {
    const { '*': path } = request.params as { '*': string };
    const page = () => sendFile(response, folder, 'index.html');
    const found = path ? sendFile(response, folder, path) : page();
    return found ?? (extname(path) ? undefined : page()) ?? response.code(404).send();
  });
}

function sendFile(response: FastifyReply, folder: string, path: string): FastifyReply | undefined {
  const file = join(folder, normalize(`/${path}`));
  if (!statSync(file, { throwIfNoEntry: false })?.isFile()) return undefined;
  const type = types[extname(file)] ?? 'application/octet-stream';
  return response.type(type).send(createReadStream(file));
}
