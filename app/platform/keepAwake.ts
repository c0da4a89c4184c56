import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import type { KeepAwake } from './keepAwake.types';

let holds = 0;

export const keepAwake: KeepAwake['keepAwake'] = () => {
  holds += 1;
  const tag = `awake-${holds}`;
  // Android refuses both while the application has no window.
  activateKeepAwakeAsync(tag).catch(() => {});
  return () => void deactivateKeepAwake(tag).catch(() => {});
};
