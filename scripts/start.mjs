/*
 * Checks the port, installs the packages, looks for a Chromium, builds the browser application
 * into `.build/web` and starts the backend that serves this folder. The backend is tied to this
 * process, so that when one ends, the other does too.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { parseArgs } from 'node:util';
import { buildWeb, chromiumForPrinting, endTogether, ensurePackages, root } from './setup.mjs';

const { port } = parseArgs({ options: { port: { type: 'string', default: '8740' } } }).values;

/** Tried before the build, which takes a minute. */
async function ensureFree() {
  const trial = createServer();
  try {
    trial.listen({ host: '127.0.0.1', port: Number(port) });
    // `once` rejects when the server emits `error`, which is how a taken port reaches the catch.
    await once(trial, 'listening');
  } catch ({ code }) {
    const reason = code === 'EADDRINUSE' ? 'is taken by another program' : 'cannot be used';
    console.error(`Port ${port} ${reason}. Choose another one: npm start -- --port 8750`);
    process.exit(1);
  }
  trial.close();
}

await ensureFree();
ensurePackages();
const chromium = chromiumForPrinting();
buildWeb('.build/web');
const backend = spawn(
  process.execPath,
  ['--import', 'tsx', 'backend/server.ts', '--static', '.build/web', '--port', port],
  { cwd: root, stdio: 'inherit', env: { ...process.env, CHROMIUM: chromium } },
);
endTogether(backend);
