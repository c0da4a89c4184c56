type Guard = (end: () => void) => void;

let guard: Guard = (end) => end();

/** Given once, at the start: it calls `end` when nothing is lost by it. */
export function guardSession(by: Guard): void {
  guard = by;
}

/**
 * For whatever ends a session that is still valid. What was written under it has to be sent under it, so
 * the end may come later, or never. With nothing to send it comes at once.
 */
export const endSession: Guard = (end) => guard(end);
