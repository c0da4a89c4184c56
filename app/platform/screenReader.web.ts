import type { ScreenReader } from './screenReader.types';

/** A browser's reader hears of alerts by their role, and follows the keyboard's focus. */
export const announce: ScreenReader['announce'] = () => {};
export const readFrom: ScreenReader['readFrom'] = () => {};
