import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

const stars = [1, 2, 3, 4, 5];

interface Props {
  /** What is rated, for a screen reader. */
  subject: string;
  /** 0 for none. */
  chosen: number;
  onChoose: (stars: number) => void;
  size?: number;
  /** Beside a text: they share the line. */
  isNarrow?: boolean;
}

export function Stars({ subject, chosen, onChoose, size = 32, isNarrow = false }: Props) {
  const touch = Math.max(44, size + 16);
  const width = isNarrow ? size + 8 : touch;
  return (
    <View role="group" accessibilityLabel={subject} style={styles.row}>
      {stars.map((star) => (
        <Pressable
          key={star}
          accessibilityRole="button"
          accessibilityLabel={star === 1 ? '1 star' : `${star} stars`}
          accessibilityHint={subject}
          accessibilityState={{ selected: star === chosen }}
          style={({ pressed }) => [
            styles.star,
            { width, height: touch },
            pressed && styles.pressed,
          ]}
          onPress={() => onChoose(star)}
        >
          <Icon
            name={star <= chosen ? 'star' : 'star-outline'}
            size={size}
            color={star <= chosen ? palette.marigold : palette.navyTwo}
          />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  star: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
