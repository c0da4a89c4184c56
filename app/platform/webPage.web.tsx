import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import type { WebPageProps } from './webPage.types';

/** What a page finds on a phone: its way to send a text to the application. */
const bridge =
  'window.ReactNativeWebView={postMessage:(text)=>parent.postMessage(String(text),"*")};';

function withScript(html: string, script = ''): string {
  const run = script.replace(/<\/script/gi, '<\\/script');
  // Before the document type it would switch the page to the layout rules of old browsers.
  const page = html.replace(
    /^\s*(<!doctype[^>]*>)?/i,
    (start) => `${start}<script>${bridge}</script>`,
  );
  return `${page}<script>addEventListener('load',()=>{${run}\n})</script>`;
}

/** A page of others works as usual, but can't take the place of the application. */
const FOREIGN_PAGE = 'allow-scripts allow-same-origin allow-forms allow-downloads';

const isOwnPage = (uri: string) => new URL(uri, location.href).origin === location.origin;

export function WebPage(props: WebPageProps) {
  const { source, injectedScript, onMessage, onNavigate, onLoadEnd, style } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useEffectEvent((event: MessageEvent) => {
    if (event.source === frame.current?.contentWindow) onMessage?.(String(event.data));
  });

  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  /** Only pages of the application's own address can be read and scripted; others are left alone. */
  function handleLoad() {
    const page = frame.current;
    if ('uri' in source && page?.contentDocument) {
      const script = page.contentDocument.createElement('script');
      script.text = `${bridge}${injectedScript ?? ''}`;
      page.contentDocument.head.append(script);
      onNavigate?.(page.contentDocument.location.href);
    }
    onLoadEnd?.();
  }

  const content =
    'html' in source
      ? { srcDoc: withScript(source.html, injectedScript), sandbox: 'allow-scripts' }
      : { src: source.uri, sandbox: isOwnPage(source.uri) ? undefined : FOREIGN_PAGE };

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title={props.accessibilityLabel ?? 'Page'}
        {...content}
        onLoad={handleLoad}
        style={{ width: '100%', height: '100%', border: 0 }}
      />
    </View>
  );
}
