import axios, { type AxiosResponse, type CancelToken } from 'axios';
import { formFile } from '@/platform/formFile';
import type { LocalFile } from '@/platform/formFile.types';

/** The storage checks the form as it reads it: the signed fields first, in this order. */
const signedFields = [
  'key',
  'policy',
  'x-amz-algorithm',
  'x-amz-credential',
  'x-amz-date',
  'x-amz-security-token',
  'x-amz-signature',
] as const;

/** `response` of a reply that issues a form for one file. */
export interface SignedUploadForm {
  url: string;
  fields: Record<(typeof signedFields)[number], string>;
}

/**
 * Posts a file straight to the object storage. The reply's `location` header is the stored file's
 * address; the form's `key` is its name there. Whoever waits for it under a loader gives a
 * `cancelToken`, so that it ends with their screen.
 */
export async function sendFileToS3(
  form: SignedUploadForm,
  file: LocalFile,
  cancelToken?: CancelToken,
): Promise<AxiosResponse> {
  const data = new FormData();
  for (const field of signedFields) data.append(field, form.fields[field]);
  data.append('file', await formFile(file));
  const headers = { 'Content-Type': 'multipart/form-data' };
  return axios.post(form.url, data, { headers, cancelToken });
}
