const { createHash } = require('node:crypto');
const { parse } = require('node:path');

const FOLDER = '_expo/static/js/web';

/** Shared code of fewer bytes is copied to its users: a request of its own would cost more. */
const SMALLEST_SHARED = 12_000;

const codeOf = (module) => module.output.find(({ type }) => type.startsWith('js/')).data.code;
const hashOf = (text) => createHash('md5').update(text).digest('hex').slice(0, 16);

/** The modules that `path` needs before it can run, but for those that are `known`. */
function neededBy(path, modules, known = new Set()) {
  const needed = new Set(known.has(path) ? [] : [path]);
  for (const next of needed) {
    for (const { absolutePath, data } of modules.get(next).dependencies.values()) {
      const isNeeded = modules.has(absolutePath) && !data.data.asyncType;
      if (isNeeded && !known.has(absolutePath)) needed.add(absolutePath);
    }
  }
  return needed;
}

/**
 * Sorts the modules into the `start` and later `files`, each with the `import()` targets that use it.
 * The bundler would put all that any two targets share into one file before the start; here nobody
 * loads a module that they don't need.
 */
function planFiles(entry, modules) {
  const start = neededBy(entry, modules);
  const targets = new Set();
  for (const { dependencies } of modules.values()) {
    for (const { absolutePath, data } of dependencies.values()) {
      if (data.data.asyncType && modules.has(absolutePath)) targets.add(absolutePath);
    }
  }

  const usersOf = new Map();
  for (const target of targets) {
    for (const path of neededBy(target, modules, start)) {
      usersOf.set(path, [...(usersOf.get(path) ?? []), target]);
    }
  }
  const groups = new Map();
  const add = (files, users, paths) => {
    const key = users.join();
    files.set(key, { users, paths: [...(files.get(key)?.paths ?? []), ...paths] });
  };
  for (const [path, users] of usersOf) add(groups, users, [path]);

  const files = new Map();
  for (const { users, paths } of groups.values()) {
    const bytes = paths.reduce((sum, path) => sum + codeOf(modules.get(path)).length, 0);
    if (bytes >= SMALLEST_SHARED) add(files, users, paths);
    else for (const user of users) add(files, [user], paths);
  }
  return { start: [...start], files: [...files.values()] };
}

/**
 * Runs in the page. The toolkit loads one file for an `import()`; this has it load all of a target's.
 * Their modules are defined only when all have come, since one that has failed for want of another
 * could not be tried again.
 */
function loadSeveral(files, filesOf) {
  let loadOne;
  const arrived = {};
  const loadAll = async (target) => {
    const wanted = filesOf[target].map((index) => files[index]);
    await Promise.all(wanted.map(([url]) => loadOne(url)));
    for (const [, hash] of wanted) arrived[hash]();
  };
  globalThis.__arrivedCode = arrived;
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    get: () => loadAll,
    set: (load) => {
      loadOne = load;
    },
  });
}

/** The script files of a browser build, in the form in which the export takes them. */
function writeFiles(entry, preModules, { dependencies: modules }, options) {
  const idOf = (path) => options.createModuleId(path, { platform: 'web', environment: 'client' });
  const { start, files } = planFiles(entry, modules);
  const later = new Set(files.flatMap(({ users }) => users));

  const define = (path) => {
    const module = modules.get(path);
    const imports = [...module.dependencies.values()].map(({ absolutePath }) => absolutePath);
    const ids = imports.map((other) => (other ? idOf(other) : null));
    const paths = imports.filter((other) => later.has(other)).map(idOf);
    const table = paths.length
      ? { ...ids, paths: Object.fromEntries(paths.map((id) => [id, id])) }
      : ids;
    return codeOf(module).replace(/\);?\s*$/, `,${idOf(path)},${JSON.stringify(table)});`);
  };
  const script = (name, hash, source, isAsync) => ({
    type: 'js',
    filename: `${FOLDER}/${name}-${hash}.js`,
    originFilename: name,
    metadata: { isAsync },
    source,
  });

  const addresses = [];
  const filesOf = {};
  const scripts = files.map(({ users, paths }, index) => {
    const code = paths.map(define).join('\n');
    const hash = hashOf(code);
    const name = users.length > 1 ? 'shared' : parse(users[0]).name;
    const file = script(name, hash, `__arrivedCode["${hash}"]=function(){\n${code}\n};`, true);
    addresses.push([`/${file.filename}`, hash]);
    for (const id of users.map(idOf)) filesOf[id] = [...(filesOf[id] ?? []), index];
    return file;
  });

  const first = [...options.runBeforeMainModule.filter((path) => start.includes(path)), entry];
  const code = [
    ...preModules.map(codeOf),
    `(${loadSeveral})(${JSON.stringify(addresses)},${JSON.stringify(filesOf)});`,
    ...start.map(define),
    ...first.map((path) => `__r(${idOf(path)});`),
  ].join('\n');
  return [script('index', hashOf(code), code, false), ...scripts];
}

/** Leaves all to the bundler's own serializer but the script files of an exported browser build. */
function withSplitCode(serialize) {
  return Object.assign(async (entry, preModules, graph, options) => {
    const { exporting, splitChunks, includeSourceMaps } = options.serializerOptions ?? {};
    const isBrowserBuild = graph.transformOptions.platform === 'web' && exporting && splitChunks;
    if (!isBrowserBuild || includeSourceMaps || options.dev) {
      return serialize(entry, preModules, graph, options);
    }
    const serializerOptions = { ...options.serializerOptions, splitChunks: false };
    const whole = await serialize(entry, preModules, graph, { ...options, serializerOptions });
    const others = whole.artifacts.filter(({ type }) => type !== 'js');
    return { ...whole, artifacts: [...writeFiles(entry, preModules, graph, options), ...others] };
  }, serialize);
}

module.exports = { withSplitCode };
