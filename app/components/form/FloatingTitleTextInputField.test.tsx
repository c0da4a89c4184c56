import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, type RefAttributes } from 'react';
import { StyleSheet } from 'react-native';
import {
  FloatingTitleTextInputField,
  type FloatingTitleTextInputFieldProps,
} from './FloatingTitleTextInputField';

type Props = Partial<FloatingTitleTextInputFieldProps> & RefAttributes<FloatingTitleTextInputField>;

const update = jest.fn();
const field = (props: Props) => (
  <FloatingTitleTextInputField
    attrName="email"
    title="Email"
    value=""
    updateMasterState={update}
    {...props}
  />
);
const isRaised = () => {
  const title = screen.getByText('Email', { includeHiddenElements: true });
  return StyleSheet.flatten(title.props.style).fontSize === 11.5;
};
const input = () => screen.getByLabelText('Email');

beforeEach(() => update.mockClear());

test('the title rises with the focus and comes down when the field is left empty', () => {
  render(field({}));
  expect(isRaised()).toBe(false);
  fireEvent(input(), 'focus');
  expect(isRaised()).toBe(true);
  fireEvent(input(), 'blur');
  expect(isRaised()).toBe(false);
});

test('the title never lies over a text', () => {
  const ref = createRef<FloatingTitleTextInputField>();
  render(field({ ref, value: 'a@b.in' }));
  expect(isRaised()).toBe(true);
  act(() => ref.current?.blur());
  expect(isRaised()).toBe(true);
  screen.rerender(field({ ref, value: '' }));
  expect(isRaised()).toBe(false);
});

test.each([
  ['abc', false],
  ['ab', true],
])('when its owner empties "%s" the title stays up: %s', (value, staysUp) => {
  render(field({ value, noAutoFocus: true }));
  screen.rerender(field({ value: '', noAutoFocus: true }));
  expect(isRaised()).toBe(staysUp);
});

test('emptying the text by hand leaves the title up until the field is left', () => {
  render(field({ value: 'abcd' }));
  fireEvent(input(), 'focus');
  screen.rerender(field({ value: '' }));
  expect(isRaised()).toBe(true);
});

test('only an editable field reports what is typed', () => {
  render(field({}));
  fireEvent.changeText(input(), 'a');
  expect(update).toHaveBeenCalledWith('email', 'a');
  update.mockClear();
  screen.rerender(field({ isEditable: false }));
  fireEvent.changeText(input(), 'ab');
  expect(update).not.toHaveBeenCalled();
});

test('the hospital id takes the focus by itself once it holds a text', () => {
  jest.useFakeTimers();
  const uhid = { editUhidField: 'editUhidField', value: 'SNJ1' };
  const ref = createRef<FloatingTitleTextInputField>();
  render(field({ ...uhid, ref }));
  const focus = jest.spyOn(ref.current as FloatingTitleTextInputField, 'focus');
  screen.rerender(field({ ...uhid, ref, error: 'Taken' }));
  screen.rerender(field({ ...uhid, ref }));
  act(() => jest.advanceTimersByTime(2000));
  expect(focus).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
