/**
 * A browser reads the whole script at every start, where a phone maps ready bytecode: the browser
 * build leaves out what it can, and runs a module only when something of it is first used.
 */
const { readdirSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');

/** Lighter editions that a package ships beside its usual one. */
const editions = {
  // One file instead of sixty.
  axios: 'dist/browser/axios.cjs',
  // The compiled edition asks for the toolkit as a whole, with every control that it has.
  '@shopify/flash-list': 'src/index.ts',
};

/** What packages load for everybody and this application never draws. These files are empty here. */
const unused = [
  // Animated.FlatList and Animated.SectionList, with the toolkit's own lists behind them.
  /react-native-web\/dist\/.*\/Animated(FlatList|SectionList)\.js$/,
  // The navigator's header and its controls: every screen draws its own.
  /@react-navigation\/elements\/lib\/module\/Header\/Header(BackButton|Background|Button|Title)?\.js$/,
  /@react-navigation\/elements\/lib\/module\/(Badge|Button|Label\/Label|PlatformPressable)\.js$/,
];

/** These connect the application to the page as they are loaded: their imports don't wait. */
const wiring = [
  'app/core/root/App.tsx',
  'app/core/root/startApp.ts',
  ...readdirSync(join(root, 'app/platform')).map((file) => `app/platform/${file}`),
];

function resolveRequest(context, name, platform) {
  if (platform !== 'web') return context.resolveRequest(context, name, platform);
  if (Object.hasOwn(editions, name)) {
    return { type: 'sourceFile', filePath: join(root, 'node_modules', name, editions[name]) };
  }
  // A waiting import counts now as an `import`, now as a `require`: a package would come twice.
  const found = context.resolveRequest({ ...context, isESMImport: false }, name, platform);
  const path = found.filePath?.replaceAll('\\', '/') ?? '';
  return unused.some((pattern) => pattern.test(path)) ? { type: 'empty' } : found;
}

/** Changes the bundler's settings for the browser; those for phones stay as they are. */
function makeWebLight({ resolver, transformer }) {
  const usual = transformer.getTransformOptions;
  const blockList = Object.fromEntries(wiring.map((file) => [join(root, file), true]));
  resolver.resolveRequest = resolveRequest;
  transformer.getTransformOptions = async (entries, options, ...rest) =>
    options.platform === 'web'
      ? // Babel's exports are plain fields; the bundler's own are a function each.
        { transform: { experimentalImportSupport: false, inlineRequires: { blockList } } }
      : usual(entries, options, ...rest);
}

module.exports = { makeWebLight };
