import { readJson, writeJson } from '@/core/storage';
import { pausePush, resumePush, setPushEnabled } from '@/platform/push';
import { WITHOUT_PUSH } from './session';
import { actingUserId, type UserRecord } from './userData';

/** A device has one switch for its push notices, and may have several users. */

type Person = string | undefined;

const peopleWithout = async () => (await readJson<Person[]>(WITHOUT_PUSH)) ?? [];

/** Nothing is posted to them. An expired session has left the notices on, for a user who may not come back. */
const isNeverTold = ({ user_type = '' }: UserRecord) =>
  ['pharmacist', 'receiver'].includes(user_type);

/** Switches them for whoever is signed in, until they choose anew. */
export async function choosePush(isOn: boolean): Promise<void> {
  const user = actingUserId();
  await setPushEnabled(isOn);
  const others = (await peopleWithout()).filter((person) => person !== user);
  await writeJson(WITHOUT_PUSH, isOn ? others : [...others, user]);
}

/** Switches them as the user who logs in has left them. */
export async function recallPush(user: UserRecord): Promise<void> {
  if (isNeverTold(user)) return pausePush();
  const isOff = (await peopleWithout()).includes(actingUserId(user));
  await (isOff ? setPushEnabled(false) : resumePush());
}
