import { createContext } from 'react';

/** True within a list whose screen is covered: what is drawn now stays until it is uncovered. */
export const InCoveredList = createContext(false);
