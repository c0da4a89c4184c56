import { join } from 'node:path';

/**
 * A phone has a face for every Indian script; the machine that prints here may have none, and no
 * network. So the printer brings its own, under every family that a prescription names.
 */

const families = [
  'Rubik',
  'Noto Sans',
  'Noto Sans Bengali',
  'Noto Sans Gujarati Variable',
  'Noto Sans Kannada',
  'Noto Sans Tamil',
  'Noto Sans Telugu',
  'Noto Nastaliq Urdu',
];

const scripts = {
  devanagari: 'U+0900-097F',
  bengali: 'U+0980-09FF',
  gujarati: 'U+0A80-0AFF',
  tamil: 'U+0B80-0BFF',
  telugu: 'U+0C00-0C7F',
  kannada: 'U+0C80-0CFF',
  urdu: 'U+0600-06FF',
};

const weights = { 400: '400Regular', 600: '600SemiBold' };

const faces = Object.entries(weights).flatMap(([weight, cut]) => [
  {
    weight,
    range: 'U+0000-05FF, U+2000-21FF',
    address: `https://fonts.invalid/latin-${weight}`,
    file: join(__dirname, `../../node_modules/@expo-google-fonts/rubik/${cut}/Rubik_${cut}.ttf`),
  },
  ...Object.entries(scripts).map(([script, range]) => ({
    weight,
    range: `${range}, U+200C-200D`,
    address: `https://fonts.invalid/${script}-${weight}`,
    file: join(__dirname, `../assets/fonts/${script}-${weight}.woff2`),
  })),
]);

export const fontFaces = `<style>${families
  .flatMap((family) =>
    faces.map(
      ({ weight, range, address }) =>
        `@font-face{font-family:"${family}";font-weight:${weight};unicode-range:${range};src:url(${address})}`,
    ),
  )
  .join('')}</style>`;

export const fontFileAt = (wanted: string): string | undefined =>
  faces.find(({ address }) => address === wanted)?.file;
