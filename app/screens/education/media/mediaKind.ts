export type MediaKind = 'Image' | 'Audio' | 'Video' | 'PDF';

/** The first rule that fits counts: "audio/mp4" is no video. */
const rules: [MediaKind, string[]][] = [
  ['Image', ['jpg', 'jpeg', 'png', 'image']],
  ['Audio', ['audio/']],
  ['Video', ['m4v', 'avi', 'mpg', 'mp4', 'video/']],
  ['PDF', ['pdf']],
];

/** By a MIME type or a file's extension. */
export function mediaKind(mediaType: string | null | undefined): MediaKind | undefined {
  const type = (mediaType ?? '').toLowerCase();
  return rules.find(([, signs]) => signs.some((sign) => type.includes(sign)))?.[0];
}

const MEBIBYTE = 1_048_576;
const MOST_MEBIBYTES = 20;

/** The camera may have stopped by itself: Android's does so a twentieth before the limit. */
export const isFull = (bytes: number): boolean =>
  Math.round(bytes / MEBIBYTE) >= MOST_MEBIBYTES - 1;

export const isTooLong = (bytes: number): boolean => Math.round(bytes / MEBIBYTE) > MOST_MEBIBYTES;
