import { useAppSelector } from '@/core/store/hooks';
import { darkTheme, lightTheme } from '@/core/store/themeSlice';
import { palette } from '@/core/theme';

/** The dark table's own greys are too faint for texts that are there to be read. */
const lesserTexts = {
  listCardSubtitle: palette.warmGrey5,
  headerSubtitleText: palette.warmGrey5,
  linkedText: palette.warmGrey5,
  smsEmailPlaceHolderText: palette.warmGrey5,
};

const themes = {
  light: { ...lightTheme, isDark: false },
  dark: { ...darkTheme, ...lesserTexts, isDark: true },
};

export type MedTheme = typeof themes.light;

/** The colour roles of the medical updates; the light ones before any choice. */
export const useMedTheme = (): MedTheme =>
  useAppSelector(({ ThemeReducer }) => themes[ThemeReducer.currentTheme || 'light']);
