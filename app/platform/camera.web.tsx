import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CameraViewProps } from './camera.types';
import { closeCameraStream, openCameraStream, photograph } from './cameraStream.web';

const styles = StyleSheet.create({ view: { overflow: 'hidden' } });

/** The cameras of a computer have no flash. */
export function CameraView({ position, style, ref }: CameraViewProps) {
  const video = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    let isOver = false;
    let stream: MediaStream | null = null;
    openCameraStream(position).then(
      (opened) => {
        stream = opened;
        if (isOver) closeCameraStream(opened);
        else if (video.current) video.current.srcObject = opened;
      },
      // No camera, or a refused one: the view stays empty.
      () => {},
    );
    return () => {
      isOver = true;
      closeCameraStream(stream);
    };
  }, [position]);

  useImperativeHandle(ref, () => ({
    takePhoto: async () => {
      const uri = video.current && (await photograph(video.current));
      return uri ? { uri } : null;
    },
  }));

  return (
    <View style={[styles.view, style]}>
      <video
        ref={video}
        autoPlay
        muted
        playsInline
        aria-label="Camera"
        style={{ width: '100%', height: '100%', objectFit: 'cover' }}
      />
    </View>
  );
}
