import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { admission } from '../access';
import type { Admission, Operations } from '../operation';

interface Pattern {
  method: string;
  segments: string[];
  admission: Admission;
}

export interface Found {
  admission: Admission;
  values: Record<string, string>;
}

const folder = join(__dirname, '../operations');

/** Every file of `operations/` is part of the backend. `wire.ts` names them once more, for their types. */
export function readOperations(): Operations {
  const all: Operations = {};
  for (const [file, operations] of operationFiles()) {
    for (const [name, entry] of Object.entries(operations)) {
      if (name in all) console.error(`${file} answers ${name}, which an earlier file does too`);
      else all[name] = entry;
    }
  }
  return all;
}

export function operationFiles(): [file: string, operations: Operations][] {
  return readdirSync(folder)
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => [file, require(join(folder, file)).operations]);
}

export class Catalogue {
  private readonly exact = new Map<string, Admission>();
  private readonly patterns: Pattern[] = [];

  constructor(operations: Operations) {
    for (const [name, entry] of Object.entries(operations)) {
      const [method, path] = name.split(' ');
      if (path.includes(':')) {
        this.patterns.push({
          method,
          segments: path.split('/'),
          admission: admission(path, entry),
        });
      } else {
        this.exact.set(name, admission(path, entry));
      }
    }
  }

  find(method: string, path: string): Found | undefined {
    const exact = this.exact.get(`${method} ${path}`);
    if (exact) return { admission: exact, values: {} };
    const segments = path.split('/');
    for (const pattern of this.patterns) {
      const values = pattern.method === method && valuesOf(pattern.segments, segments);
      if (values) return { admission: pattern.admission, values };
    }
    return undefined;
  }
}

function valuesOf(pattern: string[], segments: string[]): Record<string, string> | undefined {
  if (pattern.length !== segments.length) return undefined;
  const values: Record<string, string> = {};
  for (const [index, part] of pattern.entries()) {
    if (part.startsWith(':')) values[part.slice(1)] = decodeURIComponent(segments[index]);
    else if (part !== segments[index]) return undefined;
  }
  return values;
}
