import type { Records } from '../records';
import type { Random } from './random';

/** What every part of the seed works on. */
export interface World {
  records: Records;
  random: Random;
  /** The present moment and day. */
  now: string;
  today: string;
}
