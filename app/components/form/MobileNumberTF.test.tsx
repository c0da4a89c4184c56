import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { MobileNumberTF } from './MobileNumberTF';

const changed = jest.fn();

function Owner({ start }: { start: string }) {
  const [value, setValue] = useState(start);
  return (
    <MobileNumberTF
      value={value}
      valueChanged={(text) => {
        changed(text);
        setValue(text);
      }}
    />
  );
}
const input = () => screen.getByLabelText('Mobile Number');

test('shows the prefix and reports the national number', () => {
  render(<Owner start="" />);
  expect(input().props.value).toBe('+91 ');
  fireEvent.changeText(input(), '+91 +91 98450 23817');
  fireEvent.changeText(input(), '+91 98450623817');
  expect(changed.mock.calls).toEqual([['9845023817']]);
  expect(input().props.value).toBe('+91 9845023817');
});

test('deleting into the prefix empties the field until it is used again', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  render(<Owner start="" />);
  fireEvent.changeText(input(), '+91');
  expect(changed).toHaveBeenLastCalledWith('');
  expect(dismiss).toHaveBeenCalled();
  expect(input().props.value).toBe('');
  act(() => fireEvent(input(), 'focus'));
  expect(input().props.value).toBe('+91 ');
});

test('reports a focus only when it has one', () => {
  const isFocused = jest.fn();
  render(
    <MobileNumberTF value="98450" valueChanged={changed} autofocus={false} isFocused={isFocused} />,
  );
  expect(isFocused).not.toHaveBeenCalled();
  fireEvent(input(), 'focus');
  fireEvent(input(), 'blur');
  expect(isFocused.mock.calls).toEqual([[true], [false]]);
});
