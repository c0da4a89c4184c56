import type { ChooseWithKeys } from './suggestionKeys.types';

/** A phone's system moves among them itself when a keyboard is attached, and tells us of no arrows. */
export const chooseWithKeys: ChooseWithKeys = () => () => {};
