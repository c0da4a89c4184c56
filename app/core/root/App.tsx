import { useEffect } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  initialWindowMetrics,
  SafeAreaProvider,
  SafeAreaView,
  useSafeAreaInsets,
} from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { SnackbarHost } from '@/components/notices/SnackbarHost';
import { Toast } from '@/components/notices/Toast';
import { screenHeight, screenWidth } from '@/core/device';
import { setToastRef } from '@/core/notices/toast';
import { AppStore } from '@/core/store/store';
import { TextScale } from '@/core/textScale';
import { palette } from '@/core/theme';
import { notedTouches } from '@/platform/doublePress';
import { useFonts } from '@/platform/fonts';
import { GestureRoot } from '@/platform/gestureRoot';
import { moveWithArrows } from '@/platform/keyboardFocus';
import { dragWithMouse } from '@/platform/mouseDrag';
import { pressWithSpace } from '@/platform/spaceKey';
import { AppNavigator } from './AppNavigator';
import { FailureBoundary } from './FailureBoundary';
import { FollowWindow } from './FollowWindow';
import { BusyIndicator } from './overlays/BusyIndicator';
import { FileUploadIndicator } from './overlays/FileUploadIndicator';
import { LoaderHandlerBouncing } from './overlays/LoaderHandlerBouncing';
import { ShowAppReviewPopUp } from './overlays/ShowAppReviewPopUp';
import { startApp } from './startApp';

/** What a first guess needs to draw at once; the true sizes follow. */
const firstMetrics = {
  frame: { x: 0, y: 0, width: screenWidth, height: screenHeight },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The root. On a phone the native splash screen stands until the fonts are there. */
export function App() {
  const { fontScale } = useWindowDimensions();
  return useFonts() ? <TextScale value={fontScale}>{application}</TextScale> : null;
}

/** The store, the navigator, and what lies above every screen. */
function Application() {
  useEffect(startApp, []);
  useEffect(pressWithSpace, []);
  useEffect(moveWithArrows, []);
  useEffect(dragWithMouse, []);

  return (
    <Provider store={AppStore}>
      <GestureRoot {...notedTouches} style={styles.fill}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics ?? firstMetrics}>
          <FollowWindow />
          <TopStrip />
          <StatusBar barStyle="light-content" />
          <SafeAreaView edges={['left', 'right', 'bottom']} style={styles.content}>
            {/* Measured anew: what lies in here has been kept clear of the edges already. */}
            <SafeAreaProvider initialMetrics={firstMetrics}>
              <FailureBoundary name="App">
                <AppNavigator />
                <BusyIndicator />
                <LoaderHandlerBouncing />
                <FileUploadIndicator />
                <ShowAppReviewPopUp />
                <SnackbarHost />
                <Toast ref={setToastRef} />
              </FailureBoundary>
            </SafeAreaProvider>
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

/** Always the same, so that a change of the window draws only what follows it. */
const application = <Application />;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flex: 1, justifyContent: 'center' },
});
