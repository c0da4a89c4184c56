import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Clock } from '../clock';
import { momentOf } from '../dates';
import { type Caller, refuse } from '../operation';
import type { Login, LoginRole } from '../records';

/** Wrong answers that are borne before a new code, or a pause, is needed. */
const TRIES: Record<LoginRole, number> = {
  doctor: 5,
  patient: 5,
  receiver: 5,
  staff: 15,
  pharmacist: 16,
};
const CODE_LIFE_MS = 10 * 60_000;
const PAUSE_MS = 10 * 60_000;
/** Codes sent to one number without a login, or a pause, between them. */
const MAX_CODES = 10;

interface SentCode {
  code: string;
  sentAt: number;
  triesLeft: number;
}

/** A text message, or an e-mail, that carries a code. */
export interface SentMessage {
  to: string;
  code: string;
  text: string;
  at: string;
}

/** One-time codes, passwords and the tokens that they are exchanged for. */
export class SignIn {
  readonly messages: SentMessage[] = [];
  private readonly codes = new Map<string, SentCode>();
  private readonly sent = new Map<string, { total: number; sinceLogin: number; lastAt: number }>();
  private readonly wrongPasswords = new Map<string, { count: number; pausedUntil: number }>();
  private readonly sessions = new Map<string, Caller>();

  constructor(
    private readonly clock: Clock,
    private readonly onSent: (message: SentMessage) => void,
  ) {}

  /** `id` names the login: the role and the number. `refusal` is the code for "no more codes". */
  sendCode(id: string, to: string, refusal = 429): void {
    const before = this.sent.get(id);
    const total = before?.total ?? 0;
    const sinceLogin =
      before && this.clock.now() - before.lastAt < PAUSE_MS ? before.sinceLogin : 0;
    if (sinceLogin >= MAX_CODES) {
      refuse(refusal, 'You have exhausted your attempts, kindly try later');
    }
    this.sent.set(id, { total: total + 1, sinceLogin: sinceLogin + 1, lastAt: this.clock.now() });
    const code = codeFor(id, total);
    this.codes.set(id, { code, sentAt: this.clock.now(), triesLeft: triesOf(id) });
    const message = {
      to,
      code,
      text: `OTP is ${code} for login to Noverra. Do not share it with anyone.`,
      at: momentOf(this.clock.now()),
    };
    this.messages.push(message);
    this.onSent(message);
  }

  /** A text message without a code, such as an invitation. */
  sendText(to: string, text: string): void {
    const message = { to, code: '', text, at: momentOf(this.clock.now()) };
    this.messages.push(message);
    this.onSent(message);
  }

  /** A right code is used up; a wrong one costs a try. `refusal` is the code for "wrong". */
  checkCode(id: string, code: unknown, refusal = 513): void {
    const sent = this.codes.get(id);
    if (!sent || this.clock.now() - sent.sentAt > CODE_LIFE_MS) {
      refuse(refusal, 'OTP has expired. Please request a new one.');
    }
    if (sent.code === String(code)) {
      this.codes.delete(id);
      const counts = this.sent.get(id);
      if (counts) counts.sinceLogin = 0;
      return;
    }
    sent.triesLeft -= 1;
    if (sent.triesLeft > 0) refuse(refusal, `Incorrect OTP. ${attempts(sent.triesLeft)}`);
    this.codes.delete(id);
    refuse(refusal, 'You have exhausted your attempts. Please request a new OTP.');
  }

  /** Lets a code that was used up serve once more. */
  renewCode(id: string, code: string): void {
    this.codes.set(id, { code, sentAt: this.clock.now(), triesLeft: triesOf(id) });
  }

  checkPassword(login: Login, password: unknown, refusal = 510): void {
    const wrong = this.wrongPasswords.get(login.id) ?? { count: 0, pausedUntil: 0 };
    if (wrong.pausedUntil > this.clock.now()) {
      refuse(429, 'Too many wrong passwords. Please try again after 10 minutes or login with OTP.');
    }
    if (login.password && matches(String(password ?? ''), login.password)) {
      this.wrongPasswords.delete(login.id);
      return;
    }
    const left = triesOf(login.id) - wrong.count - 1;
    this.wrongPasswords.set(login.id, {
      count: left > 0 ? wrong.count + 1 : 0,
      pausedUntil: left > 0 ? 0 : this.clock.now() + PAUSE_MS,
    });
    refuse(refusal, `Incorrect password.${left > 0 ? ` ${attempts(left)}` : ''}`);
  }

  /** The token of a new login. */
  openSession(caller: Caller): string {
    const token = randomBytes(32).toString('base64url');
    this.sessions.set(token, caller);
    return token;
  }

  callerOf(token: string): Caller | undefined {
    return this.sessions.get(token);
  }

  /** Ends the sessions of a user, or all of them. */
  endSessions(userId?: string): void {
    for (const [token, { id }] of this.sessions) {
      if (!userId || id === userId) this.sessions.delete(token);
    }
  }
}

/** The hash is a cheap one: it guards invented accounts, and a reset makes all of them anew. */
export function hashed(password: string): NonNullable<Login['password']> {
  const salt = randomBytes(16).toString('hex');
  return { salt, hash: hashOf(password, salt) };
}

/** The codes of a number can be foretold, so that the first one can be printed at the start. */
export function codeFor(id: string, nth: number): string {
  const digest = createHash('sha256').update(`${id} ${nth}`).digest();
  return String(100_000 + (digest.readUInt32BE() % 900_000));
}

/** The id of a login begins with its role. */
const triesOf = (id: string) => TRIES[id.split(' ')[0] as LoginRole] ?? 5;

const hashOf = (password: string, salt: string) =>
  scryptSync(password, salt, 32, { N: 1024 }).toString('hex');

const matches = (password: string, { salt, hash }: NonNullable<Login['password']>) =>
  timingSafeEqual(Buffer.from(hashOf(password, salt)), Buffer.from(hash));

const attempts = (left: number) => `${left} attempt${left === 1 ? '' : 's'} remaining`;
