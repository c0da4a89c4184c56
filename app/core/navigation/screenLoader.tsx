import type { ComponentType } from 'react';
import { deferred } from './deferred';
import { OpeningFailed, OpeningScreen } from './OpeningScreen';

/** Gives the navigator a screen whose code is loaded when the route is first opened. */
export type ScreenLoader = () => ComponentType<any>;

/** Names the screen of a route: its file, loaded on demand, and the component in it. */
export function screen<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): ScreenLoader {
  const component = deferred(load, name, { Waiting: OpeningScreen, Failed: OpeningFailed });
  return () => component;
}

/** What a feature's `routes.ts` exports: its route names and their screens. */
export type FeatureRoutes = Record<string, ScreenLoader>;
