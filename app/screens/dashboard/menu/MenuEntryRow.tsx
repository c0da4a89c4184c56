import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { MenuEntry } from './menuEntries';

interface Props {
  entry: MenuEntry;
  isCurrent: boolean;
  isLast: boolean;
  onPress: () => void;
}

const shownTitles: Record<string, string> = { 'NVR MED UPDATES': 'NVR Med Updates' };

export function MenuEntryRow({ entry, isCurrent, isLast, onPress }: Props) {
  const { themeStyle, currentTheme } = useAppSelector((state) => state.ThemeReducer);
  const { title, icon, activeIcon, isDisabled, isNew } = entry;
  const shownTitle = shownTitles[title] ?? title;
  const usual = isDisabled ? palette.warmGrey2 : (themeStyle.BW_Color ?? palette.black);
  const color = isCurrent ? palette.primary : usual;
  const line = {
    borderBottomWidth: isLast ? 0 : 1,
    borderColor: currentTheme === 'dark' ? '#53566A' : palette.warmGrey3,
  };
  return (
    <Pressable
      accessibilityRole="menuitem"
      accessibilityLabel={shownTitle}
      aria-selected={isCurrent}
      disabled={isDisabled}
      style={({ pressed }) => [styles.row, line, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={isCurrent ? activeIcon : icon} size={25} color={color} />
      <Text style={[styles.title, isCurrent && styles.current, { color }]}>{shownTitle}</Text>
      {isNew && (
        <View>
          <Badge text="New" />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 50, flexDirection: 'row', alignItems: 'center', gap: 16 },
  pressed: { opacity: 0.6 },
  title: { flexShrink: 1, fontSize: 16 },
  current: { fontFamily: typography.secondary },
});
