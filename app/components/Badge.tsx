import { StyleSheet, View } from 'react-native';
import { palette, typography } from '@/core/theme';
import { Text } from './Text';

interface Props {
  text: string;
  /** Of the letters and the border. Without it the badge is a plain tag. */
  color?: string;
  tint?: string;
}

/** A status or a tag in small capitals. */
export function Badge({ text, color, tint = palette.lightPrimary1 }: Props) {
  return (
    <View style={[styles.badge, { backgroundColor: tint, borderColor: color ?? tint }]}>
      <Text style={[styles.text, { color: color ?? palette.navyTwo }]}>{text.toUpperCase()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: 22,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 11,
  },
  text: { fontSize: 12, fontFamily: typography.tertiary, letterSpacing: 0.3 },
});
