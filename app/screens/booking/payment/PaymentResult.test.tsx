import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import type { PaymentParams } from '../params';
import { PaymentResult } from './PaymentResult';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['No', 'onClose'],
  ['Yes, I Have Paid', 'onRetry'],
] as const)('after a checkout that was closed, "%s" calls %s', async (answer, wanted) => {
  const ways = { onClose: jest.fn(), onRetry: jest.fn(), onBack: jest.fn(), onHome: jest.fn() };
  const outcome = { is: 'interrupted', message: '', payment: { txn_id: '1' } } as const;
  render(
    <Provider store={AppStore}>
      <PaymentResult outcome={outcome} params={{} as PaymentParams} {...ways} />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: answer }));
  await waitFor(() => expect(ways[wanted]).toHaveBeenCalledTimes(1));
  expect(Object.values(ways).flatMap((way) => way.mock.calls)).toHaveLength(1);
});
