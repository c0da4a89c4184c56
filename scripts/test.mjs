import { availableParallelism } from 'node:os';
import { ensurePackages, ensureTestBrowser, run, writeIcons } from './setup.mjs';
import { runSideBySide } from './sideBySide.mjs';

ensurePackages();
writeIcons();
const CHROMIUM = ensureTestBrowser();
const offline = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' };

/**
 * The practice here gives more than was agreed, and a real one may not: what keeps money and doses safe
 * is tried beside a plain one too.
 */
const PLAIN = { CHROMIUM, PLAIN: '1' };
const moneyAndDoses = ['booking', 'clinic', 'prescription', 'patient'].map(
  (name) => `app/screens/${name}`,
);
const flowsOfThese = [
  'booking',
  'desk',
  'invoice',
  'documents',
  'oldPdf',
  'olderEditor',
  'prescription',
  'steps',
  'laterSteps',
  'unsaved',
  'vitals',
];

const exportFor = (platform) => [
  'npx',
  ['expo', 'export', '-p', platform, '--output-dir', `.build/${platform}`, '--max-workers', '2'],
  { env: offline, quiet: true, cores: 2 },
];

/** None stands on another. The long ones come first, so that the short ones fill the gaps. */
const steps = [
  [
    'Unit tests',
    'npx',
    ['jest', '--ci', '--maxWorkers=50%'],
    { env: { CHROMIUM }, cores: availableParallelism() / 2 },
  ],
  [
    'Phone runs',
    'npx',
    ['jest', '--ci', '-c', 'jest.phone.config.js', '--maxWorkers=2'],
    { env: { CHROMIUM }, cores: 2 },
  ],
  [
    'Unit tests beside a plain practice',
    'npx',
    ['jest', '--ci', '--maxWorkers=2', ...moneyAndDoses],
    { env: PLAIN, cores: 2 },
  ],
  ['Browser build', 'node', ['scripts/flowBuild.mjs'], { quiet: true, cores: 3 }],
  ['Types', 'npx', ['tsc', '--noEmit', '-p', '.']],
  ['Android bundle', ...exportFor('android')],
  ['iOS bundle', ...exportFor('ios')],
  ['Phone projects', 'npx', ['tsx', 'scripts/checkPhoneProjects.ts'], { env: offline }],
  ['Format', 'npx', ['biome', 'check', '.']],
  ['Backend operations', 'npx', ['tsx', 'backend/answered.ts']],
];

const failed = await runSideBySide(steps);
if (failed.length > 0) {
  console.error(`\nFailed: ${failed.join(', ')}. What each step printed is in .build/logs`);
  process.exit(1);
}

// The flows have the machine to themselves: beside a bundler they would run into their time limits.
console.log('\nFlows in the browser');
if (!run('npx', ['playwright', 'test'], { env: { CHROMIUM } })) process.exit(1);
console.log('\nThose about money and doses, beside a plain practice');
if (!run('npx', ['playwright', 'test', ...flowsOfThese], { env: PLAIN })) process.exit(1);
