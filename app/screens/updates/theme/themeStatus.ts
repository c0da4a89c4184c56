import { persistentStore } from '@/core/storage';
import { AppStore } from '@/core/store/store';
import { THEME_MODE_DARK, THEME_MODE_LIGHT } from '@/core/store/themeSlice';

export type ThemeName = 'light' | 'dark';

const KEY = 'themeStatus';

/** Reading and leaving take time; of the changes that were begun, the last one counts. */
let lastChange = 0;

function beginChange(): (theme: string | null) => void {
  const change = ++lastChange;
  return (theme) => {
    if (change !== lastChange) return;
    AppStore.dispatch({ type: theme === 'dark' ? THEME_MODE_DARK : THEME_MODE_LIGHT });
  };
}

/** Takes up the stored choice; a read that fails changes nothing. */
export function getThemeStatus(): void {
  persistentStore.getItem(KEY).then(beginChange(), () => {});
}

/** Shows the theme at once, and rejects when the choice can't be stored. */
export function chooseTheme(theme: ThemeName): Promise<void> {
  beginChange()(theme);
  return persistentStore.setItem(KEY, theme);
}

/** The rest of the application is light. */
export function leaveTheme(afterMs = 0): void {
  const show = beginChange();
  if (afterMs) setTimeout(() => show('light'), afterMs);
  else show('light');
}
