import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { AppStore } from '@/core/store/store';
import { testPractice } from '../../../tests/testPractice';
import { MainWebinarDetails } from './MainWebinarDetails';
import { WebinarLobby } from './WebinarLobby';

/** What a doctor finds whom a link has led to a webinar. */

const { practice, signedInAs } = testPractice();
const MEETING = 'POST doctor/get-webinar-meeting-details';
const Stack = createNativeStackNavigator();
const patiently = { timeout: 10_000 };

const webinar = (title: string) =>
  practice.records.webinars.find((each) => each.title.startsWith(title))!;

async function open(component: ComponentType<any>, webinar_id: string) {
  await signedInAs('doctor');
  render(
    <Provider store={AppStore}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen
            name="MainWebinarDetails"
            {...{ component, initialParams: { webinar_id } }}
          />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
}

test.each([
  ['about to begin', 'Monsoon fevers', 1],
  ['over', 'Reading the ECG', 0],
])('the way into a webinar that is %s', async (_, title, doors) => {
  await open(MainWebinarDetails, webinar(title).id);
  await screen.findByText('Description', {}, patiently);
  expect(screen.queryAllByRole('button', { name: 'Join Now' })).toHaveLength(doors);
});

test.each([
  ['Please register first', undefined],
  ['Some of the webinar could not be loaded', { webinar_id: ['Not registered'] }],
])('the lobby says why a doctor gets no meeting: %s', async (text, message) => {
  const next = webinar('Monsoon fevers');
  next.registered_doctor_ids = [];
  if (message) practice.faults.add({ operation: MEETING, reply: { statusCode: 400, message } });
  await open(WebinarLobby, next.id);
  await screen.findByText(text, {}, patiently);
});
