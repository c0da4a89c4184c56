import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { closeCameraStream } from './cameraStream.web';
import type {
  RecordedFile,
  RecorderHandle,
  VideoRecorderProps,
  VoiceRecorderProps,
} from './recorder.types';

const VIDEO_BITS_PER_SECOND = 1_500_000;
const VIDEO_FORMATS = ['video/mp4;codecs=avc1', 'video/mp4'];
/** An encoder that is stopped before its first picture leaves an empty file. */
const SHORTEST_MS = 1000;

/** Phones play MP4; a browser that can't write it takes its own format. */
function recordUntil(ended: Promise<void>, stream: MediaStream): Promise<RecordedFile> {
  const wanted = stream.getVideoTracks().length > 0 ? VIDEO_FORMATS : ['audio/mp4'];
  const recorder = new MediaRecorder(stream, {
    mimeType: wanted.find((format) => MediaRecorder.isTypeSupported(format)),
    videoBitsPerSecond: VIDEO_BITS_PER_SECOND,
  });
  const pieces: Blob[] = [];
  return new Promise((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => pieces.push(data);
    recorder.onstop = () => {
      const file = new Blob(pieces, { type: pieces[0]?.type });
      if (file.size === 0) reject(new Error('Nothing was recorded'));
      else resolve({ path: URL.createObjectURL(file), size: file.size });
    };
    recorder.onstart = () => setTimeout(() => ended.then(() => recorder.stop()), SHORTEST_MS);
    recorder.start();
  });
}

function useRecording(
  ref: Ref<RecorderHandle> | undefined,
  record: (ended: Promise<void>) => Promise<RecordedFile>,
): void {
  const end = useRef<() => void>(undefined);
  useEffect(() => () => end.current?.(), []);
  useImperativeHandle(ref, () => ({
    record: () =>
      record(
        new Promise((resolve) => {
          end.current = resolve;
        }),
      ),
    stop: () => end.current?.(),
  }));
}

export function VoiceRecorder({ ref }: VoiceRecorderProps) {
  useRecording(ref, async (ended) => {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    try {
      return await recordUntil(ended, stream);
    } finally {
      closeCameraStream(stream);
    }
  });
  return null;
}

const openCamera = async (facingMode: string, audio: boolean) =>
  navigator.mediaDevices.getUserMedia({ audio, video: { facingMode, height: { ideal: 720 } } });

export function VideoRecorder({ position, torch, hasSound, style, ref }: VideoRecorderProps) {
  const video = useRef<HTMLVideoElement>(null);
  const opening = useRef<Promise<MediaStream | null>>(undefined);

  useEffect(() => {
    // No camera, or a refused one: the view stays empty.
    const opened = openCamera(position === 'front' ? 'user' : 'environment', hasSound).catch(
      () => null,
    );
    opening.current = opened;
    void opened.then((stream) => {
      if (video.current && opening.current === opened) video.current.srcObject = stream;
    });
    return () => void opened.then(closeCameraStream);
  }, [position, hasSound]);

  useEffect(() => {
    const light = { advanced: [{ torch } as MediaTrackConstraintSet] };
    // Most cameras of a browser have none.
    opening.current
      ?.then((stream) => stream?.getVideoTracks()[0].applyConstraints(light))
      .catch(() => {});
  }, [torch]);

  useRecording(ref, async (ended) => {
    const stream = await opening.current;
    if (!stream) throw new Error('There is no camera');
    return recordUntil(ended, stream);
  });

  return (
    <View style={style}>
      <video
        ref={video}
        autoPlay
        muted
        playsInline
        aria-label="Camera"
        style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
      />
    </View>
  );
}
