import { afterLast, type PickedFile } from '@/components/documents/fileRecord';
import { type FileSource, pickFile } from '@/components/documents/pickFile';
import { imageUrlToBase64 } from '@/core/records/print';
import type { AgeProofFile } from '../records';

/** It travels inside the booking, so its photo is kept small: just so that the date can be read. */
const small = { width: 900, height: 1200, quality: 0.5 };

export const pickAgeProof = (source: FileSource, screen: { width: number; height: number }) =>
  pickFile(source, screen, source === 'Camera' ? small : undefined);

/** Rejects when the file can't be read. */
export async function readAgeProof(picked: PickedFile): Promise<AgeProofFile> {
  const name = picked.fileName || picked.name || `${Date.now()}test.JPG`;
  return {
    fileDate: {},
    fileName: name.split('.')[0],
    fileType: picked.mime ?? picked.type ?? '',
    id: '',
    name,
    size: picked.size,
    type: afterLast(name, '.'),
    value: await imageUrlToBase64(picked.path ?? picked.fileCopyUri ?? picked.uri ?? ''),
  };
}
