import { changesOf } from '@/core/requests/overStored';
import type { Draft } from './types';

/** A new picture takes its path and its switches along, and no margins come in another's unit. */
function belongsTo(name: string): string[] {
  if (name.includes('logo')) return ['hospital_logo'];
  if (name === 'unit' || name === 'margins') return ['unit', 'margins'];
  return name.match(/(header|footer)_template/g) ?? [];
}

const over = <Fields extends object>(stored: Fields, shown: Fields, edited: Fields): Fields => ({
  ...stored,
  ...changesOf(shown, edited, belongsTo),
});

/** What is stored by now, with what was changed here since `shown` was read. */
export function draftOverStored(stored: Draft, shown: Draft, edited: Draft): Draft {
  const [now, before, own] = [stored, shown, edited].map(({ profile }) => profile);
  const [there, known, typed] = [now, before, own].map((each) => each.doctor_hospital_details);
  // The second place may have been added or removed, here or elsewhere.
  const places = JSON.stringify(typed[1]) === JSON.stringify(known[1]) ? there : typed;
  return {
    ...over(stored, shown, edited),
    profile: {
      ...now,
      doctor_profile_details: over(
        now.doctor_profile_details,
        before.doctor_profile_details,
        own.doctor_profile_details,
      ),
      doctor_hospital_details: places.map((place, at) =>
        there[at] && typed[at] ? over(there[at], known[at] ?? {}, typed[at]) : place,
      ),
    },
  };
}
