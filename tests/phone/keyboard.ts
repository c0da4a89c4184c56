import { fireEvent, screen } from '@testing-library/react-native';

/**
 * Types at the end of a field as Android's keyboards do. With each letter they write the whole word anew, over the
 * letters of it that they have marked. A text that the application sets takes the mark away, which the keyboard
 * only notices by a caret that has moved.
 */
export function typeInto(label: string, typed: string): void {
  const field = () => screen.getByLabelText(label);
  let text: string = field().props.value ?? '';
  let word = '';
  let marked = 0;
  for (const sign of typed) {
    const isLetter = /\p{L}|['’]/u.test(sign);
    if (sign === ' ' || (word === '' && !isLetter)) {
      word = '';
      marked = 0;
      text += sign;
    } else {
      word += sign;
      text = text.slice(0, text.length - marked) + word;
      marked = word.length;
    }
    fireEvent.changeText(field(), text);
    const shown: string = field().props.value ?? '';
    if (shown !== text) marked = 0;
    if (shown.length !== text.length) word = '';
    text = shown;
  }
}
