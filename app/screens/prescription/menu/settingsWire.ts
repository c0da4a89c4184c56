import type { getUserSettings } from '@/services/prescription';
import type { ReplyOf } from '@/services/request';
import { defaultMenuOptions, type ErxMenuOptions, Sort_Option } from '../menuOptions';

export type SettingsReply = Partial<ReplyOf<typeof getUserSettings>>;

type SortOptions = Record<string, number>;

/** A doctor's settings of the editor, in one place of work. */
export interface ErxUserSettings {
  filter_options: ErxMenuOptions;
  /** The place of each section. The editor only hands it on. */
  sort_options?: SortOptions;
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
export function settingsOf(reply?: SettingsReply): ErxUserSettings | undefined {
  if (Number(reply?.statusCode) !== 200) return undefined;
  const stored = reply?.data?.[0];
  return {
    filter_options: optionsFromWire(stored?.filter_options),
    // The filters of the doctor accounts are kept by the same operation, with a text here.
    sort_options: stored ? (stored.sort_options as SortOptions) || undefined : Sort_Option,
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
