import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';
import type { SecureStore } from './secureStore.types';

const ENTRY = 'sessionToken';

/** Readable when a notice starts the application on a locked phone; never part of a backup. */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const getToken: SecureStore['getToken'] = () => getItemAsync(ENTRY, options);

export const setToken: SecureStore['setToken'] = (token) => setItemAsync(ENTRY, token, options);

export const removeToken: SecureStore['removeToken'] = () => deleteItemAsync(ENTRY, options);
