import { useEffect, useRef, useState } from 'react';
import { watchSms } from '@/platform/smsCode';
import { codeFromSms } from './codeFromSms';

/** Reads the next one-time code from the incoming SMS, once for each start. */
export function useSmsCode(onCode: (code: string) => void) {
  const newest = useRef(onCode);
  newest.current = onCode;
  const [reader] = useState(() => {
    let end = () => {};
    const stop = () => end();
    const start = () => {
      stop();
      end = watchSms((body) => {
        const code = codeFromSms(body);
        if (!code) return;
        stop();
        newest.current(code);
      });
    };
    return { start, stop };
  });
  useEffect(() => reader.stop, [reader]);
  return reader;
}
