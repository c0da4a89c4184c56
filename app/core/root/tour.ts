import { type NavigationContainerRef, StackActions } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/navigate';
import { isTourBuild } from '@/core/navigation/tourBuild';
import { saveSession } from '@/core/session/session';
import type { UserRecord } from '@/core/session/userData';

/** Lets a test open any route, as anybody, without walking there. */
export interface Tour {
  signIn: (user: UserRecord) => Promise<void>;
  open: (route: string, params?: RouteParams) => void;
  currentRoute: () => string | undefined;
}

export function offerTour(navigator: NavigationContainerRef<any> | null): void {
  if (!isTourBuild || !navigator) return;
  const tour: Tour = {
    signIn: saveSession,
    open: (route, params) => navigator.dispatch(StackActions.push(route, params)),
    currentRoute: () => navigator.getCurrentRoute()?.name,
  };
  Object.assign(globalThis, { noverraTour: tour });
}
