import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { readOperations } from './http/catalogue';

/** Fails when an operation that a screen calls has no answer here, or is typed as another; names it. */

const folder = join(__dirname, '../app/services');
/** Holds what no screen calls. */
const SPARE = 'further.ts';
/** A path in the source: words joined by "/", some of them values; a query may follow. */
const PATH = /(['`])([a-z][\w-]*(?:\/(?:[\w.-]|\$\{[^}]*\})+)+\/?)(?:\?[^'`]*)?\1/gi;
/** An operation that is named for the type of its reply, and the path that is sent. */
const NAMED = /encoded<\s*'\w+ ([^']+)'\s*>`([^`?]*)/g;
/** Paths whose end the callers write. */
const TAILS: Record<string, string[]> = {
  'api/v1/suggestions/${tail}': ['drugs/*', 'instruction_terms/*', 'medical_terms/*'],
};

const sources = readdirSync(folder)
  .filter((file) => file.endsWith('.ts') && file !== SPARE && !file.endsWith('.test.ts'))
  .map((file) => readFileSync(join(folder, file), 'utf8'))
  .filter((source) => source.includes("from './operation'"));
const calledPaths = new Set(
  sources
    .flatMap((source) => [...source.matchAll(PATH)].map(([, , path]) => path))
    .flatMap((path) => TAILS[path]?.map((tail) => path.replace(/\$\{tail\}$/, tail)) ?? path)
    .map((path) => path.replace(/\$\{[^}]*\}/g, '*')),
);
const answeredPaths = new Set(
  Object.keys(readOperations()).map((name) => name.split(' ')[1].replace(/:\w+/g, '*')),
);

const misnamed = sources
  .flatMap((source) => [...source.matchAll(NAMED)])
  .filter(([, name, path]) => name.replace(/:\w+/g, '*') !== path.replace(/\$\{[^}]*\}/g, '*'))
  .map(([, name, path]) => `${path} is typed as ${name}`);
const missing = [...calledPaths].filter((path) => !answeredPaths.has(path));
console.log(`${calledPaths.size - missing.length} of ${calledPaths.size} operations are answered.`);
if (missing.length + misnamed.length > 0) {
  console.error([...missing.sort(), ...misnamed].join('\n'));
  process.exit(1);
}
