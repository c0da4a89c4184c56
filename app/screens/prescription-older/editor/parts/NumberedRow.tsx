import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  /** Given while the row is folded. */
  onOpen?: () => void;
  onClear: () => void;
  children: ReactNode;
}

/** One drug or lab order: its title bar, and its fields unless it is folded. */
export function NumberedRow({ title, onOpen, onClear, children }: Props) {
  if (onOpen) {
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={title}
        aria-expanded={false}
        style={styles.bar}
        onPress={onOpen}
      >
        <Text variant="secondary">{title}</Text>
        <View style={styles.action}>
          <Icon name="plus" size={22} />
        </View>
      </Pressable>
    );
  }
  return (
    <View role="group" accessibilityLabel={title} style={styles.row}>
      <View style={styles.bar}>
        <Text variant="secondary">{title}</Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Clear ${title}`}
          style={styles.action}
          onPress={onClear}
        >
          <Text variant="strong" style={styles.clear}>
            Clear
          </Text>
          <Icon name="trash-can-outline" size={20} color={palette.red2} />
        </Pressable>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8 },
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 15,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  action: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12 },
  clear: { color: palette.navyTwo },
});
