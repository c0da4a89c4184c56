import type { KeepAwake } from './keepAwake.types';

export const keepAwake: KeepAwake['keepAwake'] = () => {
  if (typeof document === 'undefined' || !navigator.wakeLock) return () => {};
  const request = () => navigator.wakeLock.request('screen').catch(() => undefined);
  let lock = request();
  // A browser takes the lock away from a page that is hidden.
  const renew = () => {
    if (!document.hidden) lock = request();
  };
  document.addEventListener('visibilitychange', renew);
  return () => {
    document.removeEventListener('visibilitychange', renew);
    void lock.then((held) => held?.release());
  };
};
