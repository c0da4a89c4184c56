import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { notedTouches } from './doublePress';
import { Pressable, single } from './pressable';

const pressed = jest.fn();
let now = 0;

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
      <Text onPress={single(() => pressed('Link'))}>Link</Text>
    </View>,
  );
  for (const [name, where] of touches) touch(name, where);
  expect(pressed.mock.calls.flat()).toEqual(heard);
});
