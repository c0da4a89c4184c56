import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Veil } from '@/components/Veil';
import { WebPage } from '@/platform/webPage';

interface Props {
  uri: string;
  label: string;
  viewport?: string;
  /** A spinner lies over the page until it has loaded. */
  showsLoading?: boolean;
}

/** A web page that fills the screen below its header, whose arrow works while the page hangs. */
export function PageView({ uri, label, viewport, showsLoading = true }: Props) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <View style={styles.fill}>
      <WebPage
        source={{ uri }}
        viewport={viewport}
        onLoadEnd={() => setIsLoaded(true)}
        accessibilityLabel={label}
        style={styles.fill}
      />
      {showsLoading && !isLoaded && <Veil />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
