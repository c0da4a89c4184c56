import { setLaunchUrl } from '@/core/links/launchUrl';
import { cleanDataForLogout } from '@/core/session/logout';
import { setAuthHeader } from '@/services/headers';
import { followNotice } from './arrival';

it('a notice opened during a consultation waits for its end, and for nobody else', async () => {
  const reset = jest.fn();
  let routes = ['PatientDashboardScreen'];
  const returns = new Set<() => void>();
  const navigation = {
    reset,
    getState: () => ({ routes: routes.map((name) => ({ name })) }),
    addListener: (_: 'focus', listener: () => void) => {
      returns.add(listener);
      return () => returns.delete(listener);
    },
  };
  const opened = () => reset.mock.calls.splice(0).map(([{ routes: opened }]) => opened.at(-1).name);
  const openInCall = () => {
    routes = ['PatientDashboardScreen', 'callScreen', 'DocumentsScreen'];
    setLaunchUrl('nvr://app/patient/app_his_presc');
    for (let times = 0; times < 2; times++) followNotice(navigation as never);
    expect(opened()).toEqual([]);
  };
  const comeBack = () => {
    routes = ['PatientDashboardScreen'];
    for (const listener of returns) listener();
    return opened();
  };
  setAuthHeader('token');
  openInCall();
  expect(comeBack()).toEqual(['PreviousCheckups']);

  openInCall();
  await cleanDataForLogout();
  expect(comeBack()).toEqual([]);
});
