import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent } from 'react';
import { callSound } from './callSound';
import type { MediaPlayerProps } from './player.types';

/** The system's video view plays sound files too. */
export function MediaPlayer({ source, isStill = false, style, onError }: MediaPlayerProps) {
  const player = useVideoPlayer(source, (created) => {
    if (!isStill) created.play();
  });
  const reportError = useEffectEvent(() => onError?.());
  useEffect(() => {
    const subscription = player.addListener('statusChange', ({ status }) => {
      if (status === 'error') reportError();
    });
    return () => subscription.remove();
  }, [player]);
  // On iOS playing sets a mode without the microphone.
  useEffect(() => () => callSound.restore?.(), []);

  return (
    <VideoView
      player={player}
      contentFit="contain"
      nativeControls={!isStill}
      fullscreenOptions={{ enable: false }}
      // Android's other surface doesn't follow a sliding modal, and hides what lies over it.
      surfaceType="textureView"
      style={style}
    />
  );
}
