import { type ScrollView, TextInput } from 'react-native';

const ROOM_BELOW = 24;

/** Brings the input that is being typed in above the lower edge of its scroll view. */
export function scrollToFocusedInput(scroll: ScrollView | null, scrolledBy: number): void {
  const input = TextInput.State.currentlyFocusedInput();
  const frame = scroll?.getNativeScrollRef?.();
  if (!scroll || !input || !frame) return;
  frame.measureInWindow((_x, top, _width, height) => {
    input.measureInWindow((_inputX, inputTop, _inputWidth, inputHeight) => {
      const hidden = inputTop + inputHeight + ROOM_BELOW - (top + height);
      if (hidden > 0) scroll.scrollTo({ y: scrolledBy + hidden });
    });
  });
}
