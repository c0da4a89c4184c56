import { AppEventBus } from '@/core/eventBus';
import * as link from '@/core/links/consultationLink';
import {
  linkTappedToOpenApp,
  linkToRedirect,
  resetLink,
  setLinkToRedirect,
} from '@/core/links/pendingLink';
import { handleLogout } from './logout';
import { readSession, saveSession } from './session';
import type { SplashNavigation } from './splashNavigation';

const splash = { proceedLogout: () => {} } as unknown as SplashNavigation;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['an expired session gives back the link that has just met it', false, 2_000, true],
  ['an expired session drops a payment that was left before', false, 60_000, false],
  ['a logout drops any link', true, 2_000, false],
])('%s', async (_, isAskedFor, age, isFollowed) => {
  await saveSession({ user_type: 'patient', user_id: '4001', id_token: 'token' });
  const url = 'https://practice.example/x/in-clinic-payment/5';
  const followed: unknown[] = [];
  const listening = AppEventBus.addListener(linkTappedToOpenApp, async () =>
    followed.push([linkToRedirect, await readSession()]),
  );
  setLinkToRedirect(url);
  link.setIsForPhysicalConsultation(true);
  // A home may have opened its page already.
  resetLink();
  jest.advanceTimersByTime(age);

  handleLogout(splash, isAskedFor || undefined);
  await jest.advanceTimersByTimeAsync(1_000);
  listening.remove();
  // It must not lead back into the session that has expired.
  expect(followed).toEqual(isFollowed ? [[url, null]] : []);
  expect(link.isForPhysicalConsultation).toBe(isFollowed);
});
