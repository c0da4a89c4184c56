import { setLaunchUrl } from '@/core/links/launchUrl';
import { cleanDataForLogout } from '@/core/session/logout';
import { setAuthHeader } from '@/services/headers';
import { followNotice } from './arrival';

it('a notice opened during a consultation waits for its end, and for nobody else', async () => {
  const navigate = jest.fn();
  let routes = ['PatientDashboardScreen'];
  const navigation = { navigate, getState: () => ({ routes: routes.map((name) => ({ name })) }) };
  const follow = () => {
    followNotice(navigation as never);
    return navigate.mock.calls.splice(0).map(([route]) => route);
  };
  const openInCall = () => {
    routes = ['PatientDashboardScreen', 'callScreen', 'DocumentsScreen'];
    setLaunchUrl('nvr://app/patient/app_his_presc');
    expect(follow()).toEqual([]);
    routes = ['PatientDashboardScreen'];
  };
  setAuthHeader('token');
  openInCall();
  expect([follow(), follow()]).toEqual([['PreviousCheckups'], []]);

  openInCall();
  await cleanDataForLogout();
  expect(follow()).toEqual([]);
});
