import type { OffScreen } from './offScreen.types';

/** A phone lays out and draws only the views that have changed. */
export const restsOffScreen: OffScreen['restsOffScreen'] = () => undefined;

export const plainStack: OffScreen['plainStack'] = undefined;
