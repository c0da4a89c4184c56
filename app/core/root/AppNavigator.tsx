import { NavigationContainer, useNavigationContainerRef } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { routeNames } from '@/core/navigation/routeNames';
import { screen } from '@/core/navigation/screenLoader';
import { isTourBuild } from '@/core/navigation/tourBuild';
import { onUnclaimedBack } from '@/platform/backButton';
import { FailureBoundary } from './FailureBoundary';
import { ReachableScreen } from './ReachableScreen';
import { screens } from './screens';
import { offerTour } from './tour';
import { useLoaderOwner } from './useLoaderOwner';

const Stack = createNativeStackNavigator();

const gallery = screen(() => import('./gallery/Gallery'), 'Gallery');

/** The one stack of screens. No route draws a header of the navigator; screens draw their own. */
export function AppNavigator() {
  const navigator = useNavigationContainerRef();
  useEffect(() => {
    offerTour(navigator.current);
    return onUnclaimedBack(() => {
      if (!navigator.canGoBack()) return false;
      navigator.goBack();
      return true;
    });
  }, [navigator]);

  return (
    <NavigationContainer
      ref={navigator}
      onStateChange={useLoaderOwner(navigator)}
      documentTitle={{ formatter: () => 'Noverra' }}
      onUnhandledAction={() => {}}
    >
      <Stack.Navigator
        initialRouteName="SplashScreen"
        // iOS 26 would take a drag anywhere for the way back: that of a card, a slider, a week.
        screenOptions={{ headerShown: false, fullScreenGestureEnabled: false }}
        screenLayout={({ route, navigation, children }) => (
          <ReachableScreen navigation={navigation}>
            <FailureBoundary name={route.name} navigation={navigation}>
              {children}
            </FailureBoundary>
          </ReachableScreen>
        )}
      >
        {routeNames.map(([name, { initialParams, gestureEnabled } = {}]) => (
          <Stack.Screen
            key={name}
            name={name}
            getComponent={screens[name]}
            initialParams={initialParams}
            options={gestureEnabled === undefined ? undefined : { gestureEnabled }}
          />
        ))}
        {isTourBuild && <Stack.Screen name="Gallery" getComponent={gallery} />}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
