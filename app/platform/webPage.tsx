import { WebView } from 'react-native-webview';
import type { WebPageProps } from './webPage.types';

export function WebPage(props: WebPageProps) {
  const { source, injectedScript, onMessage, onNavigate, onLoadEnd, style } = props;
  return (
    <WebView
      source={source}
      injectedJavaScript={injectedScript}
      // Without a listener the page has nobody to post to.
      onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
      onNavigationStateChange={({ url }) => onNavigate?.(url)}
      onLoadEnd={() => onLoadEnd?.()}
      javaScriptEnabled
      domStorageEnabled
      setSupportMultipleWindows={false}
      scalesPageToFit={false}
      bounces={false}
      automaticallyAdjustContentInsets={false}
      accessibilityLabel={props.accessibilityLabel}
      style={style}
    />
  );
}
