/** One raw record of a reply. */
export type Raw = Record<string, any>;

/** A parsed record: its fields are texts, but for the `Others`. */
export type Parsed<Fields extends readonly string[], Others = unknown> = Record<
  Exclude<Fields[number], keyof Others>,
  string
> &
  Others;

/** Where a field comes from when not from the key of its own name, and what it is without a value. */
interface Source {
  keys?: string[];
  fallback?: (raw: Raw) => unknown;
}

/**
 * Makes a parser of raw records: each field takes the first of its keys that holds something, as it
 * is. Null, false, 0 and the empty text hold nothing.
 */
export function recordParser<Result>(
  fields: readonly (keyof Result & string)[],
  sources: Partial<Record<keyof Result, Source>>,
) {
  return (raw: Raw): Result => {
    const record = {} as Result;
    for (const field of fields) {
      const { keys = [field], fallback = () => '' }: Source = sources[field] ?? {};
      const key = keys.find((name) => raw[name]);
      const value = key ? raw[key] : fallback(raw);
      if (value !== undefined) record[field] = value;
    }
    return record;
  };
}
