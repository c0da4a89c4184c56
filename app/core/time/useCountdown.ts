import { useEffect, useState } from 'react';

/** Seconds before a code may be asked for again. */
export const defaultCountdown = 60;

/**
 * Counts the seconds down to 0, by the clock: timers rest while somebody reads the code in another
 * application. It stands still until it is started.
 */
export function useCountdown(length = defaultCountdown) {
  const [seconds, setSeconds] = useState(length);
  const [clock] = useState(() => {
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => clearInterval(timer);
    const reset = () => {
      stop();
      setSeconds(length);
    };
    const restart = () => {
      reset();
      const end = Date.now() + length * 1000;
      timer = setInterval(() => {
        const left = Math.max(0, Math.round((end - Date.now()) / 1000));
        setSeconds(left);
        if (left === 0) stop();
      }, 1000);
    };
    return { stop, reset, restart };
  });
  useEffect(() => clock.stop, [clock]);
  return { seconds, ...clock };
}
