import { useEffect, useState } from 'react';

/** Seconds before a code may be asked for again. */
export const defaultCountdown = 60;

/** Counts the seconds down to 0. It stands still until it is started. */
export function useCountdown() {
  const [seconds, setSeconds] = useState(defaultCountdown);
  const [clock] = useState(() => {
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => clearInterval(timer);
    const reset = () => {
      stop();
      setSeconds(defaultCountdown);
    };
    const restart = () => {
      reset();
      let left = defaultCountdown;
      timer = setInterval(() => {
        left -= 1;
        setSeconds(left);
        if (left === 0) stop();
      }, 1000);
    };
    return { stop, reset, restart };
  });
  useEffect(() => clock.stop, [clock]);
  return { seconds, ...clock };
}
