import { isValidEmail } from '../../app/core/text';
import { median, report } from './measure';

/**
 * The check of an e-mail address runs at every key press, mostly on texts that are no address yet.
 * Ten times the letters may cost ten times the time, and no more.
 */
const CALLS = 50_000;
const RUNS = 15;

function time(text: string): number {
  const start = performance.now();
  for (let call = 0; call < CALLS; call++) {
    if (isValidEmail(text)) throw new Error(`"${text}" is no address`);
  }
  return performance.now() - start;
}

const typed: Record<string, (letters: string) => string> = {
  'before the at sign': (letters) => letters,
  'after it': (letters) => `a@${letters}`,
};

for (const [where, textOf] of Object.entries(typed)) {
  const [short, long] = [6, 60].map((length) => textOf('a'.repeat(length)));
  time(long);
  report(
    `checking 60 letters of an e-mail address ${where}, against 6`,
    median(Array.from({ length: RUNS }, () => time(long) / time(short))),
    10,
  );
}
