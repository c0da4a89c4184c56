import { createContext, type Ref, useContext } from 'react';
import {
  Platform,
  Pressable as ToolkitPressable,
  type PressableProps as ToolkitProps,
  type View,
} from 'react-native';
import { isSecondPress } from './doublePress';

export interface PressableProps extends ToolkitProps {
  ref?: Ref<View>;
  /** Meant to be pressed repeatedly, like a stepper: every press counts. */
  repeats?: boolean;
}

/**
 * Says whether a finger could reach what lies here now. A key, a screen reader and a touch that a slow
 * phone hears late know nothing of a loader, nor of a screen that is about to cover this one.
 */
export const WithinReach = createContext<() => boolean>(() => true);

type Handler<Args extends unknown[]> = ((...args: Args) => void) | null | undefined;

/** The handler, deaf while it can't be reached, and to the second half of a double press. */
export function useSinglePress<Args extends unknown[]>(handler: Handler<Args>, repeats = false) {
  const isWithinReach = useContext(WithinReach);
  if (!handler) return undefined;
  return (...args: Args) => {
    if (isWithinReach() && (repeats || !isSecondPress())) handler(...args);
  };
}

/** In a browser only tabs, options and cells can be selected; what else is chosen says so otherwise. */
const chosenNames: Partial<Record<string, string>> = {
  button: 'aria-pressed',
  menuitem: 'aria-current',
};

function chosen({ role, accessibilityRole, 'aria-selected': isChosen }: PressableProps) {
  const name = chosenNames[role ?? accessibilityRole ?? ''];
  if (Platform.OS !== 'web' || isChosen === undefined || !name) return undefined;
  return { 'aria-selected': undefined, [name]: isChosen };
}

/**
 * What can be pressed. The second half of a double press does nothing, wherever it lands: it was
 * aimed at what the first half has changed, moved or covered.
 */
export function Pressable({ repeats, onPress, onPressIn, ...rest }: PressableProps) {
  return (
    <ToolkitPressable
      {...rest}
      {...chosen(rest)}
      onPress={useSinglePress(onPress, repeats)}
      onPressIn={useSinglePress(onPressIn, repeats)}
    />
  );
}
