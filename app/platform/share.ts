import { shareAsync } from 'expo-sharing';
import { Share as ShareSheet } from 'react-native';
import type { Share } from './share.types';

export const shareText: Share['shareText'] = async ({ message, title, subject }) => {
  const { action } = await ShareSheet.share({ message, title }, { dialogTitle: title, subject });
  return action !== ShareSheet.dismissedAction;
};

export const shareFile: Share['shareFile'] = (path, { title, mimeType } = {}) =>
  shareAsync(path.startsWith('/') ? `file://${encodeURI(path)}` : path, {
    dialogTitle: title,
    mimeType,
  });
