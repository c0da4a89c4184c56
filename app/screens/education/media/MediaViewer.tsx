import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { IconButton } from '@/components/IconButton';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { GestureRoot } from '@/platform/gestureRoot';
import { PdfView } from '@/platform/pdfView';
import { MediaPlayer } from '@/platform/player';
import { ZoomImage } from '@/platform/zoomImage';
import { SoundWave } from './Marks';
import type { MediaKind } from './mediaKind';

interface Props {
  kind: MediaKind;
  src: string;
  name: string;
  close: () => void;
}

/** A picture, film, sound or document on the whole screen. */
export function MediaViewer(props: Props) {
  return (
    <SystemModal accessibilityLabel={props.name || props.kind} onRequestClose={props.close}>
      <Page {...props} />
    </SystemModal>
  );
}

function Page({ close, ...media }: Props) {
  const { top, right, bottom, left } = useInsets();
  const [hasFailed, setHasFailed] = useState(false);
  const isPaper = media.kind === 'PDF' && !hasFailed;
  const insets = { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left };
  return (
    <View style={[styles.page, isPaper && styles.paper, insets]}>
      <IconButton
        icon="close"
        size={30}
        label="Close"
        color={isPaper ? palette.black : palette.white}
        style={styles.close}
        onPress={close}
      />
      {hasFailed ? (
        <View style={styles.middle}>
          <Text style={styles.failure}>This file could not be opened</Text>
          <Button variant="secondary" title="Try Again" onPress={() => setHasFailed(false)} />
        </View>
      ) : (
        <Media {...media} onError={() => setHasFailed(true)} />
      )}
    </View>
  );
}

function Media({ kind, src, name, onError }: Omit<Props, 'close'> & { onError: () => void }) {
  const [room, setRoom] = useState<{ width: number; height: number }>();
  switch (kind) {
    case 'PDF':
      return <PdfView source={src} style={styles.fill} onError={onError} />;
    case 'Video':
      return <MediaPlayer source={src} style={styles.fill} onError={onError} />;
    case 'Audio':
      return (
        <View style={styles.sound}>
          <SoundWave isMoving height={100} />
          <MediaPlayer isAudio source={src} style={styles.controls} onError={onError} />
        </View>
      );
    default:
      return (
        <View style={styles.fill} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
          <GestureRoot style={styles.fill}>
            {room && (
              <ZoomImage
                uri={src}
                width={room.width}
                height={room.height}
                accessibilityLabel={name}
                style={styles.fill}
                onError={onError}
              />
            )}
          </GestureRoot>
        </View>
      );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.blackTwo },
  paper: { backgroundColor: palette.white },
  close: { alignSelf: 'flex-end', margin: 4 },
  fill: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  failure: { color: palette.white },
  sound: { flex: 1, justifyContent: 'center' },
  controls: { height: 200 },
});
