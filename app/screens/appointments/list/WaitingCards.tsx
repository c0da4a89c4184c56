import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { palette } from '@/core/theme';

const lines = [70, 45, 55];

/** The place of the day's cards while they are on their way. */
export function WaitingCards() {
  return (
    <View accessible accessibilityLabel="Loading appointments" style={styles.list}>
      {[0, 1].map((card) => (
        <Card key={card} style={styles.card}>
          <View style={styles.box} />
          <View style={styles.texts}>
            {lines.map((width) => (
              <View key={width} style={[styles.line, { width: `${width}%` }]} />
            ))}
          </View>
        </Card>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 20, paddingHorizontal: 16 },
  card: { height: 200, flexDirection: 'row', gap: 12 },
  box: { width: 52, height: 56, borderRadius: 12, backgroundColor: palette.whiteFour },
  texts: { flex: 1, gap: 10, paddingTop: 4 },
  line: { height: 14, borderRadius: 7, backgroundColor: palette.whiteFour },
});
