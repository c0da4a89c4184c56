import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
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

/** Writes the table and the font of the icons in use, which are not kept. */
export function writeIcons() {
  if (!run('node', ['scripts/glyphs.mjs'], { quiet: true })) process.exit(1);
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
    env: { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env, TMPDIR: cacheFor(env) },
  });
  if (!done) process.exit(1);
  finishPage(join(root, folder));
}

/**
 * The bundler writes settings into the files that it keeps for the next build, and doesn't notice when
 * they change: each set of settings gets a place of its own for them.
 */
function cacheFor(env) {
  const settings = Object.entries({ ...process.env, ...env })
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort();
  const files = ['.env', '.env.local', '.env.production', '.env.production.local']
    .map((name) => join(root, name))
    .map((file) => (existsSync(file) ? readFileSync(file, 'utf8') : ''));
  const key = createHash('sha1')
    .update(JSON.stringify([settings, files]))
    .digest('hex');
  const folder = join(root, '.build/cache', key.slice(0, 12));
  mkdirSync(folder, { recursive: true });
  return folder;
}

/**
 * What the bundler leaves to do: the file that several screens share comes with the first screen that
 * needs it (see `app/platform/sharedCode.web.ts`) and not before the start, and the few lines of style
 * stand in the page itself.
 */
function finishPage(folder) {
  const page = join(folder, 'index.html');
  const shared = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  const styles =
    /<link rel="preload" href="([^"]*\.css)" as="style">\s*<link rel="stylesheet" href="\1">/;
  const html = readFileSync(page, 'utf8')
    .replace(shared, '<meta name="shared-code" content="$1">')
    .replace(styles, (_, file) => `<style>${readFileSync(join(folder, file), 'utf8')}</style>`);
  writeFileSync(page, html);
}
