import { type Answer, ask, type Call, isOk } from '@/core/requests/ask';
import type { ServiceReply } from '@/services/request';

/** A reply without a list of files is a failure, not an empty list. */
export const hasList = (reply: ServiceReply | undefined, isAnyStatus = false): boolean =>
  Array.isArray(reply?.data) && (isAnyStatus || isOk(reply));

/** Asks quietly for a list of files. */
export const askForList = <Reply extends ServiceReply>(
  call: Call<Reply>,
  { isAnyStatus = false } = {},
): Promise<Answer<Reply>> =>
  ask(call, { say: false, accept: (reply) => hasList(reply, isAnyStatus) });
