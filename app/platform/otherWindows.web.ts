import type { OtherWindows } from './otherWindows.types';

/** Where the persistent store keeps the signed-in user. */
const USER = 'persistent/userData';

function idIn(user: string | null): string | undefined {
  try {
    return JSON.parse(user ?? 'null')?.user_id;
  } catch {
    return undefined;
  }
}

export const watchOtherWindows: OtherWindows['watchOtherWindows'] = (onReplaced) => {
  if (typeof document === 'undefined') return;
  window.addEventListener('storage', ({ key, oldValue, newValue }) => {
    const isReplaced = key === null || (key === USER && idIn(oldValue) !== idIn(newValue));
    // The stores are left alone: they may hold the next login already.
    if (isReplaced) onReplaced(() => location.replace(location.pathname));
  });
};
