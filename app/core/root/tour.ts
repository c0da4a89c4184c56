import { type NavigationContainerRef, StackActions } from '@react-navigation/native';
import { isTourBuild } from '@/core/navigation/tourBuild';
import { saveSession } from '@/core/session/session';
import type { UserRecord } from '@/core/session/userData';
import type { Action } from '@/core/store/action';
import { AppStore } from '@/core/store/store';

/** Lets a test open any route, as anybody, without walking there. */
export interface Tour {
  signIn: (user: UserRecord) => Promise<void>;
  open: (route: string, params?: object) => void;
  /** Sets up what a screen expects to find in the store. */
  dispatch: (actions: Action[]) => void;
  currentRoute: () => string | undefined;
  /** Begins again at the splash screen. */
  restart: () => void;
  /** Gives the way back to the screens as they stand now. */
  mark: () => () => void;
}

export function offerTour(navigator: NavigationContainerRef<any> | null): void {
  if (!isTourBuild || !navigator) return;
  const tour: Tour = {
    signIn: saveSession,
    open: (route, params) => navigator.dispatch(StackActions.push(route, params)),
    dispatch: (actions) => {
      for (const action of actions) AppStore.dispatch({ ...action });
    },
    currentRoute: () => navigator.getCurrentRoute()?.name,
    restart: () => navigator.resetRoot({ routes: [{ name: 'SplashScreen' }] }),
    mark: () => {
      const state = navigator.getRootState();
      return () => navigator.resetRoot(state);
    },
  };
  Object.assign(globalThis, { noverraTour: tour });
}
