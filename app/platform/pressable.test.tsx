import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { notedTouches } from './doublePress';
import { Pressable, useSinglePress, WithinReach } from './pressable';

const pressed = jest.fn();
let now = 0;

const Link = () => <Text onPress={useSinglePress(() => pressed('Link'))}>Link</Text>;

function touch(name: string, [after, pageX]: [number, number]) {
  now += after;
  const nativeEvent = { timestamp: now, pageX, pageY: 300 };
  const isTaken = fireEvent(screen.getByTestId('root'), 'startShouldSetResponderCapture', {
    nativeEvent,
  });
  expect(isTaken).toBe(false);
  fireEvent.press(screen.getByText(name));
}

// Each touch: what has come under the finger, how long after the one before, and where.
it.each<[string, [string, [number, number]][], string[]]>([
  [
    'a double press',
    [
      ['Next', [900, 50]],
      ['Delete', [180, 54]],
    ],
    ['Next'],
  ],
  [
    'a hammering finger',
    [
      ['Next', [900, 50]],
      ['Next', [200, 50]],
      ['Delete', [300, 50]],
    ],
    ['Next'],
  ],
  [
    'two presses',
    [
      ['Next', [900, 50]],
      ['Delete', [450, 50]],
    ],
    ['Next', 'Delete'],
  ],
  [
    'two fingers',
    [
      ['Next', [900, 50]],
      ['Delete', [90, 150]],
    ],
    ['Next', 'Delete'],
  ],
  [
    'a stepper',
    [
      ['More', [900, 50]],
      ['More', [120, 50]],
      ['More', [120, 50]],
    ],
    ['More', 'More', 'More'],
  ],
  [
    'a line of text',
    [
      ['Next', [900, 50]],
      ['Link', [120, 50]],
    ],
    ['Next'],
  ],
])('%s', (_name, touches, heard) => {
  pressed.mockClear();
  render(
    <View testID="root" {...notedTouches}>
      {['Next', 'Delete', 'More'].map((name) => (
        <Pressable key={name} repeats={name === 'More'} onPress={() => pressed(name)}>
          <Text>{name}</Text>
        </Pressable>
      ))}
      <Link />
    </View>,
  );
  for (const [name, where] of touches) touch(name, where);
  expect(pressed.mock.calls.flat()).toEqual(heard);
});

it('hears a late touch, a key and a screen reader only where a finger could press', () => {
  pressed.mockClear();
  let isCovered = false;
  const open = (name: string) => () => {
    pressed(name);
    isCovered = true;
  };
  render(
    <View testID="root" {...notedTouches}>
      <WithinReach value={() => !isCovered}>
        <Pressable onPress={open('Article')}>
          <Text>Article</Text>
        </Pressable>
        <Pressable repeats onPress={open('More')}>
          <Text>More</Text>
        </Pressable>
        <Link />
      </WithinReach>
    </View>,
  );
  for (const name of ['Article', 'Article', 'More', 'Link']) touch(name, [900, 50]);
  expect(pressed.mock.calls.flat()).toEqual(['Article']);
  isCovered = false;
  touch('Link', [900, 50]);
  expect(pressed).toHaveBeenLastCalledWith('Link');
});
