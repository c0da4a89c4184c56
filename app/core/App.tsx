import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider, SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { SnackbarHost } from '../components/SnackbarHost';
import { Toast } from '../components/Toast';
import { useFonts } from '../platform/fonts';
import { GestureRoot } from '../platform/gestureRoot';
import { AppNavigator } from './AppNavigator';
import { BusyIndicator } from './BusyIndicator';
import { FileUploadIndicator } from './FileUploadIndicator';

import { LoaderHandlerBouncing } from './LoaderHandlerBouncing';
import { ShowAppReviewPopUp } from './ShowAppReviewPopUp';
import { startApp } from './startApp';
import { AppStore } from './store';
import { palette } from './theme';
import { setToastRef } from './toast';

/** The root: the store, the navigator, and what lies above every screen. */
export function App() {
  const hasFonts = useFonts();
  useEffect(startApp, []);

  return (
    <Provider store={AppStore}>
      <GestureRoot style={styles.fill}>
        <SafeAreaProvider>
          <TopStrip />
          <StatusBar style="light" />
          <SafeAreaView edges={['left', 'right', 'bottom']} style={styles.content}>
            {hasFonts && <AppNavigator />}
            <BusyIndicator />
            <LoaderHandlerBouncing />
            <FileUploadIndicator />
            <ShowAppReviewPopUp />
            <SnackbarHost />
            <Toast ref={setToastRef} />
          </SafeAreaView>
        </SafeAreaProvider>
      </GestureRoot>
    </Provider>
  );
}

function TopStrip() {
  const { top } = useSafeAreaInsets();
  return <View style={{ height: top, backgroundColor: palette.primaryDark }} />;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flex: 1, justifyContent: 'center' },
});
