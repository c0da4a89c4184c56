import { getStringAsync, setStringAsync } from 'expo-clipboard';
import type { Clipboard } from './clipboard.types';

export const copyText: Clipboard['copyText'] = async (text) => {
  await setStringAsync(text);
};

export const readCopiedText: Clipboard['readCopiedText'] = () => getStringAsync();
