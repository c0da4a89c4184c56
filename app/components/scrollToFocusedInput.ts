import { type ScrollView, TextInput } from 'react-native';

const ROOM_BELOW = 24;

/** Brings the input that is being typed in above the lower edge of its scroll view. */
export function scrollToFocusedInput(scroll: ScrollView | null, scrolledBy: number): void {
  // A browser has no such question: it shows the input by itself.
  const input = TextInput.State.currentlyFocusedInput?.();
  const frame = scroll?.getNativeScrollRef?.();
  if (!scroll || !input || !frame) return;
  frame.measure((_x, _y, _width, height, _left, top) => {
    input.measure((_inputX, _inputY, _inputWidth, inputHeight, _inputLeft, inputTop) => {
      const hidden = inputTop + inputHeight + ROOM_BELOW - (top + height);
      if (hidden > 0) scroll.scrollTo({ y: scrolledBy + hidden });
    });
  });
}
