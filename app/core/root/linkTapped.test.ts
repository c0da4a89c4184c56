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

const getState = () => ({ routes: [] });

test('a link waits for the home that it opens, and no home on the way there takes it', async () => {
  await saveSession({ user_type: 'doctor', user_id: '2001', id_token: 'token' });
  const hadLink: boolean[] = [];
  const reset = jest.fn(() => hadLink.push(isAppOpenedFromURL));
  const navigation = { reset, getState } as unknown as AppNavigation;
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
    const navigation = { reset, push: () => {}, getState } as unknown as AppNavigation;
    await linkTapped(new SplashNavigation(navigation));
    expect(await isPushEnabled()).toBe(false);
  },
);

/** Where a patient with a call on the screen is led by a link. */
async function leadsTo(path: string, params?: object): Promise<string[]> {
  await saveSession({ user_type: 'patient', user_id: '4001', id_token: 'token' });
  const moves: string[] = [];
  const navigation = {
    getState: () => ({
      routes: [{ name: 'callScreen', params }, { name: 'CardComponentHistory' }],
    }),
    navigate: (route: string) => moves.push(route),
    push: (route: string) => moves.push(route),
    reset: () => moves.push('reset'),
  } as unknown as AppNavigation;
  setLinkToRedirect(env.url + path);
  await linkTapped(new SplashNavigation(navigation));
  expect((await readSession())?.user_id).toBe('4001');
  return moves;
}

test.each([
  ['online-payment/880002', []],
  ['receiver/video?appointment_id=880002', []],
  ['doctor/asha-rao?meeting_id=K77', []],
  ['rx?appointment_id=880002', ['InnerWebviewScreen']],
  ['files/invoice-7.pdf', ['FileViewer']],
  ['patient/account/patienteducation/12', ['ArticleDetails']],
])('nobody leaves a consultation for a link: %s', async (path, above) => {
  expect(await leadsTo(path)).toEqual(above);
});

test('the "Thank You!" of a call may stand there for days, and a link is followed', async () => {
  expect(await leadsTo('rx?appointment_id=880002', { isOver: true })).toEqual(['reset']);
});
