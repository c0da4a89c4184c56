import { Asset } from 'expo-asset';
import { fontFiles } from './fontFiles';
import type { UseFonts } from './fonts.types';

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
      const { uri } = Asset.fromModule(file);
      return `@font-face{font-family:"${name}";src:url("${uri}");font-display:${display}}`;
    })
    .join('');
  document.head.append(style);
}

declareFaces();

export const useFonts: UseFonts = () => true;
