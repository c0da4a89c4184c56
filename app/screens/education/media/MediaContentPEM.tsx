import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Cover } from '../parts/Cover';
import { MediaViewer } from './MediaViewer';
import { type MediaKind, mediaKind } from './mediaKind';

export interface MediaProps {
  src: string;
  /** A MIME type or an extension. */
  mediaType: string | undefined;
  name: string;
  thumbnail?: string;
  isRecordedMedia?: boolean;
}

/** A file inside an article or a post; a touch opens it on the whole screen. */
export function MediaContentPEM({ src, mediaType, name, thumbnail, isRecordedMedia }: MediaProps) {
  const [isOpen, setIsOpen] = useState(false);
  const kind = mediaKind(mediaType);
  if (!kind) return null;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Open ${name || kind}`}
        style={({ pressed }) => [kind !== 'Image' && styles.card, pressed && styles.pressed]}
        onPress={() => setIsOpen(true)}
      >
        {kind === 'Image' ? (
          <Cover uri={src} fit="contain" style={styles.picture} />
        ) : (
          <>
            <Figure kind={kind} thumbnail={thumbnail} />
            <View style={styles.words}>
              <Text variant="caption">{`${kind} ${isRecordedMedia ? 'Recording' : ''}`}</Text>
              <Text variant="strong" numberOfLines={2}>
                {name}
              </Text>
            </View>
          </>
        )}
      </Pressable>
      {isOpen && <MediaViewer kind={kind} src={src} name={name} close={() => setIsOpen(false)} />}
    </>
  );
}

function Figure({ kind, thumbnail }: { kind: MediaKind; thumbnail?: string }) {
  if (kind === 'Audio') {
    return (
      <View style={styles.ring}>
        <Icon name="play" size={32} color={palette.indicator} />
      </View>
    );
  }
  return (
    <Cover uri={thumbnail} icon="file-document-outline" style={styles.figure}>
      {kind === 'Video' && (
        <View style={styles.shade}>
          <Icon name="play" size={32} color={palette.white} />
        </View>
      )}
    </Cover>
  );
}

const centred = { width: 60, height: 60, alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  picture: { height: 300 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginVertical: 12,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 12,
    backgroundColor: palette.warmGrey7,
  },
  pressed: { opacity: 0.8 },
  words: { flex: 1, gap: 2 },
  figure: { ...centred, borderRadius: 8, backgroundColor: palette.white },
  shade: { ...centred, backgroundColor: palette.semiTransparent1 },
  ring: { ...centred, borderWidth: 2, borderRadius: 30, borderColor: palette.indicator },
});
