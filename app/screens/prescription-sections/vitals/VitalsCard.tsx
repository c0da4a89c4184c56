import { memo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { fieldTouches } from '@/platform/touchWhileTyping';
import { type PastVitalsRow, visitTitle, vitalsCells } from './pastVitals';

const CELL = 110;
const FEW = 3;

/** One earlier visit: its day, and its measurements in a strip that scrolls sideways. */
export const VitalsCard = memo(function VitalsCard({ row }: { row: PastVitalsRow }) {
  const strip = useRef<ScrollView>(null);
  const [room, setRoom] = useState(0);
  const [place, setPlace] = useState<'start' | 'between' | 'end'>('start');
  const title = visitTitle(row);
  const lines = vitalsCells(row).filter((cells) => cells.length > 0);
  const width = CELL * Math.max(0, ...lines.map((cells) => cells.length));
  const hasArrows = lines.flat().length > FEW && width > room;

  return (
    <View style={styles.card}>
      <Text variant="strong">{title}</Text>
      <Divider style={styles.divider} />
      <View>
        <ScrollView
          ref={strip}
          horizontal
          nestedScrollEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
          onScroll={({ nativeEvent: { contentOffset } }) => {
            if (contentOffset.x <= 0) setPlace('start');
            else setPlace(Math.ceil(contentOffset.x + room) >= width ? 'end' : 'between');
          }}
        >
          <View {...fieldTouches} style={styles.lines}>
            {lines.map((cells, at) => (
              <View key={at} style={styles.line}>
                {cells.map(({ label, value }) => (
                  <View key={label} style={styles.cell}>
                    <Text variant="caption">{label}</Text>
                    {value !== '' && <Text variant="card">{value}</Text>}
                  </View>
                ))}
              </View>
            ))}
          </View>
        </ScrollView>
        {hasArrows && place !== 'start' && (
          <IconButton
            icon="chevron-left"
            color={palette.black}
            label={`First vitals of ${title}`}
            hitSlop={{ top: 4, bottom: 4 }}
            size={20}
            style={[styles.arrow, styles.left]}
            onPress={() => strip.current?.scrollTo({ x: 0 })}
          />
        )}
        {hasArrows && place !== 'end' && (
          <IconButton
            icon="chevron-right"
            color={palette.black}
            label={`More vitals of ${title}`}
            hitSlop={{ top: 4, bottom: 4 }}
            size={20}
            style={[styles.arrow, styles.right]}
            onPress={() => strip.current?.scrollToEnd()}
          />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: palette.warmGrey4,
  },
  divider: { marginVertical: 8, backgroundColor: palette.warmGrey3 },
  lines: { gap: 16 },
  line: { flexDirection: 'row' },
  cell: { width: CELL },
  arrow: {
    position: 'absolute',
    top: '50%',
    width: 28,
    height: 28,
    marginTop: -14,
    borderRadius: 14,
    backgroundColor: palette.white,
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.26)',
  },
  left: { left: -12 },
  right: { right: -12 },
});
