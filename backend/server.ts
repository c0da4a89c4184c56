import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import cors from '@fastify/cors';
import fastify, { type FastifyInstance } from 'fastify';
import { serveApi } from './http/api';
import { Catalogue, readOperations } from './http/catalogue';
import { serveCloudLog } from './http/cloudLog';
import { serveControl } from './http/control';
import { serveDisplays } from './http/displayPage';
import { serveApplication, serveFiles } from './http/files';
import { servePages } from './http/pages';
import { servePrinting } from './http/printing';
import { ROOM_PATH } from './http/rooms';
import { Practice } from './practice';
import { serveGrowthTables } from './prescription/growthTables';
import { firstStep, printSignIns } from './signInTable';

export const DEFAULT_PORT = 8740;
const BODY_LIMIT = 64 * 1024 * 1024;

/** Names of this machine; the last one is how an Android emulator calls it. */
const OWN_NAME = /^(localhost|127\.0\.0\.1|\[::1\]|10\.0\.2\.2)(:\d+)?$/;

export interface BackendOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The browser build, when it is to be served too. */
  staticFolder?: string;
  /** Print the codes that a phone would get. */
  verbose?: boolean;
  /** The moment from which its clock runs on, in place of the machine's time. */
  startsAt?: number;
  /** A bad line: each request and each answer takes a random time of up to so many ms. */
  lag?: number;
}

export interface Backend {
  start: () => Promise<void>;
  stop: () => Promise<void>;
  /** Without a closing "/"; known once it has started. */
  readonly url: string;
  /** For tests that run in the same process. */
  readonly practice: Practice;
}

/** The local practice backend. It is never reachable from another machine. */
export function createBackend(options: BackendOptions = {}): Backend {
  const { port = DEFAULT_PORT, staticFolder, verbose } = options;
  const practice = new Practice(
    verbose ? ({ to, text }) => console.log(`Message to ${to}: ${text}`) : undefined,
    options.startsAt,
  );
  const app = fastify({ bodyLimit: BODY_LIMIT, forceCloseConnections: true });
  let url = '';

  guard(app);
  if (options.lag) slowDown(app, options.lag);
  readBodies(app);
  serveApi(app, practice, new Catalogue(readOperations()));
  serveFiles(app, practice);
  serveGrowthTables(app);
  serveCloudLog(app, practice.journal);
  servePrinting(app, practice.printer);
  servePages(app, practice);
  serveDisplays(app, practice);
  serveControl(app, practice);
  if (staticFolder) serveApplication(app, staticFolder);
  app.server.on('upgrade', (request, socket, head) => {
    const isForRoom = request.url?.startsWith(`${ROOM_PATH}?`);
    (isForRoom ? practice.rooms : practice.gateway).upgrade(request, socket, head);
  });

  return {
    practice,
    get url() {
      return url;
    },
    async start() {
      url = await app.listen({ host: '127.0.0.1', port });
    },
    async stop() {
      practice.gateway.drop();
      practice.rooms.drop();
      // At once: a home that got its socket back meanwhile would keep the server open.
      await app.close();
      await practice.printer.stop();
    },
  };
}

/** Pages of this machine may call, whatever their port; other sites, and names that lead here, may not. */
function guard(app: FastifyInstance): void {
  app.register(cors, {
    origin: (origin, allow) => allow(null, isOwn(origin)),
    methods: ['GET', 'POST', 'PUT', 'DELETE'],
    exposedHeaders: ['location'],
  });
  app.addHook('onRequest', async (request, response) => {
    const { origin } = request.headers;
    if (!OWN_NAME.test(request.host) || (origin && !isOwn(origin))) {
      await response.code(421).send({ message: 'Only this machine is served' });
    }
  });
}

const isOwn = (origin?: string) => OWN_NAME.test(origin?.split('//')[1] ?? '');

/** Most take a moment and a few take long, so that answers overtake each other. */
function slowDown(app: FastifyInstance, most: number): void {
  const linger = async () => void (await setTimeout(most * Math.random() ** 3));
  app.addHook('preHandler', linger);
  app.addHook('onSend', linger);
}

/** JSON whatever a client calls it, an empty body too; a form stays as it came. */
function readBodies(app: FastifyInstance): void {
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('*', { parseAs: 'buffer' }, (request, bytes, done) => {
    if (request.headers['content-type']?.startsWith('multipart/')) return done(null, bytes);
    try {
      done(null, bytes.length ? JSON.parse(bytes.toString()) : undefined);
    } catch {
      done(Object.assign(new Error('The body is not JSON'), { statusCode: 400 }), undefined);
    }
  });
}

async function main(): Promise<void> {
  const { values } = parseArgs({
    options: { port: { type: 'string' }, static: { type: 'string' } },
  });
  const backend = createBackend({
    port: values.port ? Number(values.port) : undefined,
    staticFolder: values.static && join(process.cwd(), values.static),
    verbose: true,
  });
  await backend.start();
  console.log(`Practice backend: ${backend.url}\n`);
  printSignIns(backend.practice.records);
  if (values.static) console.log(`\n${firstStep(backend.practice.records, backend.url)}`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => backend.stop().then(() => process.exit()));
  }
}

if (require.main === module) {
  main().catch((failure: Error) => {
    console.error(`The practice backend did not start: ${failure.message}`);
    process.exit(1);
  });
}
