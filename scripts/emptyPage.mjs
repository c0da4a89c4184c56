import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, run } from './setup.mjs';

/** Builds a page with nothing but one text, with the same toolkit: what every application pays. */
export function buildEmptyPage() {
  const folder = join(root, '.build/empty');
  mkdirSync(folder, { recursive: true });
  const write = (name, text) => writeFileSync(join(folder, name), text);
  write('package.json', JSON.stringify({ name: 'empty', version: '1.0.0', main: 'index.js' }));
  write('app.json', JSON.stringify({ expo: { name: 'empty', slug: 'empty', platforms: ['web'] } }));
  write('babel.config.js', "module.exports = { presets: ['babel-preset-expo'] };");
  write(
    'metro.config.js',
    `const { getDefaultConfig } = require('expo/metro-config');
const config = getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(root)}];
module.exports = config;
`,
  );
  write(
    'index.js',
    `import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { Text, View } from 'react-native';
registerRootComponent(() => createElement(View, null, createElement(Text, null, 'Ready')));
`,
  );
  const done = run('npx', ['expo', 'export', '-p', 'web', '--output-dir', 'dist'], {
    quiet: true,
    cwd: folder,
    env: { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1' },
  });
  if (!done) process.exit(1);
  return join(folder, 'dist');
}
