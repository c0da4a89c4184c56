import { useSyncExternalStore } from 'react';
import { readJson } from '@/core/storage';
import { getLaunchUrl } from '@/platform/links';

/** What stands in front of the application while it starts. */
type Stage = 'deciding' | 'shown' | 'over';

let stage: Stage = 'deciding';
let chosen: string | null = null;
const watchers = new Set<() => void>();

function set(next: Stage): void {
  stage = next;
  for (const watcher of watchers) watcher();
}

/** A stored user has a home, and a link a place of its own: only everybody else lands first. */
async function decide(): Promise<void> {
  const [user, link] = await Promise.all([readJson('userData'), getLaunchUrl()]).catch(() => [
    null,
    null,
  ]);
  if (stage === 'deciding') set(user || link ? 'over' : 'shown');
}

// Asked before anything is drawn, the answer is mostly there when the first frame is.
void decide();

function watch(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => {
    watchers.delete(watcher);
  };
}

export function useFirstLanding(): Stage {
  return useSyncExternalStore(watch, () => stage);
}

/** Remembers what was pressed before the application was there to do it. */
export function chooseFirst(choice: string): void {
  chosen = choice;
}

/** The application's own screen is there. Gives what was pressed meanwhile, once. */
export function endFirstLanding(): string | null {
  const choice = chosen;
  chosen = null;
  if (stage !== 'over') set('over');
  return choice;
}
