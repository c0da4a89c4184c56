import { saysNone } from '@/core/requests/ask';
import type { ServiceReply } from '@/services/request';

export const isSuccess = (reply?: ServiceReply): boolean =>
  Number(reply?.statusCode) >= 200 && Number(reply?.statusCode) < 300;

/** The medical-updates service leaves the code out of many of its good answers. */
export const isAccepted = (reply?: ServiceReply): boolean =>
  reply?.statusCode === undefined || reply.statusCode === null || isSuccess(reply);

/** Whether a reply tells what there is, be it nothing. */
export const isFinding = (reply?: ServiceReply): boolean =>
  Boolean(reply?.data) || isAccepted(reply) || saysNone(reply);
