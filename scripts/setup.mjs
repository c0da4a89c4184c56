import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/** Runs a command in the project's root, showing what it prints; false when it fails. */
export function run(command, args, { env = {}, quiet = false, cwd = root } = {}) {
  const result = spawnSync(command, args, {
    cwd,
    stdio: quiet ? ['ignore', 'pipe', 'pipe'] : ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, ...env },
    encoding: 'utf8',
  });
  if (quiet && result.status !== 0) process.stderr.write(`${result.stdout}${result.stderr}`);
  return result.status === 0;
}

/** Installs the packages when they are missing or older than the lock file. */
export function ensurePackages() {
  const installed = join(root, 'node_modules/.package-lock.json');
  const lock = join(root, 'package-lock.json');
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(lock).mtimeMs) return;
  console.log('Installing packages ...');
  if (!run('npm', ['ci', '--no-audit', '--no-fund'])) process.exit(1);
}

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

function findChromium() {
  if (process.env.CHROMIUM && existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? '').split(':')) {
    for (const name of names) if (existsSync(join(folder, name))) return join(folder, name);
  }
  return places.find((place) => existsSync(place));
}

/** The path of a Chromium; on Debian and Ubuntu the system's package is installed when root asks. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  const isDebian = existsSync('/etc/debian_version') && process.getuid?.() === 0;
  if (isDebian) {
    console.log('Installing Chromium ...');
    run('apt-get', ['update', '-qq'], { quiet: true });
    run('apt-get', ['install', '-y', '-qq', 'chromium'], {
      quiet: true,
      env: { DEBIAN_FRONTEND: 'noninteractive' },
    });
    const installed = findChromium();
    if (installed) return installed;
  }
  console.error('No Chromium found. Install one, or name it in the variable CHROMIUM.');
  process.exit(1);
}

/** Builds the browser application into a folder below `.build`. */
export function buildWeb(folder, env = {}) {
  console.log('Building the browser application ...');
  const done = run('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    quiet: true,
    env: { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env },
  });
  if (!done) process.exit(1);
  fetchSharedCodeLate(join(root, folder, 'index.html'));
}

/**
 * The bundler has the page fetch what several screens share before it starts. Named here instead, it
 * comes with the first screen that needs it (see `app/platform/sharedCode.web.ts`).
 */
function fetchSharedCodeLate(page) {
  const html = readFileSync(page, 'utf8');
  const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, html.replace(script, '<meta name="shared-code" content="$1">'));
}
