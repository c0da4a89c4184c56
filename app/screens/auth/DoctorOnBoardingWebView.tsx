import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { checkNetInfo } from '@/core/notices/offline';
import { palette } from '@/core/theme';
import { WebPage } from '@/platform/webPage';
import { env } from '@/services/settings';
import { isOnboardingLeft } from './onboardingForm';

/** Run in every page: a page that changes its address by script loads nothing that could be seen. */
const tellAddress = `setInterval(function () {
  window.ReactNativeWebView.postMessage(window.location.href);
}, 1000);`;

/** The onboarding application of a doctor, until its pages lead away from it. */
export function DoctorOnBoardingWebView({
  navigation,
  route,
}: ScreenProps<'DoctorOnBoardingWebViewScreen'>) {
  const [isLoaded, setIsLoaded] = useState(false);
  useEffect(() => {
    void checkNetInfo();
  }, []);

  function _onNavigationStateChange(address: string) {
    if (isOnboardingLeft(address, env.url) && navigation.isFocused()) navigation.goBack();
  }

  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader
        title="Doctor Onboarding Form"
        goBack={() => navigation.goBack()}
      />
      <View style={styles.page}>
        <WebPage
          source={{ uri: route.params.onBoardApplicationUrl ?? '' }}
          injectedScript={tellAddress}
          onMessage={_onNavigationStateChange}
          onLoadEnd={() => setIsLoaded(true)}
          accessibilityLabel="Doctor Onboarding Form"
          style={styles.page}
        />
        {!isLoaded && (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
          </View>
        )}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${palette.white}B3`,
  },
});
