/*
 * Draws "OR" between two short lines and, below it, a link whose text and action both come from
 * the caller.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { TouchableText } from '@/components/views';
import { palette, typography } from '@/core/theme';

/** "OR", and the other way to go on. */
export function OrSeparator({ link, onPress }: { link: string; onPress: () => void }) {
  // A fragment adds no view of its own, so the row and the link become direct children of the
  // caller's container and follow its layout, a gap for instance.
  return (
    <>
      <View style={styles.row}>
        <View style={styles.line} />
        <Text style={styles.or}>OR</Text>
        <View style={styles.line} />
      </View>
      <TouchableText
        text={link}
        containerStyle={styles.place}
        textStyle={styles.link}
        onPress={onPress}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    marginVertical: 20,
  },
  line: { width: 48, height: 1, backgroundColor: palette.warmGrey3 },
  or: { color: palette.brownishGrey },
  place: { alignSelf: 'center' },
  link: { fontFamily: typography.secondary, color: palette.navyTwo },
});
