import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedView } from '@/components/lists/FailedView';
import { Veil } from '@/components/Veil';
import { PdfView } from '@/platform/pdfView';
import { WebPage } from '@/platform/webPage';
import { isPdf } from '../pageRules';

interface Props {
  uri: string;
  label: string;
  viewport?: string;
  /** A spinner lies over the page until it has loaded. */
  showsLoading?: boolean;
  /** The page is there, or an error in its place. Of that Android tells only after saying that the page is there. */
  onEnd?: (hasLoaded: boolean) => void;
}

/** A web page or a PDF fills the screen below its header, whose arrow works while that hangs. */
export function PageView({ uri, label, viewport, showsLoading = true, onEnd }: Props) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const show = (hasLoaded: boolean) => {
    setState('shown');
    onEnd?.(hasLoaded);
  };
  if (state === 'failed') {
    return (
      <FailedView
        title="This file could not be opened"
        text="There is no connection, or the link has expired"
        onRetry={() => setState('loading')}
      />
    );
  }
  return (
    <View style={styles.fill}>
      {isPdf(uri) ? (
        <PdfView
          source={uri}
          onLoad={() => show(true)}
          onError={() => setState('failed')}
          style={styles.fill}
        />
      ) : (
        <WebPage
          source={{ uri }}
          viewport={viewport}
          onLoadEnd={show}
          accessibilityLabel={label}
          style={styles.fill}
        />
      )}
      {showsLoading && state === 'loading' && <Veil />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
