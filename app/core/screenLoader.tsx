import { type ComponentType, lazy } from 'react';

/** Gives the navigator a screen whose code is loaded when the route is first opened. */
export type ScreenLoader = () => ComponentType<any>;

/** Names the screen of a route: its file, loaded on demand, and the component in it. */
export function screen<Module, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
): ScreenLoader {
  let component: ComponentType<any> | undefined;
  return () => {
    component ??= lazy(async () => ({ default: (await load())[name] as ComponentType<any> }));
    return component;
  };
}

/** What a feature's `routes.ts` exports: its route names and their screens. */
export type FeatureRoutes = Record<string, ScreenLoader>;
