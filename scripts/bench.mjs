import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { buildEmptyPage } from './emptyPage.mjs';
import { buildWeb, ensureChromium, ensurePackages, root, run } from './setup.mjs';

ensurePackages();
const CHROMIUM = ensureChromium();
buildWeb('.build/bench');
buildEmptyPage();
// Screens deep in the application are opened by name, as in the flows.
await import('./flowBuild.mjs');

const shared = ['measure.ts', 'drawnCards.ts'];
const benchmarks = readdirSync(join(root, 'tests/bench')).filter(
  (file) => file.endsWith('.ts') && !shared.includes(file),
);
let isKept = true;
for (const file of benchmarks) {
  console.log(`\n${file}`);
  isKept = run('npx', ['tsx', `tests/bench/${file}`], { env: { CHROMIUM } }) && isKept;
}
process.exit(isKept ? 0 : 1);
