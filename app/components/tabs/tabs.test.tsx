/*
 * Tests the tabs and the folding text through what a user can press and read, with fake timers in
 * place of real waiting. The outer beforeEach runs before the nested one, so the header is already
 * rendered under fake timers. Two module-level mocks record the reported tabs and foldings and are
 * cleared before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { TabbedComponent } from './CardTabs';
import { ShowMoreText } from './ShowMoreText';
import type { TabSwitcherHandle } from './TabSwitcher';
import { TwoTabHeader, type TwoTabHeaderHandle } from './TwoTabHeader';

const changed = jest.fn();
const folded = jest.fn();
const tap = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
/**
 * Also checks that exactly one tab is selected, since getByRole throws on none or several.
 */
const chosen = () => screen.getByRole('tab', { selected: true }).props.accessibilityLabel;
/**
 * Timers that fire here set state, so they run inside act to have the redraw done before the next
 * expectation.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('the switcher reports each change once and hides its content meanwhile', () => {
  const ref = createRef<TabSwitcherHandle>();
  render(
    <TabbedComponent
      ref={ref}
      tab1Heading="Compose"
      tab2Heading="Sent"
      onTabChanged={changed}
      child={<Text>Content</Text>}
    />,
  );
  // The first tab is chosen from the start, so this tap must report nothing.
  tap('Compose');
  expect(changed).not.toHaveBeenCalled();
  // Both moves fall into one act, before a redraw, so the second can't rely on the drawn state to
  // know that the tab is already chosen.
  act(() => {
    ref.current?.moveToNext();
    ref.current?.moveToNext();
  });
  expect(changed.mock.calls).toEqual([[1]]);
  expect(chosen()).toBe('Sent');
  expect(screen.queryByText('Content')).toBeNull();
  wait(500);
  screen.getByText('Content');
});

describe('the two-tab header', () => {
  const ref = createRef<TwoTabHeaderHandle>();
  beforeEach(() => {
    render(
      <TwoTabHeader
        ref={ref}
        leftHeading="List"
        rightHeading="Queue"
        onTabChanged={changed}
        onDropdownPress={folded}
      />,
    );
  });

  test('tells a move when the line has arrived, and unfolds the section', () => {
    // The section starts unfolded, so the arrow is the button marked as expanded and the first
    // press folds it.
    fireEvent.press(screen.getByRole('button', { expanded: true }));
    expect(folded).toHaveBeenLastCalledWith(false);
    tap('Queue');
    expect(changed).not.toHaveBeenCalled();
    // Longer than the 500 ms of the slide, whose end is what reports the tab and unfolds the
    // section.
    wait(600);
    expect(changed.mock.calls).toEqual([[1]]);
    expect(folded).toHaveBeenLastCalledWith(true);
  });

  test('tells both moves when the second overtakes the first, and the last one counts', () => {
    tap('Queue');
    // The first slide is still under way after 100 of its 500 ms. The second one stops it, and
    // that end reports tab 1 before tab 0 arrives.
    wait(100);
    tap('List');
    wait(600);
    expect(changed.mock.calls).toEqual([[1], [0]]);
    expect(chosen()).toBe('List');
  });

  test('can move the line alone, and says nothing once it is gone', () => {
    act(() => ref.current?.moveToRight({ justRunAnimation: true }));
    wait(600);
    // This is a full move that would report, but the unmount comes before the slide has ended.
    act(() => ref.current?.moveToLeft());
    screen.unmount();
    wait(600);
    expect(changed).not.toHaveBeenCalled();
    expect(folded).not.toHaveBeenCalled();
  });
});

const note = 'Less pain since the last visit';

test.each([
  [40, 40, false],
  [40, 100, true],
])('a text cut to %d of %d points has a link: %s', (cut, full, hasLink) => {
  render(<ShowMoreText numberOfLines={2}>{note}</ShowMoreText>);
  // The visible text stands before its copy in the tree. Both are transparent while measuring, so
  // hidden elements have to be included.
  const [clamped, whole] = screen.getAllByText(note, { includeHiddenElements: true });
  // After this event the full height is still 0, so the copy stays mounted to receive the next
  // one.
  fireEvent(clamped, 'layout', { nativeEvent: { layout: { height: cut } } });
  fireEvent(whole, 'layout', { nativeEvent: { layout: { height: full } } });
  expect(screen.queryByText('Show More') !== null).toBe(hasLink);
  if (!hasLink) return;
  fireEvent.press(screen.getByText('Show More'));
  fireEvent.press(screen.getByText('Show Less'));
  screen.getByText('Show More');
});
