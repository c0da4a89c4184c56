import { type ReactNode, type Ref, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';

interface Props {
  children: ReactNode;
  /** The chips share the whole width. */
  isStretched?: boolean;
  /** An arrow at the end says that there is more. */
  hasHint?: boolean;
  /** Up to the edge of the panel. */
  side: number;
  ref?: Ref<ScrollView>;
}

const width = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.width;

/** Chips in one line, which run off the right edge when there are too many. */
export function ChipStrip({ children, isStretched = false, hasHint = false, side, ref }: Props) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const isCut = length > room + 1;
  return (
    <View style={[styles.strip, { marginRight: -side }]}>
      <ScrollView
        ref={ref}
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        onLayout={(event) => setRoom(width(event))}
        onContentSizeChange={setLength}
        contentContainerStyle={[
          styles.chips,
          { paddingRight: side },
          isStretched && styles.stretched,
        ]}
      >
        {children}
      </ScrollView>
      {isCut && (
        <View pointerEvents="none" style={styles.fade}>
          <Svg width="100%" height="100%">
            <Defs>
              <LinearGradient id="fade" x1="0" y1="0" x2="1" y2="0">
                <Stop offset="0" stopColor={palette.white} stopOpacity="0" />
                <Stop offset="1" stopColor={palette.white} stopOpacity="1" />
              </LinearGradient>
            </Defs>
            <Rect width="100%" height="100%" fill="url(#fade)" />
          </Svg>
        </View>
      )}
      {hasHint && (
        <View pointerEvents="none" aria-hidden style={styles.hint}>
          <Icon name="chevron-right" size={18} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 1, flexShrink: 1, justifyContent: 'center' },
  chips: { gap: 8 },
  stretched: { flexGrow: 1 },
  fade: { position: 'absolute', right: 0, top: 0, bottom: 0, width: 56 },
  hint: {
    position: 'absolute',
    right: 8,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.26)',
  },
});
