import { type HostInstance, type ScrollView, TextInput } from 'react-native';

const ROOM_BELOW = 24;

/** A page below has not got the input that is in use on another screen, or in a window opened from the page. */
function holds(list: HostInstance, input: HostInstance): boolean {
  let at: Pick<HostInstance, 'parentElement' | 'tagName'> | null = input;
  while (at && at !== list && !/Modal|Overlay/.test(at.tagName)) at = at.parentElement;
  return at === list;
}

/** Brings the input that is being typed in above the lower edge of its scroll view. */
export function scrollToFocusedInput(scroll: ScrollView | null, scrolledBy: number): void {
  // A browser has no such question: it shows the input by itself.
  const input = TextInput.State.currentlyFocusedInput?.();
  const frame = scroll?.getNativeScrollRef?.();
  if (!scroll || !input || !frame || !holds(frame, input)) return;
  frame.measure((_x, _y, _width, height, _left, top) => {
    input.measure((_inputX, _inputY, _inputWidth, inputHeight, _inputLeft, inputTop) => {
      const hidden = inputTop + inputHeight + ROOM_BELOW - (top + height);
      if (hidden > 0) scroll.scrollTo({ y: scrolledBy + hidden });
    });
  });
}
