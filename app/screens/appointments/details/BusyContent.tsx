import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** A large spinner in the place of the content, which stays as it was typed and scrolled. */
export function BusyContent({ isBusy, children }: { isBusy: boolean; children?: ReactNode }) {
  return (
    <View>
      <View
        aria-hidden={isBusy}
        pointerEvents={isBusy ? 'none' : 'auto'}
        style={isBusy && styles.hidden}
      >
        {children}
      </View>
      {isBusy && (
        <ActivityIndicator
          size="large"
          color={palette.primary}
          accessibilityLabel="Loading"
          style={styles.spinner}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { minHeight: 200, opacity: 0 },
  spinner: { position: 'absolute', top: 80, alignSelf: 'center' },
});
