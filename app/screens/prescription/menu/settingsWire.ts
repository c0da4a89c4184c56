import type { ServiceReply } from '@/services/request';
import { defaultMenuOptions, type ErxMenuOptions, Sort_Option } from '../menuOptions';

/** A doctor's settings of the editor, in one place of work. */
export interface ErxUserSettings {
  filter_options: ErxMenuOptions;
  /** The place of each section. The editor only hands it on. */
  sort_options?: Record<string, number>;
  /** "" for none. */
  default_erx_template_id: string;
}

/** The backend keeps the options with dashes for underscores. */
export const optionsToWire = (options: ErxMenuOptions): ErxMenuOptions =>
  JSON.parse(JSON.stringify(options).replace(/_/g, '-'));

/** A stored section takes the place of the default one as a whole. */
export function optionsFromWire(stored?: object | string | null): ErxMenuOptions {
  const text = typeof stored === 'string' ? stored : JSON.stringify(stored ?? {});
  const sections = Object.entries(parsed(text.replace(/-/g, '_')));
  return { ...defaultMenuOptions, ...Object.fromEntries(sections.filter(([, flags]) => flags)) };
}

function parsed(text: string): ErxMenuOptions {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** Nothing of a refusal; the defaults where none are stored. */
export function settingsOf(reply?: Partial<ServiceReply>): ErxUserSettings | undefined {
  if (Number(reply?.statusCode) !== 200) return undefined;
  const stored = reply?.data?.[0];
  return {
    filter_options: optionsFromWire(stored?.filter_options),
    sort_options: stored ? stored.sort_options || undefined : Sort_Option,
    default_erx_template_id: String(stored?.default_erx_template_id ?? ''),
  };
}

export function patched(options: ErxMenuOptions, changes: ErxMenuOptions = {}): ErxMenuOptions {
  const sections = Object.entries(changes).map(([key, flags]) => [
    key,
    { ...options[key], ...flags },
  ]);
  return { ...options, ...Object.fromEntries(sections) };
}

/** The changes that undo these. */
export function formerValues(options: ErxMenuOptions, changes: ErxMenuOptions): ErxMenuOptions {
  return Object.fromEntries(
    Object.entries(changes).map(([key, flags]) => [
      key,
      Object.fromEntries(Object.keys(flags).map((flag) => [flag, options[key]?.[flag] ?? false])),
    ]),
  );
}
