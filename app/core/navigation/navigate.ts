import type { NavigationProp } from '@react-navigation/native';

export type RouteParams = Record<string, any>;

/** The navigation object that every screen gets. Routes are opened by name. */
export type AppNavigation = Pick<
  NavigationProp<Record<string, RouteParams | undefined>>,
  'goBack' | 'canGoBack' | 'addListener' | 'isFocused' | 'setParams'
> & {
  navigate: (...args: any[]) => void;
  push: (name: string, params?: RouteParams) => void;
  replace: (name: string, params?: RouteParams) => void;
  reset: (state: any) => void;
  pop: (count?: number) => void;
  popToTop: () => void;
};

export interface ScreenProps<Params = RouteParams> {
  navigation: AppNavigation;
  route: { key: string; name: string; params?: Params };
}

/**
 * Opens a route by name. A screen of that route that is already in the stack is returned to, with
 * the new parameters, or its old ones when none are given.
 */
export function openRoute(navigation: AppNavigation, name: string, params?: RouteParams): void {
  navigation.navigate(name, params, { pop: true, merge: params === undefined });
}

/** Makes a route the only screen of the stack. */
export function resetTo(navigation: AppNavigation, name: string, params?: RouteParams): void {
  navigation.reset({ index: 0, routes: [{ name, params }] });
}

/** The doctor's and the staff's home, as the only screen of the stack. */
export function navigateToDashboard(navigation: AppNavigation | undefined): void {
  if (navigation) resetTo(navigation, 'MultipleDoctorAccountDashboardScreen', { isAnimate: true });
}
