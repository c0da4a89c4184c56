import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  /** A section that isn't in use shows its title alone. */
  isEditable: boolean;
  onEdit: () => void;
  children?: ReactNode;
}

export function OverviewCard({ title, isEditable, onEdit, children }: Props) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text variant="secondary" style={[styles.title, !isEditable && styles.unused]}>
          {title}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Edit ${title}`}
          aria-disabled={!isEditable}
          disabled={!isEditable}
          style={({ pressed }) => [styles.edit, pressed && styles.pressed]}
          onPress={onEdit}
        >
          <Icon
            name="pencil-outline"
            size={20}
            color={isEditable ? palette.primary : palette.silverTwo}
          />
        </Pressable>
      </View>
      {isEditable && children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  unused: { color: palette.brownishGrey },
  edit: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
