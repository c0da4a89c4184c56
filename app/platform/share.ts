import { Share as ShareSheet } from 'react-native';
import type { Share } from './share.types';
import { openSystemWindow } from './systemWindow';

export const shareText: Share['shareText'] = async ({ message, title, subject }) => {
  const { action } = await openSystemWindow(() =>
    ShareSheet.share({ message, title }, { dialogTitle: title, subject }),
  );
  return action !== ShareSheet.dismissedAction;
};
