import type { KeyboardFocus } from './keyboardFocus.types';

/** A phone has none to hold: a dialog covers what a finger could reach. */
export const holdFocus: KeyboardFocus['holdFocus'] = () => () => {};

/** An attached keyboard moves by the arrows anyway, and reaches nothing that can't be focused. */
export const moveWithArrows: KeyboardFocus['moveWithArrows'] = () => () => {};
export const passedByTab: KeyboardFocus['passedByTab'] = {};
