import { watchUserData } from '@/core/session/userData';
import { draftOverStored } from './draftOverStored';
import type { Draft, Owner } from './types';

/** What was to be saved and wasn't: it waits for its editor to open again, until the session ends. */
let refused: { paper: string; stored: Draft; draft: Draft } | undefined;

watchUserData(() => {
  refused = undefined;
});

const SIGNATURE = /^(https?:[^?]+)\?.*/;

/** A stored paper without what is another each time: the signatures of its links, and a sample's dates. */
const paperOf = (owner: Owner, stored: Draft): string =>
  JSON.stringify([owner, stored], (name, value) => {
    if (name === 'textual') return undefined;
    return typeof value === 'string' ? value.replace(SIGNATURE, '$1') : value;
  });

export function keepDraft(owner: Owner, stored: Draft, draft: Draft): void {
  refused = { paper: paperOf(owner, stored), stored, draft };
}

export function forgetDraft(): void {
  refused = undefined;
}

/** What is stored, unless changes to just that are waiting. Whoever leaves them once more doesn't want them. */
export function draftFor(owner: Owner, stored: Draft): Draft {
  const waiting = refused;
  forgetDraft();
  return waiting?.paper === paperOf(owner, stored)
    ? draftOverStored(stored, waiting.stored, waiting.draft)
    : stored;
}
