import * as link from '@/core/links/consultationLink';
import { linkToRedirect, setLinkToRedirect } from '@/core/links/pendingLink';
import { handleLogout } from './logout';
import type { SplashNavigation } from './splashNavigation';

const splash = { proceedLogout: () => {} } as unknown as SplashNavigation;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['an expired session keeps the link that has just met it', false, 2_000, true],
  ['an expired session drops a payment that was left before', false, 60_000, false],
  ['a logout drops any link', true, 2_000, false],
])('%s', (_, isAskedFor, age, isKept) => {
  setLinkToRedirect('https://practice.example/x/in-clinic-payment/5');
  link.setIsForPhysicalConsultation(true);
  jest.advanceTimersByTime(age);

  handleLogout(splash, isAskedFor || undefined);
  expect(link.isForPhysicalConsultation).toBe(isKept);
  expect(linkToRedirect !== '').toBe(isKept);
});
