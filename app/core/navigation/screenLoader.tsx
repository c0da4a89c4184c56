import type { ComponentType, FunctionComponent } from 'react';
import { deferred } from './deferred';
import type { ScreenProps } from './navigate';
import { OpeningFailed, OpeningScreen } from './OpeningScreen';
import type { RouteName } from './routeNames';

/** Gives the navigator a screen whose code is loaded when the route is first opened. */
export type ScreenLoader = () => ComponentType<any>;

/** Names the screen of a route: its file, loaded on demand, and the component in it. */
export function screen<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): () => Module[Name] {
  const component = deferred(load, name, { Waiting: OpeningScreen, Failed: OpeningFailed });
  return () => component as Module[Name];
}

/** What a feature's `routes.ts` exports: the routes that it has declared, and their screens. */
export type FeatureRoutes = {
  [Name in RouteName]?: () => FunctionComponent<ScreenProps<Name>>;
};
