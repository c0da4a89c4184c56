import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { PersonArt } from '@/assets/art/PersonArt';
import { palette, typography } from '@/core/theme';
import { AvatarImage } from './AvatarImage';
import { Button } from './Button';
import { RadioGroup } from './form/RadioGroup';
import { readableOn } from './notices/readableOn';
import { Text, type TextVariant, textStyle } from './Text';
import { TextInput } from './TextInput';

const hidden = { includeHiddenElements: true };

test('a stored text that is longer than may be typed is shown whole', () => {
  const input = (value: string) => (
    <TextInput accessibilityLabel="Dose" maxLength={5} value={value} />
  );
  const { rerender } = render(input('1-0-1 after food'));
  expect(screen.getByLabelText('Dose').props.maxLength).toBe(16);
  rerender(input('1'));
  expect(screen.getByLabelText('Dose').props.maxLength).toBe(5);
});

test('a text falls back to its children and to the usual variant; the caller has the last word', () => {
  render(
    <>
      <Text text="">A</Text>
      <Text text="B">C</Text>
    </>,
  );
  expect(screen.getByText('A')).toBeTruthy();
  expect(screen.getByText('B')).toBeTruthy();
  expect(textStyle('italic')).toMatchObject({ fontFamily: typography.tertiary, fontSize: 14 });
  expect(textStyle('unknown' as TextVariant)).toEqual(textStyle());
  expect(textStyle('header', [{ fontSize: 20 }, false, [{ color: 'red' }]])).toEqual({
    fontFamily: typography.secondary,
    fontSize: 20,
    lineHeight: 26,
    color: 'red',
  });
});

test('a working button still takes presses; a disabled one is grey and takes none', () => {
  const press = jest.fn();
  const { rerender } = render(<Button title="Save" loading onPress={press} />);
  fireEvent.press(screen.getByRole('button'));
  expect(press).toHaveBeenCalledTimes(1);
  rerender(<Button title="Save" disabled style={{ backgroundColor: 'red' }} onPress={press} />);
  fireEvent.press(screen.getByRole('button'));
  expect(press).toHaveBeenCalledTimes(1);
  expect(StyleSheet.flatten(screen.getByRole('button').props.style).backgroundColor).toBe(
    palette.silverTwo,
  );
});

test('a radio group reports other choices only, and none while it is fixed', () => {
  const choose = jest.fn();
  const group = (isFixed: boolean) => (
    <RadioGroup
      options={[{ name: 'Male' }, { name: 'Female' }]}
      selectedIndex={1}
      setSelectedIndex={choose}
      isDisableFromProcedure={isFixed}
    />
  );
  const pressBoth = () => {
    for (const option of screen.getAllByRole('radio')) fireEvent.press(option);
  };
  const { rerender } = render(group(true));
  pressBoth();
  expect(choose).not.toHaveBeenCalled();
  rerender(group(false));
  pressBoth();
  expect(choose.mock.calls).toEqual([[0]]);
});

const url = 'https://files.example/a.png';

test.each([
  { props: { initials: 'sk' }, letters: 'SK' },
  { props: { initials: 'undefined' }, letters: '' },
  { props: { initials: 'sk', imageURL: url }, picture: { uri: url } },
  { props: { imageURL: url }, isPerson: true },
  { props: {}, isPerson: true },
  { props: { initials: false as const }, letters: '' },
  { props: { initials: 'sk', imageURL: url, source: { uri: 'b' } }, picture: { uri: 'b' } },
])('an avatar of $props', ({ props, letters, picture, isPerson }) => {
  render(<AvatarImage {...props} />);
  expect(screen.UNSAFE_queryAllByType(PersonArt)).toHaveLength(isPerson ? 1 : 0);
  const images = screen.UNSAFE_queryAllByType(Image);
  expect(images.map((image) => image.props.source)).toEqual(picture ? [picture] : []);
  if (letters !== undefined) expect(screen.getByText(letters, hidden)).toBeTruthy();
});

test('an avatar whose picture failed keeps its initials, whatever address comes next', () => {
  const { rerender } = render(<AvatarImage initials="sk" imageURL={url} />);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  rerender(<AvatarImage initials="sk" imageURL={`${url}?2`} />);
  expect(screen.getByText('SK', hidden)).toBeTruthy();
});

test.each([
  [palette.darkGrey, palette.white],
  [palette.red2, palette.white],
  [palette.successColor, palette.black],
  [palette.lightRed, palette.black],
  ['green', palette.white],
])('the text on %s is %s', (background, text) => {
  expect(readableOn(background)).toBe(text);
});
