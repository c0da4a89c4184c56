import { BackHandler, Platform } from 'react-native';
import type { BackButton } from './backButton.types';
import { claimBack, holdBack, offerBack } from './backClaims';

/** An iPhone has no such key, but its screen reader has a gesture that means the same. */
const hasKey = Platform.OS === 'android';

export const onBackButton: BackButton['onBackButton'] = (handler) => {
  if (!hasKey) return claimBack(handler);
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
};

export const holdBackButton: BackButton['holdBackButton'] = (onPress) =>
  hasKey ? () => {} : holdBack(onPress);

export const onUnclaimedBack: BackButton['onUnclaimedBack'] = () => () => {};

export const backGesture: BackButton['backGesture'] = {
  onAccessibilityEscape: () => void offerBack(),
};
