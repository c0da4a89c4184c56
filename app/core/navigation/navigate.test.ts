import { CommonActions, StackRouter } from '@react-navigation/native';
import {
  type AppNavigation,
  openAnew,
  openRoute,
  resetTo,
  returnTo,
  type ScreenProps,
} from './navigate';
import { type FeatureRoutes, screen } from './screenLoader';

/** The navigator's own stack, without screens. */
function stack() {
  const routeNames = ['Login', 'DocumentsScreen', 'FileViewer', 'ScheduleFollowUpScreen'];
  const options = { routeNames, routeParamList: {}, routeGetIdList: {} };
  const router = StackRouter({});
  let state = router.getInitialState(options);
  const send = (action: any) => {
    state = router.getRehydratedState(router.getStateForAction(state, action, options)!, options);
  };
  const navigation = {
    navigate: (name: string, params: object, manner: object) =>
      send(CommonActions.navigate(name, params, manner)),
    reset: (to: object) => send(CommonActions.reset(to as never)),
    goBack: () => send(CommonActions.goBack()),
    canGoBack: () => state.index > 0,
    getState: () => state,
  } as unknown as AppNavigation;
  return { navigation, screens: () => state.routes.map(({ name, params }) => [name, params]) };
}

const login = ['Login', undefined];

test('a screen that is opened again gets the new parameters; one returned to keeps its own', () => {
  const { navigation, screens } = stack();
  openRoute(navigation, 'DocumentsScreen', { appointmentId: '1', doctor_id: '2001' });
  openRoute(navigation, 'FileViewer', { incomingURL: 'a.pdf' });
  returnTo(navigation, 'DocumentsScreen');
  expect(screens()).toEqual([
    login,
    ['DocumentsScreen', { appointmentId: '1', doctor_id: '2001' }],
  ]);

  openRoute(navigation, 'FileViewer', { incomingURL: 'a.pdf' });
  openRoute(navigation, 'DocumentsScreen', { appointmentId: '2' });
  expect(screens()).toEqual([login, ['DocumentsScreen', { appointmentId: '2' }]]);
});

test('returning to a screen that is not there never opens it without its parameters', () => {
  const { navigation, screens } = stack();
  openRoute(navigation, 'FileViewer', { incomingURL: 'a.pdf' });
  returnTo(navigation, 'DocumentsScreen');
  expect(screens()).toEqual([login]);
  returnTo(navigation, 'DocumentsScreen');
  expect(screens()).toEqual([login]);
});

test('a screen that is opened anew begins again, and those below it stay as they are', () => {
  const { navigation, screens } = stack();
  const keys = () => navigation.getState().routes.map(({ key }) => key);
  openAnew(navigation, 'DocumentsScreen', { appointmentId: '1' });
  const [below, former] = keys();
  openRoute(navigation, 'FileViewer', { incomingURL: 'a.pdf' });
  openAnew(navigation, 'DocumentsScreen', { appointmentId: '1' });
  expect(screens()).toEqual([login, ['DocumentsScreen', { appointmentId: '1' }]]);
  expect(keys()).toEqual([below, expect.not.stringContaining(former)]);
});

const Documents = ({ route }: ScreenProps<'DocumentsScreen'>) =>
  // @ts-expect-error the screen reads what nobody passes
  route.params.appointment_id;

/** Never run: the type check fails as soon as one of these mistakes gets through. */
function mistakes(navigation: AppNavigation, either: 'Login' | 'DocumentsScreen') {
  // @ts-expect-error no such route
  openRoute(navigation, 'DocumentScreen');
  // @ts-expect-error no such route
  returnTo(navigation, 'DocumentScreen');
  // @ts-expect-error no parameters
  openRoute(navigation, 'DocumentsScreen');
  // @ts-expect-error a parameter is missing
  resetTo(navigation, 'DocumentsScreen', { doctor_id: '2001' });
  // @ts-expect-error a parameter is misspelt
  navigation.push('DocumentsScreen', { appointmentId: '1', doctorId: '2001' });
  // @ts-expect-error a parameter has the wrong type
  navigation.replace('FileViewer', { isPreview: 'yes' });
  // @ts-expect-error the route takes none
  openRoute(navigation, 'Login', { isPatient: true });
  // @ts-expect-error one of the two needs parameters
  openRoute(navigation, either);
  // @ts-expect-error a way round the checks
  navigation.navigate('DocumentsScreen');

  const load = async () => ({ Documents });
  const right: FeatureRoutes = { DocumentsScreen: screen(load, 'Documents') };
  // @ts-expect-error the screen of another route
  const swapped: FeatureRoutes = { FileViewer: screen(load, 'Documents') };
  // @ts-expect-error no such route
  const unknown: FeatureRoutes = { DocumentScreen: screen(load, 'Documents') };
  return [right, swapped, unknown];
}
void mistakes;
