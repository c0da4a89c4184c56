import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import type { Conversion } from '@/platform/htmlToPdf.types';
import { WebPage } from '@/platform/webPage';
import { DeviceRoad } from '@/screens/prescription-output/preview/DeviceRoad';
import type { Preview } from '@/screens/prescription-output/preview/requests';

/** Once its process has ended, a view stays white, whatever it is told. */
jest.mock('react-native-webview', () => {
  const { useState } = require('react');
  const { Text } = require('react-native');
  return {
    WebView({ source, ...props }: { source: { html: string } }) {
      const [isWhite, setIsWhite] = useState(false);
      const end = () => setIsWhite(true);
      return (
        <Text {...props} testID="view" onPress={end}>
          {isWhite ? '' : source.html}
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
