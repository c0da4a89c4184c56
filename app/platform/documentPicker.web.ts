import { chooseFile } from './chooseFile.web';
import type { DocumentPicker } from './documentPicker.types';
import { mimeTypeOf } from './mimeTypes';

export const pickDocument: DocumentPicker['pickDocument'] = async (types) => {
  const file = await chooseFile(types);
  if (!file) return null;
  const uri = URL.createObjectURL(file);
  const type = file.type || mimeTypeOf(file.name);
  return { name: file.name, type, size: file.size, uri, fileCopyUri: uri };
};
