import type { FormFile } from './formFile.types';

/** The system reads the file from its address while it sends it. */
export const formFile: FormFile['formFile'] = async ({ name, type, uri }) => {
  const address = uri.startsWith('/') ? `file://${encodeURI(uri)}` : uri;
  return { name, type, uri: address } as unknown as Blob;
};
