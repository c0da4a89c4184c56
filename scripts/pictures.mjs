/*
 * Imports flowBuild before it runs the Playwright tests matching `tour`, and exits with 1 when
 * they fail.
 */
import { join } from 'node:path';
import { ensureChromium, ensurePackages, root, run } from './setup.mjs';

ensurePackages();
const CHROMIUM = ensureChromium();
await import('./flowBuild.mjs');
const done = run('npx', ['playwright', 'test', 'tour'], { env: { CHROMIUM } });
console.log(`The pictures are in ${join(root, '.build/pictures')}`);
process.exit(done ? 0 : 1);
