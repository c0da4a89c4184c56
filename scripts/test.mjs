import { buildWeb, ensureChromium, ensurePackages, run, writeIcons } from './setup.mjs';

ensurePackages();
writeIcons();
const CHROMIUM = ensureChromium();
const offline = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };

const exportFor = (platform) => [
  'npx',
  ['expo', 'export', '-p', platform, '--output-dir', `.build/${platform}`],
  { env: offline, quiet: true },
];

const steps = [
  ['Format', 'npx', ['biome', 'check', '.']],
  ['Types', 'npx', ['tsc', '--noEmit', '-p', '.']],
  ['Unit tests', 'npx', ['jest', '--ci'], { env: { CHROMIUM } }],
  ['Android bundle', ...exportFor('android')],
  ['iOS bundle', ...exportFor('ios')],
  ['Phone projects', 'npx', ['tsx', 'scripts/checkPhoneProjects.ts'], { env: offline }],
  ['Backend operations', 'npx', ['tsx', 'backend/answered.ts']],
];

for (const [name, command, args, options] of steps) {
  console.log(`\n${name}`);
  const started = Date.now();
  if (!run(command, args, options)) {
    console.error(`${name}: failed`);
    process.exit(1);
  }
  console.log(`${name}: passed in ${Math.round((Date.now() - started) / 1000)} s`);
}

console.log('\nFlows in the browser');
buildWeb('.build/flows', { EXPO_PUBLIC_TOUR: 'true', EXPO_PUBLIC_ENVIRONMENT: 'QA' });
if (!run('npx', ['playwright', 'test'], { env: { CHROMIUM } })) process.exit(1);
