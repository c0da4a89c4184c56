import { isWriteAwaited } from '@/services/unanswered';
import { GlobalLoader } from './loaders';

/** What becomes of an answer and of the plain loader when somebody leaves while waiting. */

let wait = { isOver: false };

/**
 * An answer for whoever waits under the loader. When their screen is left meanwhile it never comes, so
 * that nothing it would have opened or said falls on the screen after.
 */
export async function whileWaiting<Result>(answer: Promise<Result>): Promise<Result> {
  const mine = wait;
  const settled = await answer.then(
    (result) => () => result,
    (failure) => () => {
      throw failure;
    },
  );
  return mine.isOver ? new Promise(() => {}) : settled();
}

/** The screen has been left, and takes its loader along. A change still has to be followed up. */
export function endWait(): void {
  if (!isWriteAwaited(Number.POSITIVE_INFINITY)) {
    wait.isOver = true;
    wait = { isOver: false };
  }
  GlobalLoader.hideLoader();
}
