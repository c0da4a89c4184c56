import { GlobalLoader } from '@/core/notices/loaders';
import { pause } from '@/core/pause';
import { ask, type Refused } from '@/core/requests/ask';
import { AppStore } from '@/core/store/store';
import type { ServiceReply } from '@/services/request';
import type { StoredSelection } from './restoreSelection';

/** Ends the remaining steps of a change that a newer one, or a logout, has overtaken. */
class Overtaken extends Error {}

let newest: ContextChange | undefined;

/**
 * Settling a clinic and its doctors takes several requests. Only the newest change may go on, so
 * that one clinic never ends up with the doctors of another, nor a new user with those of the last.
 */
export class ContextChange {
  isFinished = false;
  private readonly user = actingUser();
  private showsLoader = false;

  constructor(readonly restores?: StoredSelection) {
    if (newest?.showsLoader) GlobalLoader.hideLoader();
    newest = this;
  }

  /** Waits for a step; nothing after it happens once the change has been overtaken. */
  async wait<Result>(step: Promise<Result>): Promise<Result> {
    const result = await step;
    if (newest !== this || actingUser() !== this.user) throw new Overtaken();
    return result;
  }

  delay(milliseconds: number): Promise<void> {
    return this.wait(pause(milliseconds));
  }

  /** The reply whatever its `statusCode`; nothing when none came. Failures show no message. */
  ask<Reply extends ServiceReply>(call: () => Promise<Reply>): Promise<Refused<Reply> | undefined> {
    return this.wait(ask(call, { say: false }).then(({ reply }) => reply));
  }

  async askWithLoader<Reply extends ServiceReply>(
    call: () => Promise<Reply>,
  ): Promise<Refused<Reply> | undefined> {
    this.showsLoader = true;
    GlobalLoader.showLoader();
    try {
      return await this.ask(call);
    } finally {
      this.showsLoader = false;
      // A newer change has hidden it already and may be showing its own.
      if (newest === this) GlobalLoader.hideLoader();
    }
  }
}

export function changeContext(
  steps: (change: ContextChange) => Promise<void>,
  restores?: StoredSelection,
): Promise<void> {
  const change = new ContextChange(restores);
  return steps(change).then(
    () => {
      change.isFinished = true;
    },
    (error) => {
      if (!(error instanceof Overtaken)) throw error;
    },
  );
}

/** What a change that hasn't come to its end is restoring; by then the stored copy is half done. */
export function selectionBeingRestored(): StoredSelection | undefined {
  return newest?.isFinished ? undefined : newest?.restores;
}

const actingUser = () => AppStore.getState().ClinicModuleReducer.previousUser;
