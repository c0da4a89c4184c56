import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

/** Facts in two columns, on a tablet in three. */
export const Facts = ({ children }: { children: ReactNode }) => (
  <View style={styles.grid}>{children}</View>
);

interface Props {
  caption?: string;
  /** One line each; empty ones are left out. */
  lines?: (string | undefined)[];
  /** A last line in grey. */
  note?: string;
  /** Takes the whole row: everywhere, or on phones only. */
  spans?: 'always' | 'phone';
  children?: ReactNode;
}

export function Cell({ caption, lines = [], note, spans, children }: Props) {
  const { isTablet } = useWindowSize();
  const isWhole = spans === 'always' || (spans === 'phone' && !isTablet);
  const style = [styles.cell, isTablet && styles.third, isWhole && styles.whole];
  if (caption === undefined) return <View style={style}>{children}</View>;
  const shown = lines.filter(Boolean);
  return (
    <Fact caption={caption} style={style}>
      {children ??
        (shown.length > 0 ? shown : ['-']).map((line, index) => (
          <Text key={index} variant="card">
            {line}
          </Text>
        ))}
      {note?.trim() ? (
        <Text variant="card" style={styles.note}>
          {note}
        </Text>
      ) : null}
    </Fact>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, marginTop: 8, marginRight: -8 },
  cell: { width: '50%', paddingRight: 8 },
  third: { width: '33.3%' },
  whole: { width: '100%' },
  note: { color: palette.brownishGrey },
});
