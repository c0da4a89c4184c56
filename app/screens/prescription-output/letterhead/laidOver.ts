import type { Draft } from './types';

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** The picture that a field is about: a new one takes its path and its switches along. */
const pictureOf = (name: string) =>
  name.includes('logo') ? 'hospital_logo' : (/(header|footer)_template/.exec(name)?.[0] ?? name);

function over<Fields extends object>(stored: Fields, shown: Fields, edited: Fields): Fields {
  const isChanged = (name: string) =>
    !isSame(edited[name as keyof Fields], shown[name as keyof Fields]);
  const changes = Object.entries(edited).filter(
    ([name]) => isChanged(name) || isChanged(pictureOf(name)),
  );
  return { ...stored, ...Object.fromEntries(changes) };
}

/** What is stored by now, with what was changed here since `shown` was read. */
export function laidOver(stored: Draft, shown: Draft, edited: Draft): Draft {
  const [now, before, own] = [stored, shown, edited].map(({ profile }) => profile);
  const [there, known, typed] = [now, before, own].map((each) => each.doctor_hospital_details);
  // The second place may have been added or removed, here or elsewhere.
  const places = isSame(typed[1], known[1]) ? there : typed;
  const measuresOf = ({ unit, margins }: Draft) => ({ unit, margins });
  return {
    ...measuresOf(isSame(measuresOf(edited), measuresOf(shown)) ? stored : edited),
    isStationery: (edited.isStationery === shown.isStationery ? stored : edited).isStationery,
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
