import { loadAsync } from 'expo-font';
import { useEffect } from 'react';
import { fontFiles } from './fontFiles';
import type { UseFonts } from './fonts.types';

/** The browser draws at once and takes the faces over as they arrive. */
export const useFonts: UseFonts = () => {
  useEffect(() => {
    loadAsync(fontFiles).catch(() => {});
  }, []);
  return true;
};
