import { Share as ShareSheet } from 'react-native';
import type { Share } from './share.types';

export const shareText: Share['shareText'] = async ({ message, title, subject }) => {
  const { action } = await ShareSheet.share({ message, title }, { dialogTitle: title, subject });
  return action !== ShareSheet.dismissedAction;
};
