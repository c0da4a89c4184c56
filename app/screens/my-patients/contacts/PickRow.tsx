import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Initials } from '../parts/Initials';

interface Props {
  initials: string;
  name: string;
  /** The number, or a group's members. */
  line: string;
  isPicked: boolean;
  /** Is in the group already. */
  isDisabled?: boolean;
  onPress: () => void;
}

/** A contact or a group that can be picked. */
export function PickRow({ initials, name, line, isPicked, isDisabled = false, onPress }: Props) {
  const color = isDisabled ? palette.indicator : undefined;
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={`${name}, ${line}`}
      aria-checked={isPicked}
      disabled={isDisabled}
      style={({ pressed }) => [styles.row, (pressed || isDisabled) && styles.faint]}
      onPress={onPress}
    >
      <Initials letters={initials} isPicked={isPicked} color={color} />
      <View style={styles.texts}>
        <Text variant="strong" numberOfLines={2} text={name} style={color && { color }} />
        <Text variant="caption" numberOfLines={1} text={line} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: 25,
  },
  faint: { opacity: 0.6 },
  texts: { flex: 1 },
});
