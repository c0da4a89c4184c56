import type { SharedCode } from './sharedCode.types';

/** On a phone all code lies in one file. */
export const loadLater: SharedCode['loadLater'] = (load) => load();
