import { afterLast, type PickedFile } from '@/components/documents/fileRecord';
import { type FileSource, pickFile } from '@/components/documents/pickFile';
import { imageUrlToBase64 } from '@/core/records/print';
import { takePhoto } from '@/platform/photos';
import type { AgeProofFile } from '../records';

/** A proof of age travels inside the booking, so its photo is kept small. */
export function pickAgeProof(source: FileSource, screen: { width: number; height: number }) {
  if (source !== 'Camera') return pickFile(source, screen);
  return takePhoto({ crop: true, width: 300, height: 400, quality: 0.5 }).catch(() => null);
}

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
