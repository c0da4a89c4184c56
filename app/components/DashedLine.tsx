import { StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** One border drawn as dashes: a list has hundreds of them. */
export function DashedLine() {
  return (
    <View style={styles.clip} aria-hidden>
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  clip: { height: 1, overflow: 'hidden' },
  line: { height: 2, borderWidth: 1, borderStyle: 'dashed', borderColor: palette.warmGrey12 },
});
