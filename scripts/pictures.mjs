import { join } from 'node:path';
import { buildWeb, ensureChromium, ensurePackages, root, run, writeIcons } from './setup.mjs';

ensurePackages();
writeIcons();
const CHROMIUM = ensureChromium();
buildWeb('.build/flows', { EXPO_PUBLIC_TOUR: 'true', EXPO_PUBLIC_ENVIRONMENT: 'QA' });
const done = run('npx', ['playwright', 'test', 'tour'], { env: { CHROMIUM } });
console.log(`The pictures are in ${join(root, '.build/pictures')}`);
process.exit(done ? 0 : 1);
