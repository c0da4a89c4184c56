import type { PressWithSpace } from './spaceKey.types';

/** A phone's system does that itself when a keyboard is attached. */
export const pressWithSpace: PressWithSpace = () => () => {};
