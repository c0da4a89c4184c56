import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { root } from './setup.mjs';

/**
 * Writes the icons that the application names: a table of their places in the icon font, and the font
 * with nothing but them. The whole font has 7,000 icons, which every start would load. The commands and
 * the installation run it; after using a new icon the type check refuses the name until it has run.
 */
const font = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';
const all = JSON.parse(
  readFileSync(join(root, font, 'glyphmaps/MaterialCommunityIcons.json'), 'utf8'),
);
const file = join(root, 'app/components/glyphs.ts');

/** What is as it was isn't touched: the tests may be reading it while a build begins. */
function write(path, content) {
  if (existsSync(path) && Buffer.from(content).equals(readFileSync(path))) return;
  writeFileSync(path, content);
}

const used = new Set();
for (const entry of readdirSync(join(root, 'app'), { recursive: true, withFileTypes: true })) {
  const path = join(entry.parentPath, entry.name);
  if (!entry.isFile() || !/\.tsx?$/.test(entry.name) || path === file) continue;
  for (const [, name] of readFileSync(path, 'utf8').matchAll(/['"]([a-z][a-z0-9-]+)['"]/g)) {
    if (Object.hasOwn(all, name)) used.add(name);
  }
}

const lines = [...used].sort().map((name) => `  '${name}': 0x${all[name].toString(16)},`);
write(
  file,
  `/** Written by \`node scripts/glyphs.mjs\`: the icons in use, by their place in the font. */
export const glyphs = {
${lines.join('\n')}
} as const;
`,
);
mkdirSync(join(root, 'app/assets/fonts'), { recursive: true });
const characters = [...used].map((name) => String.fromCodePoint(all[name])).join('');
const whole = readFileSync(join(root, font, 'Fonts/MaterialCommunityIcons.ttf'));
write(
  join(root, 'app/assets/fonts/icons.ttf'),
  await subsetFont(whole, characters, { targetFormat: 'truetype' }),
);
console.log(`${used.size} icons`);
