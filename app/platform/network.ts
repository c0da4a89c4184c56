import { addEventListener, fetch } from '@react-native-community/netinfo';
import type { Network } from './network.types';

export const isNetworkConnected: Network['isNetworkConnected'] = async () =>
  (await fetch()).isConnected === true;

export const watchNetwork: Network['watchNetwork'] = (listener) =>
  addEventListener((state) => listener(state.isConnected));
