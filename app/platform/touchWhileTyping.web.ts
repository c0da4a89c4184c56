import type { ViewProps } from 'react-native';

const INPUTS = 'input, textarea';
const CONTROLS = ['button', 'radio', 'switch', 'checkbox', 'menuitem']
  .map((role) => `[role="${role}"]`)
  .join();

/** A browser moves the focus when the mouse goes down, long before the press counts. */
const keepingFocus = (keeps: (target: Element) => boolean) =>
  ({
    onMouseDown: (event: MouseEvent) => {
      const target = event.target as Element;
      const isTyping = document.activeElement?.matches(INPUTS);
      if (isTyping && !target.matches(INPUTS) && keeps(target)) event.preventDefault();
    },
  }) as ViewProps;

export const pageTouches = keepingFocus((target) => target.closest(CONTROLS) !== null);

export const fieldTouches = keepingFocus(() => true);
