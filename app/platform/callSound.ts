/** A phone has one sound mode for the whole application; a running call needs its own. */
export const callSound: {
  /** There while a call runs. Puts the call's mode back after something else has set its own. */
  restore?: () => void;
} = {};
