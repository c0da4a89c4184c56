import { render, screen } from '@testing-library/react-native';
import * as remoteLog from '@/services/remoteLog';
import { FailureBoundary } from './FailureBoundary';

function Broken(): never {
  throw new TypeError('No schedule');
}

it('tells the remote log once which screen has thrown what', async () => {
  const logged = jest.spyOn(remoteLog, 'cloudwatchError');
  jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <FailureBoundary name="ViewProfileScreen">
      <Broken />
    </FailureBoundary>,
  );
  await screen.findByText('Something went wrong', {}, { timeout: 20_000 });
  expect(logged.mock.calls).toMatchObject([
    [{ findkey: 'ViewProfileScreen' }, 'TypeError: No schedule'],
  ]);
});
