import { fontFiles } from './fontFiles';
import type { UseFonts } from './fonts.types';

/** How the bundler hands a file to a browser: by its address, alone or in a record. */
const addressOf = (file: string | { uri: string }) => (typeof file === 'string' ? file : file.uri);

/**
 * The browser draws at once and takes each face over when a text first needs it and its file has
 * come. Nothing watches for that: it would measure the page again and again while it starts.
 */
function declareFaces(): void {
  if (typeof document === 'undefined' || !document.head) return;
  const style = document.createElement('style');
  style.textContent = Object.entries(fontFiles)
    .map(([name, file]) => {
      // Letters of another face can be read meanwhile; instead of an icon they would show a box.
      const display = name === 'MaterialCommunityIcons' ? 'block' : 'swap';
      return `@font-face{font-family:"${name}";src:url("${addressOf(file)}");font-display:${display}}`;
    })
    .join('');
  document.head.append(style);
}

declareFaces();

export const useFonts: UseFonts = () => true;
