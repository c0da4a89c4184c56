import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  name: string;
  place?: string;
  hasLine: boolean;
  onPress: () => void;
}

/** A clinic in a list of those to choose from. */
export function PlaceRow({ name, place, hasLine, onPress }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={camalize(name)}
      accessibilityHint={place}
      style={({ pressed }) => [styles.row, hasLine && styles.line, pressed && styles.pressed]}
      onPress={onPress}
    >
      <View style={styles.texts}>
        <Text variant="button">{camalize(name)}</Text>
        {place ? <Text style={styles.place}>{camalize(place)}</Text> : null}
      </View>
      <Icon name="chevron-right" color={palette.warmGrey12} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingLeft: 20,
    paddingRight: 12,
  },
  line: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  pressed: { backgroundColor: palette.highlightedBG },
  texts: { flex: 1, gap: 2 },
  place: { color: palette.brownishGrey },
});
