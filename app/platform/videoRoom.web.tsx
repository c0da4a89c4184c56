import { useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { BrowserRoom } from './browserRoom.web';
import type { RoomMedia } from './roomMedia.web';
import { remotePictures } from './roomPeer.web';
import type { LocalVideoProps, RemoteVideoProps, VideoRoomProps } from './videoRoom.types';

let ownPicture: { stream?: MediaStream; isMirrored?: boolean } = {};
const watchers = new Set<() => void>();

function showOwn({ tracks: { video }, isFront }: RoomMedia): void {
  if (video === (ownPicture.stream?.getTracks()[0] ?? null)) return;
  ownPicture = video ? { stream: new MediaStream([video]), isMirrored: isFront } : {};
  for (const watcher of watchers) watcher();
}

function watchOwn(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export function VideoRoom({ ref, onEvent }: VideoRoomProps) {
  const listener = useRef(onEvent);
  listener.current = onEvent;
  const [room] = useState(() => new BrowserRoom((event) => listener.current(event), showOwn));
  useImperativeHandle(ref, () => room, [room]);
  useEffect(() => () => room.leave(), [room]);
  return null;
}

export function RemoteVideo({ track, style }: RemoteVideoProps) {
  return <Picture stream={remotePictures.get(track.videoTrackSid)} style={style} />;
}

export function LocalVideo({ style }: LocalVideoProps) {
  return <Picture {...useSyncExternalStore(watchOwn, () => ownPicture)} style={style} />;
}

/** Mute: each line plays its own sound, whether or not its picture is on show. */
function Picture({ stream, isMirrored, style }: LocalVideoProps & typeof ownPicture) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (video.current) video.current.srcObject = stream ?? null;
  }, [stream]);
  const transform = isMirrored ? 'scaleX(-1)' : undefined;
  return (
    <View style={[styles.frame, style]}>
      <video ref={video} autoPlay muted playsInline style={{ ...fill, transform }} />
    </View>
  );
}

const fill = { width: '100%', height: '100%', objectFit: 'cover' } as const;
const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
