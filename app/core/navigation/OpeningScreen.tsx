import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { LARGEST_TEXT, palette, typography } from '@/core/theme';
import { PlainButton } from './PlainButton';

/** Stands for a screen whose code is on its way. */
export function OpeningScreen() {
  return (
    <Page>
      <ActivityIndicator size="large" color={palette.primary} />
    </Page>
  );
}

export function OpeningFailed({ retry }: { retry: () => void }) {
  // Absent where this stands for more than a screen.
  const navigation = useContext(NavigationContext);
  return (
    <Page>
      <Text maxFontSizeMultiplier={LARGEST_TEXT} style={styles.text}>
        Something is wrong with network
      </Text>
      <PlainButton title="Try Again" onPress={retry} />
      {navigation?.canGoBack() && (
        <PlainButton title="Go back" onPress={() => navigation.goBack()} />
      )}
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
});
