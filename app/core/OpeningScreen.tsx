import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { palette, typography } from './theme';

/** Stands for a screen whose code is on its way. */
export function OpeningScreen() {
  return (
    <Page>
      <ActivityIndicator size="large" color={palette.primary} />
    </Page>
  );
}

export function OpeningFailed({ retry }: { retry: () => void }) {
  return (
    <Page>
      <Text style={styles.text}>Something is wrong with network</Text>
      <Pressable accessibilityRole="button" style={styles.button} onPress={retry}>
        <Text style={styles.label}>Try Again</Text>
      </Pressable>
    </Page>
  );
}

function Page({ children }: { children: ReactNode }) {
  return <View style={styles.page}>{children}</View>;
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.appBackground,
  },
  text: { fontFamily: typography.secondary, fontSize: 15, lineHeight: 20, color: palette.black },
  button: {
    marginTop: 16,
    height: 44,
    paddingHorizontal: 24,
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: 1.5,
    borderColor: palette.primary,
    backgroundColor: palette.white,
  },
  label: { fontFamily: typography.secondary, fontSize: 15, color: palette.navyTwo },
});
