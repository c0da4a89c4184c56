import type { Ref } from 'react';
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

/** The handler, deaf to the second half of a double press. */
export const single = <Args extends unknown[]>(
  handler: ((...args: Args) => void) | null | undefined,
) =>
  handler
    ? (...args: Args) => {
        if (!isSecondPress()) handler(...args);
      }
    : undefined;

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
  const heard = repeats
    ? { onPress, onPressIn }
    : { onPress: single(onPress), onPressIn: single(onPressIn) };
  return <ToolkitPressable {...rest} {...chosen(rest)} {...heard} />;
}
