import { useFonts as useFontFiles } from 'expo-font';
import { fontFiles } from './fontFiles';
import type { UseFonts } from './fonts.types';

/** A missing font must not keep the application shut. */
export const useFonts: UseFonts = () => {
  const [isLoaded, error] = useFontFiles(fontFiles);
  return isLoaded || error !== null;
};
