import { readFileSync } from 'node:fs';

const names = (file: string, pattern: RegExp) =>
  [...new Set(readFileSync(file, 'utf8').match(pattern))].sort();

it('has every setting named in .env.example', () => {
  expect(names('.env.example', /^EXPO_PUBLIC_\w+/gm)).toEqual(
    names('app/services/settings.ts', /EXPO_PUBLIC_\w+/g),
  );
});
