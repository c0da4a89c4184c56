import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** What can be done with the section. */
  action?: { label: string; icon: IconName; onPress: () => void };
}

export function SectionTitle({ action }: Props) {
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.heading}>
        DETAILS
      </Text>
      {action && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action.label}
          hitSlop={{ top: 10, bottom: 10, left: 16, right: 16 }}
          style={({ pressed }) => [styles.action, pressed && styles.pressed]}
          onPress={action.onPress}
        >
          <Icon name={action.icon} size={18} />
          <Text style={styles.label}>{action.label}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 24,
    marginBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  heading: { fontSize: 15, fontFamily: typography.secondary },
  action: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { fontFamily: typography.secondary, color: palette.navyTwo },
  pressed: { opacity: 0.6 },
});
