import { withDecimalPoint } from '@/core/text';
import type { MarginName, MarginTexts, MarginUnit, ProfileDetails } from './types';

const limits: Record<MarginName, Record<MarginUnit, number>> = {
  rxTop: { cm: 10, inch: 3.93701 },
  rxBottom: { cm: 10, inch: 3.93701 },
  rxLeft: { cm: 5, inch: 1.9685 },
  rxRight: { cm: 5, inch: 1.9685 },
  rcptTop: { cm: 10, inch: 3.9 },
  rcptBottom: { cm: 10, inch: 3.9 },
  rcptLeft: { cm: 4, inch: 1.57 },
  rcptRight: { cm: 4, inch: 1.57 },
};

/** All eight; those that aren't given are empty. */
export function marginsFrom(given?: ProfileDetails['custom_margin_dimensions']): MarginTexts {
  const names = Object.keys(limits) as MarginName[];
  return Object.fromEntries(
    names.map((name) => [name, String(given?.[name] ?? '')]),
  ) as MarginTexts;
}

/** What a margin's input takes of a typed text; nothing when it keeps the text that it had. */
export function takenMargin(typed: string, name: MarginName, unit: MarginUnit): string | undefined {
  const text = withDecimalPoint(typed.replace('|', ''));
  return /^\d*\.?\d*$/.test(text) && Number(text) <= limits[name][unit] ? text : undefined;
}
