import { addressOfFile } from './files.web';
import type { FormFile } from './formFile.types';

export const formFile: FormFile['formFile'] = async ({ name, type, uri }) => {
  const answer = await fetch(addressOfFile(uri));
  return new File([await answer.blob()], name, { type });
};
