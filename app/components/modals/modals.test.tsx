import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Modal } from 'react-native';
import { Provider } from 'react-redux';
import { SnackbarHost } from '@/components/notices/SnackbarHost';
import { Text } from '@/components/Text';
import { showSnackBar } from '@/core/notices/snackbar';
import { createStore } from '@/core/store/store';
import { ConfirmationAlertModal } from './ConfirmationAlertModal';
import { DynamicCrossKeyboardModal } from './DynamicCrossKeyboardModal';
import { DynamicCrossModal } from './DynamicCrossModal';
import { ModalWithCrossButon } from './ModalWithCrossButon';
import { SlideUpAlert } from './SlideUpAlert';

const mockHandlers: (() => boolean)[] = [];
jest.mock('@/platform/backButton', () => ({
  ...jest.requireActual('@/platform/backButton'),
  onBackButton: (handler: () => boolean) => {
    mockHandlers.push(handler);
    return () => mockHandlers.splice(mockHandlers.indexOf(handler), 1);
  },
}));

const show = (element: ReactElement) =>
  render(<Provider store={createStore()}>{element}</Provider>);
const requestClose = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
const close = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  close.mockClear();
});
afterEach(() => jest.useRealTimers());

test.each([
  { hideNegative: false, isHandled: true, calls: 1 },
  { hideNegative: true, isHandled: false, calls: 0 },
])('the back key answers a dialog with its second button: $isHandled', (dialog) => {
  const { unmount } = show(
    <ConfirmationAlertModal
      title="Mark No Show"
      positiveBtnTitle="Confirm"
      negativeBtnTitle="Cancel"
      negativeAction={close}
      hideNegative={dialog.hideNegative}
    />,
  );
  expect(mockHandlers[0]()).toBe(dialog.isHandled);
  expect(close).toHaveBeenCalledTimes(dialog.calls);
  expect(screen.queryByRole('button', { name: 'Cancel' }) === null).toBe(dialog.hideNegative);
  unmount();
  expect(mockHandlers).toHaveLength(0);
});

test('the back key closes an information sheet', () => {
  show(<SlideUpAlert boldtext="All of them" close={close} />);
  requestClose();
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([DynamicCrossKeyboardModal, ModalWithCrossButon])('%p hands the back key on', (Shown) => {
  show(
    <Shown isModalwithCloseButton onClose={jest.fn()} onRequestClose={close}>
      <Text>Content</Text>
    </Shown>,
  );
  requestClose();
  expect(close).toHaveBeenCalledTimes(1);
});

test('only the cross closes the standard sheet, telling its owner that it is no longer shown', () => {
  show(
    <DynamicCrossModal onClose={close}>
      <Text>Content</Text>
    </DynamicCrossModal>,
  );
  requestClose();
  expect(close).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(close).toHaveBeenCalledWith(false);
});

test('a message is drawn once, above the newest modal', () => {
  const page = (isOpen: boolean) => (
    <Provider store={createStore()}>
      <SnackbarHost />
      <DynamicCrossModal isModalwithCloseButton={isOpen} onClose={close}>
        <Text>Content</Text>
      </DynamicCrossModal>
    </Provider>
  );
  const { rerender } = render(page(true));
  act(() => showSnackBar('Address copied'));
  const inModal = screen.UNSAFE_getByType(Modal).findAllByProps({ children: 'Address copied' });
  expect(inModal.length).toBeGreaterThan(0);
  expect(screen.getAllByText('Address copied')).toHaveLength(1);
  rerender(page(false));
  expect(screen.getAllByText('Address copied')).toHaveLength(1);
});
