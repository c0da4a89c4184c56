import { createContext } from 'react';
import { PixelRatio } from 'react-native';

/** The device's setting for the size of text. It can change under a screen that stays: texts are drawn anew then. */
export const TextScale = createContext(PixelRatio.getFontScale());
