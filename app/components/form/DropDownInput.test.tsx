import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DropDownInput, type DropDownInputHandle } from './DropDownInput';

const choose = jest.fn();
const status = jest.fn();
const items = () => screen.queryAllByRole('menuitem').map((item) => item.props.accessibilityLabel);

beforeEach(() => jest.clearAllMocks());

test.each([
  [['Female', 'Male'], 0, ['Male'], 'Male', [1, undefined]],
  [['Female', 'Male'], undefined, ['Female', 'Male'], 'Female', [0, undefined]],
  [
    [{ label: 'By phone', name: 'phone' }, { title: 'Other' }],
    1,
    ['By phone'],
    'By phone',
    [0, 'phone'],
  ],
])('of %j with %s chosen it offers %j', (data, selectedIndex, offered, label, handedBack) => {
  render(
    <DropDownInput
      data={data}
      value="Choose"
      selectedIndex={selectedIndex}
      onPress={choose}
      getDropDownStatus={status}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Choose' }));
  expect(items()).toEqual(offered);
  fireEvent.press(screen.getByRole('menuitem', { name: label }));
  expect(choose).toHaveBeenCalledWith(...handedBack);
  expect(status.mock.calls).toEqual([[true], [false]]);
  expect(items()).toEqual([]);
});

test('a locked field opens for its owner only, and a locked item is not chosen', () => {
  const ref = createRef<DropDownInputHandle>();
  const data = [{ name: 'Cash', isDisabled: true }];
  render(<DropDownInput ref={ref} data={data} value="Cash" disableDropdown onPress={choose} />);
  fireEvent.press(screen.getByRole('button', { name: 'Cash' }));
  expect(items()).toEqual([]);
  act(() => ref.current?.openDropDown());
  fireEvent.press(screen.getByRole('menuitem', { name: 'Cash' }));
  expect(choose).not.toHaveBeenCalled();
  act(() => ref.current?.closeDropDown());
  expect(items()).toEqual([]);
});
