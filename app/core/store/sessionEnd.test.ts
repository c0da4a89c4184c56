import { SET_IS_TABLET } from './deviceInfoSlice';
import { SESSION_ENDED } from './sessionEnd';
import { createStore } from './store';
import { THEME_MODE_DARK } from './themeSlice';
import { INC_FILES_COUNT } from './uploadSlice';

test('the end of a session leaves what belongs to the device, and nothing of the user', () => {
  jest.useFakeTimers();
  const store = createStore();
  const fresh = store.getState();
  store.dispatch({ type: SET_IS_TABLET, payload: true });
  store.dispatch({ type: THEME_MODE_DARK });
  store.dispatch({ type: INC_FILES_COUNT });
  store.dispatch({ type: 'SET_PREVIOUS_USER', payload: '2001' });
  store.dispatch({ type: 'SET_APPOINTMENTS', payload: [{ patient_name: 'Asha' }] });
  const { DeviceInfoReducer, ThemeReducer, UploadFileReducer } = store.getState();
  expect(JSON.stringify(store.getState())).toMatch(/2001.*Asha/);

  store.dispatch({ type: SESSION_ENDED });
  expect(store.getState()).toEqual({
    ...fresh,
    DeviceInfoReducer,
    ThemeReducer,
    UploadFileReducer,
  });
});
