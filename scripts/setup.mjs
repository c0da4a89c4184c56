import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, statSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const starter = process.ppid;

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
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])) process.exit(1);
}

/** Writes the table and the font of the icons in use, which are not kept. */
export function writeIcons() {
  if (!run('node', ['scripts/glyphs.mjs'], { quiet: true })) process.exit(1);
}

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const WINDOWLESS = 'chromium-headless-shell';
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

const onPath = (programs) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder) => programs.map((name) => join(folder, name)))
    .find((file) => existsSync(file));

function findChromium() {
  if (process.env.CHROMIUM && existsSync(process.env.CHROMIUM)) return process.env.CHROMIUM;
  return (
    onPath([...names, WINDOWLESS]) ??
    [...places, playwrightChromium()].find((place) => existsSync(place))
  );
}

/** Where Playwright keeps the one that it downloads. */
function playwrightChromium() {
  return createRequire(import.meta.url)('playwright-core').chromium.executablePath();
}

/** The path of a Chromium for the backend's PDFs. Everything else works without, so it may be empty. */
export function chromiumForPrinting() {
  const found = findChromium();
  if (found) return found;
  console.log(
    'No Chromium found: the practice runs, but makes no PDFs. `npx playwright install chromium` gets one.',
  );
  return '';
}

function installFromDebian(name) {
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) return;
  console.log(`Installing ${name} ...`);
  run('apt-get', ['update', '-qq'], { quiet: true });
  run('apt-get', ['install', '-y', '-qq', name], {
    quiet: true,
    env: { DEBIAN_FRONTEND: 'noninteractive' },
  });
}

/** The path of a Chromium: one that is there, else Debian's when root asks, else Playwright's. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  installFromDebian('chromium');
  const installed = findChromium();
  if (installed) return installed;
  console.log('Asking Playwright for a Chromium ...');
  run('npx', ['playwright', 'install', '--no-shell', 'chromium']);
  const downloaded = findChromium();
  if (downloaded) return downloaded;
  console.error('No Chromium found. Install one, or name it in the variable CHROMIUM.');
  process.exit(1);
}

/** The tests prefer Chromium's build without windows, which needs about 40% less processor time. */
export function ensureTestBrowser() {
  if (process.env.CHROMIUM) return ensureChromium();
  if (!onPath([WINDOWLESS])) installFromDebian(WINDOWLESS);
  return onPath([WINDOWLESS]) ?? ensureChromium();
}

/** Builds the browser application into a folder below `.build`. */
export function buildWeb(folder, env = {}) {
  writeIcons();
  console.log('Building the browser application ...');
  const done = run('npx', ['expo', 'export', '-p', 'web', '--output-dir', folder], {
    quiet: true,
    env: { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env, TMPDIR: cacheFor(env) },
  });
  if (!done) process.exit(1);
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

/** Whoever stops a command by its id ends the programs that it started too; one ends with the other. */
export function endTogether(...programs) {
  const end = () => {
    clearInterval(watch);
    for (const program of programs) program.kill();
  };
  // npm, which `exec` in package.json makes the parent, doesn't hand on every signal that ends it.
  const watch = setInterval(() => {
    if (process.env.npm_lifecycle_event && process.ppid !== starter) end();
  }, 500);
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end);
  for (const program of programs) {
    program.on('exit', (code) => {
      end();
      process.exit(code ?? 0);
    });
  }
}
