import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { endFirstLanding } from '@/core/navigation/firstLandingState';
import { routeNames } from '@/core/navigation/routeNames';
import { screen } from '@/core/navigation/screenLoader';
import { isTourBuild } from '@/core/navigation/tourBuild';
import { NotBuiltScreen } from './NotBuiltScreen';
import { screens } from './screens';
import { offerTour } from './tour';

const Stack = createNativeStackNavigator();

const notBuilt = () => NotBuiltScreen;
const gallery = screen(() => import('./gallery/Gallery'), 'Gallery');

/** The one stack of screens. No route draws a header of the navigator; screens draw their own. */
export function AppNavigator() {
  return (
    <NavigationContainer
      ref={offerTour}
      documentTitle={{ formatter: () => 'Noverra' }}
      onUnhandledAction={() => {}}
      // A link may lead past the landing that is drawn before the start.
      onStateChange={() => void endFirstLanding()}
    >
      <Stack.Navigator initialRouteName="SplashScreen" screenOptions={{ headerShown: false }}>
        {routeNames.map(([name, { initialParams, gestureEnabled } = {}]) => (
          <Stack.Screen
            key={name}
            name={name}
            getComponent={screens[name] ?? notBuilt}
            initialParams={initialParams}
            options={gestureEnabled === undefined ? undefined : { gestureEnabled }}
          />
        ))}
        {isTourBuild && <Stack.Screen name="Gallery" getComponent={gallery} />}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
