import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Clock } from '../clock';
import type { Records } from '../records';

const FORM_LIFE_MS = 15 * 60_000;
const LINK_LIFE_MS = 60 * 60_000;
/** Of a link that somebody keeps. */
export const KEPT_LINK_LIFE_MS = 180 * 24 * 60 * 60_000;
const MAX_BYTES = 50 * 1024 * 1024;

export interface SignedForm {
  url: string;
  fields: Record<(typeof formFields)[number], string>;
}

/** In the order in which a form is posted; the file comes last. */
export const formFields = [
  'key',
  'policy',
  'x-amz-algorithm',
  'x-amz-credential',
  'x-amz-date',
  'x-amz-security-token',
  'x-amz-signature',
] as const;

interface PostedFile {
  type: string;
  bytes: Uint8Array;
}

export type FormEntry = [name: string, value: string | PostedFile];

/** What storage says to a post that it doesn't take. */
export class StorageRefusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** Object storage: takes files by signed forms and gives them out by signed links. */
export class Storage {
  private readonly secret = randomBytes(32);

  constructor(
    private readonly clock: Clock,
    private readonly records: () => Records,
  ) {}

  /** A form for one file of a user. `useCase` becomes the folder. */
  form(owner: string, useCase: string, title: string, origin: string): SignedForm {
    const key = `${plain(useCase) || 'files'}/${randomBytes(8).toString('hex')}/${plain(title) || 'file'}`;
    return this.formFor(owner, key, origin);
  }

  /** A form for a place that is given: what is posted there replaces what lay there. */
  formFor(owner: string, key: string, origin: string): SignedForm {
    const now = this.clock.now();
    const date = new Date(now).toISOString().replace(/[-:]|\.\d+/g, '');
    const policy = encode({ key, owner, expires: now + FORM_LIFE_MS });
    return {
      url: `${origin}/storage/`,
      fields: {
        key,
        policy,
        'x-amz-algorithm': 'AWS4-HMAC-SHA256',
        'x-amz-credential': `practice/${date.slice(0, 8)}/ap-south-1/s3/aws4_request`,
        'x-amz-date': date,
        'x-amz-security-token': randomBytes(16).toString('hex'),
        'x-amz-signature': this.sign(policy),
      },
    };
  }

  /** Takes the fields of a posted form and answers with the key under which the file now lies. */
  take(entries: FormEntry[]): string {
    const form = new Map(entries);
    const missing = formFields.find((name) => typeof form.get(name) !== 'string');
    if (missing) throw new StorageRefusal(400, `The form has no field "${missing}"`);
    const file = form.get('file');
    if (entries.at(-1)?.[0] !== 'file' || !file || typeof file === 'string') {
      throw new StorageRefusal(400, 'The file must be the last field');
    }
    const policy = String(form.get('policy'));
    if (!this.signed(policy, String(form.get('x-amz-signature')))) {
      throw new StorageRefusal(403, 'The signature does not fit the policy');
    }
    const { key, owner, expires } = JSON.parse(Buffer.from(policy, 'base64').toString());
    if (key !== form.get('key')) throw new StorageRefusal(403, 'The form is for another key');
    if (expires < this.clock.now()) throw new StorageRefusal(403, 'The form has expired');
    if (file.bytes.length > MAX_BYTES) throw new StorageRefusal(400, 'The file is too large');
    this.put(key, file.type || 'application/octet-stream', file.bytes, owner);
    return key;
  }

  put(key: string, type: string, bytes: Uint8Array, owner = ''): void {
    const { files } = this.records();
    // The newest file comes last.
    files.remove(key);
    files.add({ id: key, type, owner, content: () => bytes });
  }

  /** Whether the user has posted this file. */
  holds(key: string, owner: string): boolean {
    return this.records().files.get(key)?.owner === owner;
  }

  link(key: string, origin: string, life = LINK_LIFE_MS): string {
    if (!this.records().files.get(key)) return '';
    const expires = this.clock.now() + life;
    const path = key.split('/').map(encodeURIComponent).join('/');
    return `${origin}/storage/${path}?expires=${expires}&signature=${this.sign(`${key} ${expires}`)}`;
  }

  /** The file behind a link; nothing for a link that is false or too old. */
  read(key: string, expires: string, signature: string) {
    const fits = this.signed(`${key} ${expires}`, signature);
    return fits && Number(expires) > this.clock.now() ? this.records().files.get(key) : undefined;
  }

  private sign(content: string): string {
    return createHmac('sha256', this.secret).update(content).digest('hex');
  }

  private signed(content: string, signature: string): boolean {
    const expected = Buffer.from(this.sign(content));
    const given = Buffer.from(signature);
    return given.length === expected.length && timingSafeEqual(given, expected);
  }
}

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64');

/** Names become part of an address: only what is harmless there, and no more than needed. */
const plain = (name: string) =>
  name
    .replace(/[^A-Za-z0-9._-]+/g, '-')
    .replace(/^[-.]+/, '')
    .slice(-80);
