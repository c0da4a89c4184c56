import type { CameraPosition } from './camera.types';

/** The live picture of a camera of the browser. Rejects when there is none, or the user refuses it. */
export async function openCameraStream(position: CameraPosition): Promise<MediaStream> {
  return navigator.mediaDevices.getUserMedia({
    audio: false,
    video: {
      facingMode: position === 'front' ? 'user' : 'environment',
      width: { ideal: 1920 },
      height: { ideal: 1080 },
    },
  });
}

export function closeCameraStream(stream: MediaStream | null): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

/** The picture that a video shows right now, as an address. Null while it shows none. */
export function photograph(video: HTMLVideoElement): Promise<string | null> {
  if (!video.videoWidth) return Promise.resolve(null);
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      (photo) =>
        photo ? resolve(URL.createObjectURL(photo)) : reject(new Error('The photo is empty')),
      'image/jpeg',
      1,
    ),
  );
}
