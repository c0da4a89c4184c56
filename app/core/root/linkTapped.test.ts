import {
  isAppOpenedFromURL,
  setIsAppOpenedFromUrl,
  setLinkToRedirect,
} from '@/core/links/pendingLink';
import type { AppNavigation } from '@/core/navigation/navigate';
import { PRACTICE_HOME } from '@/core/session/landing';
import { cleanDataForLogout } from '@/core/session/logout';
import { readSession, saveSession } from '@/core/session/session';
import { SplashNavigation } from '@/core/session/splashNavigation';
import { isPushEnabled, setPushEnabled } from '@/platform/push';
import { resetAuthHeader } from '@/services/headers';
import { env } from '@/services/settings';
import { linkTapped } from './linkTapped';

jest.mock('@/services/request', () => ({
  sendServiceRequest: async () => ({ statusCode: 200, clinc_list: [{ clinic_id: '610001' }] }),
}));

test('a link waits for the home that it opens, and no home on the way there takes it', async () => {
  await saveSession({ user_type: 'doctor', user_id: '2001', id_token: 'token' });
  const hadLink: boolean[] = [];
  const reset = jest.fn(() => hadLink.push(isAppOpenedFromURL));
  const navigation = { reset } as unknown as AppNavigation;
  setLinkToRedirect('https://noverra.example/doctor/account/webinars/know-more/7');
  setIsAppOpenedFromUrl(true);

  const following = linkTapped(new SplashNavigation(navigation));
  hadLink.push(isAppOpenedFromURL);
  await following;
  expect(hadLink).toEqual([false, false]);
  expect(reset).toHaveBeenCalledWith({
    index: 0,
    routes: [{ name: PRACTICE_HOME, params: { isFromDoctorOnboard: null } }],
  });
  expect(isAppOpenedFromURL).toBe(true);
});

test.each([
  ['over the screen that is open', false, []],
  ['over the home, when it has started the application', true, [PRACTICE_HOME]],
])("a queue display's page opens %s, and nobody is signed out", async (_name, isStart, resets) => {
  await saveSession({ user_type: 'doctor', user_id: '2001', id_token: 'token' });
  const opened: string[] = [];
  const navigation = {
    isFocused: () => isStart,
    reset: ({ routes }: { routes: { name: string }[] }) => opened.push(routes[0]!.name),
    navigate: (route: string) => opened.push(route),
  } as unknown as AppNavigation;
  setLinkToRedirect(`${env.displayUrl}/displays/7/610001`);
  await linkTapped(new SplashNavigation(navigation));
  expect(opened).toEqual([...resets, 'InnerWebviewScreen']);
  expect((await readSession())?.user_id).toBe('2001');
});

test.each([
  'https://noverra.example/online-payment/880002',
  'https://noverra.example/receiver/video?appointment_id=880002',
])(
  'a link for somebody else that starts the application ends the push notices too: %s',
  async (link) => {
    await saveSession({ user_type: 'doctor', user_id: '2001', id_token: 'token' });
    resetAuthHeader();
    await setPushEnabled(true);
    // "Login" leaves nothing of the last user.
    const reset = () => void cleanDataForLogout();
    setLinkToRedirect(link);
    await linkTapped(new SplashNavigation({ reset, push: () => {} } as unknown as AppNavigation));
    expect(await isPushEnabled()).toBe(false);
  },
);
