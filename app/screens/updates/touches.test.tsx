import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { pause, testPractice } from '../../../tests/testPractice';
import { MedUpdatesListing } from './MedUpdatesListing';
import { NVRMedUpdates } from './NVRMedUpdates';

/** What only a phone can do: pull a page down, and take a touch away from the deck. */

const { practice, signedInAs } = testPractice();
const Stack = createNativeStackNavigator();
const patiently = { timeout: 10_000 };

async function open(component: ComponentType<any>, initialParams?: object) {
  await signedInAs('doctor');
  render(
    <Provider store={AppStore}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="DoctorMedshots" {...{ component, initialParams }} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await screen.findAllByText(/^Exercise before/, {}, patiently);
}

test.each([
  ['the home', NVRMedUpdates, 'med_display'],
  ['a listing', MedUpdatesListing, 'listing_page'],
])(
  'pulling %s down keeps its articles on a failure, and else renews them',
  async (_, page, path) => {
    await open(page, { med_type: 'med_for_you', title: 'Med For You' });
    const control = () => screen.UNSAFE_getByType(RefreshControl).props;
    const pull = async () => {
      act(() => void control().onRefresh());
      expect(control().refreshing).toBe(true);
      await waitFor(() => expect(control().refreshing).toBe(false), patiently);
    };
    for (const update of practice.records.medicalUpdates.all())
      update.title = `New: ${update.title}`;

    practice.faults.add({ operation: `POST api/v1/journals/${path}`, http: 503, times: 1 });
    await pull();
    expect(screen.getByText(/^Exercise before/)).toBeTruthy();
    await pull();
    expect(screen.getByText(/^New: Exercise before/)).toBeTruthy();
  },
);

test('the page stands still under a drag, and a scroll that begins on a button is no press', async () => {
  await open(NVRMedUpdates);
  const card = () => screen.getByTestId('top card').props;
  const scrolls = () => screen.UNSAFE_getByType(ScrollView).props.scrollEnabled;
  const touch = { nativeEvent: {}, touchHistory: { touchBank: [], numberActiveTouches: 0 } };
  act(() => void card().onResponderGrant(touch));
  expect(scrolls()).toBe(false);
  act(() => card().onResponderRelease(touch));
  expect(scrolls()).toBe(true);

  fireEvent(screen.getByRole('button', { name: 'Swipe left' }), 'pressIn');
  act(() => card().onTouchCancel());
  await act(() => pause(1000));
  expect(screen.getByText(/^Home readings/)).toBeTruthy();
});
