import { View } from 'react-native';
import type { MediaPlayerProps } from './player.types';

const whole = { position: 'absolute', width: '100%', height: '100%' } as const;
const bar = { margin: 'auto', width: 'calc(100% - 32px)', maxWidth: 480 };

export function MediaPlayer({ source, isAudio, isStill, style, onError }: MediaPlayerProps) {
  const Element = isAudio ? 'audio' : 'video';
  return (
    <View style={style}>
      <Element
        src={source}
        aria-label={isAudio ? 'Audio player' : 'Video player'}
        autoPlay={!isStill}
        controls={!isStill}
        playsInline
        style={isAudio ? bar : whole}
        onError={onError}
      />
    </View>
  );
}
