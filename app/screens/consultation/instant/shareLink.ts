import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { nationalNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { shareText } from '@/platform/share';
import { getInstantLink, sendInstantLink } from '@/services/consultation';
import { LINK_SUBJECT } from '../parts/LinkFields';

export interface LinkOrder {
  amount: string;
  doctor_id: string | undefined;
  clinic_id?: string;
}

const busy = { loader: 'busy', tone: palette.darkGrey } as const;

/** Both give the id of the instant consultation once its link has gone out. */

export async function sendBySms(order: LinkOrder, phone: string): Promise<string | undefined> {
  const phone_number = `+91${nationalNumber(phone)}`;
  const body = { ...order, link_sharing_medium: 'sms', phone_number };
  const { ok, reply } = await ask(() => sendInstantLink(body), busy);
  if (!ok) return undefined;
  showSnackBar('Link Shared Successfully', palette.successColor, true);
  return reply.instant_consult_id;
}

export async function shareByHand(order: LinkOrder, doctor: string): Promise<string | undefined> {
  const { ok, reply } = await ask(() => getInstantLink({ ...order }), busy);
  if (!ok) return undefined;
  const isShared = await shareText({
    title: `Share link to Patient and other people to consult with ${doctor}`,
    subject: LINK_SUBJECT,
    message: ` Hi ${doctor} is now available online and is waiting for you on Noverra to join the consultation. Click ${reply.share_link} to join.`,
  }).catch((failure: Error) => showSnackBar(failure.message));
  return isShared ? reply.instant_consult_id : undefined;
}
