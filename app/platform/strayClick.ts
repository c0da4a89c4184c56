import type { StrayClick } from './strayClick.types';

/** A phone ends a press as soon as the touch becomes a swipe. */
export const dropStrayClick: StrayClick['dropStrayClick'] = () => {};
