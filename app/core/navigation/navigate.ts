import type { NavigationProp } from '@react-navigation/native';
import type { RouteName } from './routeNames';

/**
 * The parameters of each route. A feature adds its routes in its `routes.ts`: `undefined` for one that
 * takes none, `| undefined` for one that may be opened without. They are written out there, never
 * derived from a screen's props: that is circular, and the compiler then silently checks nothing.
 */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be added to
export interface RouteParamList {}

export type ParamsOf<Name extends RouteName> = RouteParamList[Name];

/** Where the name is one of several, the parameters must suit each of them. */
type Suiting<Name extends RouteName> = {
  [Each in Name]: (params: ParamsOf<Each>) => void;
}[Name] extends (params: infer Params) => void
  ? Params
  : never;

type ParamsArgument<Name extends RouteName> =
  undefined extends Suiting<Name> ? [params?: Suiting<Name>] : [params: Suiting<Name>];

type Move = <Name extends RouteName>(name: Name, ...params: ParamsArgument<Name>) => void;

/** The navigation object that every screen gets. Routes are opened by name. */
export type AppNavigation = Pick<
  NavigationProp<Record<string, object | undefined>>,
  'goBack' | 'canGoBack' | 'addListener' | 'isFocused' | 'setParams' | 'getState'
> & {
  push: Move;
  replace: Move;
  pop: (count?: number) => void;
  popToTop: () => void;
};

/** What only the functions below use: called directly, it would go round the checks. */
interface Unchecked {
  navigate: (name: string, params: unknown, options: { pop: true; merge: boolean }) => void;
  reset: (state: { index: number; routes: { name: string; params?: unknown }[] }) => void;
  setOptions: (options: { gestureEnabled: boolean }) => void;
}

const unchecked = (navigation: AppNavigation) => navigation as AppNavigation & Unchecked;

/** The props of the screen of a route, or of several: `ScreenProps<'DocumentsScreen'>`. */
export interface ScreenProps<Name extends RouteName = RouteName> {
  navigation: AppNavigation;
  route: { key: string; name: Name; params: ParamsOf<Name> };
}

/**
 * Opens a route by name. A screen of that route that is already in the stack is returned to, with
 * the new parameters, or its old ones when none are given.
 */
export function openRoute<Name extends RouteName>(
  navigation: AppNavigation,
  name: Name,
  ...[params]: ParamsArgument<Name>
): void {
  unchecked(navigation).navigate(name, params, { pop: true, merge: params === undefined });
}

/**
 * Opens a route as if for the first time, for whoever comes by the menu or a notice: they want what is new. A screen
 * of that route that is already in the stack goes, and whatever stands above it; whoever goes back finds the place.
 */
export function openAnew<Name extends RouteName>(
  navigation: AppNavigation,
  name: Name,
  ...[params]: ParamsArgument<Name>
): void {
  const { routes } = navigation.getState();
  const former = routes.findIndex((route) => route.name === name);
  const below = former < 0 ? routes : routes.slice(0, former);
  unchecked(navigation).reset({ index: below.length, routes: [...below, { name, params }] });
}

/**
 * Goes back to a route's screen, which keeps the parameters it has. Where the stack holds none, one
 * screen is left instead: a new one would lack its parameters.
 */
export function returnTo(navigation: AppNavigation, name: RouteName): void {
  if (navigation.getState().routes.some((route) => route.name === name)) {
    unchecked(navigation).navigate(name, undefined, { pop: true, merge: true });
  } else if (navigation.canGoBack()) {
    navigation.goBack();
  }
}

/** Makes a route the only screen of the stack. */
export function resetTo<Name extends RouteName>(
  navigation: AppNavigation,
  name: Name,
  ...[params]: ParamsArgument<Name>
): void {
  unchecked(navigation).reset({ index: 0, routes: [{ name, params }] });
}

/** iOS: whether a swipe from the edge leaves the screen. */
export function allowSwipeBack(navigation: AppNavigation, isAllowed: boolean): void {
  unchecked(navigation).setOptions({ gestureEnabled: isAllowed });
}

/** Like `resetTo`, but the screen of `kept`, if the stack holds one, stays as it is on top of it. */
export function resetBelow<Name extends RouteName>(
  navigation: AppNavigation,
  kept: RouteName,
  name: Name,
  ...[params]: ParamsArgument<Name>
): void {
  const above = navigation.getState().routes.filter((route) => route.name === kept);
  unchecked(navigation).reset({ index: above.length, routes: [{ name, params }, ...above] });
}

/** The doctor's and the staff's home, as the only screen of the stack. */
export function navigateToDashboard(navigation: AppNavigation | undefined): void {
  if (navigation) resetTo(navigation, 'MultipleDoctorAccountDashboardScreen', { isAnimate: true });
}
