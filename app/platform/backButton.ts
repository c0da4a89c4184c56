import { BackHandler } from 'react-native';
import type { BackButton } from './backButton.types';

export const onBackButton: BackButton['onBackButton'] = (handler) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
};

export const holdBackButton: BackButton['holdBackButton'] = () => () => {};

export const onUnclaimedBack: BackButton['onUnclaimedBack'] = () => () => {};
