import type { HoldFocus } from './keyboardFocus.types';

/** Phones have no focus to hold: a dialog covers what a finger could reach. */
export const holdFocus: HoldFocus = () => () => {};
