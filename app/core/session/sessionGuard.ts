type Guard = (end: () => void) => void;

let guard: Guard = (end) => end();
let keep = () => {};

/**
 * Given once, at the start. The first calls `end` when nothing is lost by it; the second keeps what can't be
 * sent any more.
 */
export function guardSession(by: Guard, keepUnsent: () => void): void {
  guard = by;
  keep = keepUnsent;
}

/**
 * For whatever ends a session that is still valid. What was written under it has to be sent under it, so
 * the end may come later, or never. With nothing to send it comes at once.
 */
export const endSession: Guard = (end) => guard(end);

/** For a session that the backend has ended already. */
export function endExpiredSession(end: () => void): void {
  keep();
  end();
}
