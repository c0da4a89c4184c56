import type { ShareText } from '@/platform/share.types';
import { env } from '@/services/settings';

/** What patients are sent to book a doctor on the public web site. */
export function bookingLinkText(name: string, slug = ''): ShareText {
  return {
    title: `Share link to Patient and other people to consult with ${name}`,
    message: `${name} is now available online. Please visit the Doctor's Link ${env.url}doctor/${slug} to consult.`,
  };
}
