import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** Follows "Edit" and "Delete". */
  noun?: string;
  onEdit: () => void;
  onDelete: () => void;
  style?: StyleProp<ViewStyle>;
}

export function EditMenu({ noun, onEdit, onDelete, style }: Props) {
  const choice = (verb: string, icon: IconName, color: string, onPress: () => void) => {
    const label = noun ? `${verb} ${noun}` : verb;
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        style={styles.choice}
        onPress={onPress}
      >
        <Icon name={icon} size={20} color={color} />
        <Text>{label}</Text>
      </Pressable>
    );
  };
  return (
    <View style={[styles.menu, style]}>
      {choice('Edit', 'pencil-outline', palette.navyTwo, onEdit)}
      {choice('Delete', 'trash-can-outline', palette.red2, onDelete)}
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {
    zIndex: 20,
    minWidth: 140,
    borderRadius: 8,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  choice: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
});
