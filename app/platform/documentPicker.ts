import { getDocumentAsync } from 'expo-document-picker';
import type { DocumentPicker } from './documentPicker.types';
import { openSystemWindow } from './systemWindow';

export const pickDocument: DocumentPicker['pickDocument'] = async (types) => {
  const { assets } = await openSystemWindow(() =>
    getDocumentAsync({ type: [...types], copyToCacheDirectory: true }),
  );
  const file = assets?.[0];
  if (!file) return null;
  return {
    name: file.name,
    type: file.mimeType ?? '',
    size: file.size ?? 0,
    uri: file.uri,
    fileCopyUri: file.uri,
  };
};
