import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  /** On the border of the box instead of in its middle. */
  raised: boolean;
  isRequired: boolean;
  fontSize: number;
  color: string;
  /** Of the title in the middle; 0 for as wide as it needs. */
  width: number;
  style?: StyleProp<TextStyle>;
}

/** How far the raised title stands above the box: half its height, so that the line meets its middle. */
const RISE = 8;

/** The title of a field. The input beside it carries the same words for a screen reader. */
export function FloatingTitle({ title, raised, isRequired, fontSize, color, width, style }: Props) {
  const placement = raised ? styles.onBorder : width !== 0 && { width };
  return (
    <View pointerEvents="none" aria-hidden style={raised ? styles.raised : styles.resting}>
      <View style={styles.label}>
        {raised && <View style={styles.gap} />}
        <Text
          numberOfLines={raised ? 1 : 2}
          style={[styles.text, { fontSize, color }, placement, style]}
        >
          {title}
          {isRequired && <Text style={[styles.star, { fontSize }]}>*</Text>}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  resting: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 13,
    right: 15,
    // In a field of several lines it rests on the first.
    maxHeight: 56,
    justifyContent: 'center',
  },
  raised: { position: 'absolute', top: -RISE - 1, left: 15, right: 4 },
  label: { maxWidth: '100%', alignSelf: 'flex-start' },
  /** Opens the line behind the title, also where it is two points thick. */
  gap: {
    position: 'absolute',
    top: RISE - 1,
    left: 0,
    right: 0,
    height: 2,
    backgroundColor: palette.white,
  },
  text: { paddingHorizontal: 2 },
  onBorder: { lineHeight: 2 * RISE },
  star: { color: palette.red2 },
});
