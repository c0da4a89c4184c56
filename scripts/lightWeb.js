/**
 * A browser reads the whole script at every start, where a phone maps ready bytecode: in the browser
 * build a module runs only when something of it is first used.
 */
const { readdirSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');

/** These connect the application to the page as they are loaded: their imports don't wait. */
const wiring = [
  'app/core/root/App.tsx',
  'app/core/root/startApp.ts',
  ...readdirSync(join(root, 'app/platform')).map((file) => `app/platform/${file}`),
];

/** Changes the bundler's settings for the browser; those for phones stay as they are. */
function makeWebLight({ resolver, transformer }) {
  const { resolveRequest } = resolver;
  const usual = transformer.getTransformOptions;
  const blockList = Object.fromEntries(wiring.map((file) => [join(root, file), true]));
  resolver.resolveRequest = (context, name, platform) =>
    (resolveRequest ?? context.resolveRequest)(
      // A waiting import counts now as an `import`, now as a `require`: a package would come twice.
      platform === 'web' ? { ...context, isESMImport: false } : context,
      name,
      platform,
    );
  transformer.getTransformOptions = async (entries, options, ...rest) =>
    options.platform === 'web'
      ? // Babel's exports are plain fields; the bundler's own are a function each.
        { transform: { experimentalImportSupport: false, inlineRequires: { blockList } } }
      : usual(entries, options, ...rest);
}

module.exports = { makeWebLight };
