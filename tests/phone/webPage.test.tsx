import { addEventListener } from '@react-native-community/netinfo';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import type { Conversion } from '@/platform/htmlToPdf.types';
import { WebPage } from '@/platform/webPage';
import { DeviceRoad } from '@/screens/prescription-output/preview/DeviceRoad';
import type { Preview } from '@/screens/prescription-output/preview/requests';
import { InnerWebview } from '@/screens/support/InnerWebview';
import { env } from '@/services/settings';

/** Once its process has ended, a view stays white, whatever it is told. */
jest.mock('react-native-webview', () => {
  const { useState } = require('react');
  const { Text } = require('react-native');
  return {
    WebView({ source, ...props }: { source: { html?: string; uri?: string } }) {
      const [isWhite, setIsWhite] = useState(false);
      const end = () => setIsWhite(true);
      return (
        <Text {...props} testID="view" onPress={end}>
          {isWhite ? '' : (source.html ?? source.uri)}
        </Text>
      );
    },
  };
});

test('a page comes back after the system has ended its process', () => {
  render(<WebPage source={{ html: 'Prescription' }} />);
  fireEvent.press(screen.getByTestId('view'));
  expect(screen.queryByText('Prescription')).toBeNull();
  const ended = Platform.OS === 'ios' ? 'contentProcessDidTerminate' : 'renderProcessGone';
  fireEvent(screen.getByTestId('view'), ended);
  screen.getByText('Prescription');
});

test('a prescription becomes a PDF without waiting for web fonts', async () => {
  const page = '<html><head><link rel="stylesheet" href="https://fonts"></head>दवा</html>';
  const convert = jest.fn(async (_: Conversion) => ({ filePath: '/cache/erx.pdf' }));
  render(
    <Provider store={AppStore}>
      <DeviceRoad
        page={page}
        mainContent={page}
        preview={{ record: {} } as Preview}
        langCode="hi"
        converter={{ convert }}
        onShare={() => {}}
        onLeave={() => {}}
      />
    </Provider>,
  );
  const view = screen.getByTestId('view', { includeHiddenElements: true });
  fireEvent(view, 'message', { nativeEvent: { data: view.props.children } });
  await waitFor(() => expect(convert).toHaveBeenCalled());
  const [{ html }] = convert.mock.calls[0];
  expect(html).toContain('दवा');
  expect(html).not.toContain('<link rel="stylesheet"');
});

const error = { nativeEvent: { code: -2 } };

// Android says that a page has ended before it says that it has failed.
test.each([
  ['a patient’s page that has loaded', 'Invoice', [{ nativeEvent: {} }], true],
  ['one that has failed', 'Invoice', [{ nativeEvent: {} }, error], false],
  ['any other page', 'Investors', [{ nativeEvent: {} }], false],
])('without a network: %s', (_name, incomingTitle, ends, isKept) => {
  const params = { incomingTitle, incomingURL: `${env.apiPath}page` };
  const props = { route: { params }, navigation: { goBack() {} } };
  render(
    <Provider store={AppStore}>
      <InnerWebview {...(props as unknown as Parameters<typeof InnerWebview>[0])} />
    </Provider>,
  );
  for (const end of ends) fireEvent(screen.getByTestId('view'), 'loadEnd', end);
  const [report] = jest.mocked(addEventListener).mock.lastCall!;
  act(() => report({ isConnected: false } as Parameters<typeof report>[0]));
  expect(screen.queryByText(params.incomingURL) !== null).toBe(isKept);
});
