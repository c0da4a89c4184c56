import { isIOS } from '@/core/device';
import { AppEventBus } from '@/core/eventBus';
import { isApplicationLink, mayFollow, withoutTracking } from '@/core/links/classify';
import { sayInvalidLink } from '@/core/links/dropLink';
import { ownAddresses } from '@/core/links/ownAddresses';
import {
  linkTappedToOpenApp,
  setIsAppOpenedFromUrl,
  setLinkToRedirect,
} from '@/core/links/pendingLink';
import { canOpenUrl } from '@/platform/links';
import { fetchCompleteURL } from '@/services/accounts';

const TARGET = '?target_url';

/** Expands a link that opened the application and announces it as the pending link. */
export function handleUrl(incoming: string | { url?: string } | null | undefined): void {
  const url = typeof incoming === 'string' ? incoming : incoming?.url;
  if (!url) return;
  const shortLink = url.split(TARGET)[0]!;
  setTimeout(() => void takeIn(shortLink), isIOS ? 500 : 0);
}

async function takeIn(shortLink: string): Promise<void> {
  try {
    const reply = await fetchCompleteURL({ url: shortLink });
    if (!(await canOpenUrl(shortLink))) return;
    const isExpanded = Number(reply?.statusCode) === 200 && reply.url_long;
    const link = withoutTracking(isExpanded ? reply.url_long : shortLink);
    if (!mayFollow(link, ownAddresses())) {
      // A push notice opens the application with a link of its scheme: that one is not invalid.
      if (!isApplicationLink(link)) sayInvalidLink();
      return;
    }
    setIsAppOpenedFromUrl(true);
    setLinkToRedirect(link);
    AppEventBus.emit(linkTappedToOpenApp);
  } catch {
    // A link that can't be expanded is dropped; the application opens as usual.
  }
}
