import { readJson, writeJson } from '@/core/storage';
import { resumePush, setPushEnabled } from '@/platform/push';
import { WITHOUT_PUSH } from './session';
import { actingUserId } from './userData';

/** A device has one switch for its push notices, and may have several users. */

type Person = string | undefined;

const peopleWithout = async () => (await readJson<Person[]>(WITHOUT_PUSH)) ?? [];

/** Switches them for whoever is signed in, until they choose anew. */
export async function choosePush(isOn: boolean): Promise<void> {
  const user = actingUserId();
  await setPushEnabled(isOn);
  const others = (await peopleWithout()).filter((person) => person !== user);
  await writeJson(WITHOUT_PUSH, isOn ? others : [...others, user]);
}

/** Switches them as the user who has just logged in has left them. */
export async function recallPush(user: Person): Promise<void> {
  const isOff = (await peopleWithout()).includes(user);
  await (isOff ? setPushEnabled(false) : resumePush());
}
