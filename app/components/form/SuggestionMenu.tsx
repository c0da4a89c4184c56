import { type RefObject, useEffect, useRef, useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { chooseWithKeys } from '@/platform/suggestionKeys';
import { fieldTouches } from '@/platform/touchWhileTyping';

interface Props extends ViewProps {
  /** The text of the field. */
  typed: string;
  ref?: RefObject<View | null>;
}

/**
 * What opens under a field that is typed in, with its suggestions as menu items. The field keeps the focus
 * while one is chosen, by a touch or with the keyboard. Escape closes it until the text changes.
 */
export function SuggestionMenu({ typed, ref, ...frame }: Props) {
  const own = useRef<View>(null);
  const menu = ref ?? own;
  const [closedAt, setClosedAt] = useState<string>();
  const newest = useRef(typed);
  newest.current = typed;
  if (closedAt !== undefined && closedAt !== typed) setClosedAt(undefined);
  const isOpen = closedAt === undefined;
  useEffect(
    () => (isOpen ? chooseWithKeys(menu.current, () => setClosedAt(newest.current)) : undefined),
    [isOpen, menu],
  );
  return isOpen && <View {...fieldTouches} accessibilityRole="menu" {...frame} ref={menu} />;
}
