import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { type SectionCard, sectionCards } from '../menu/sections';

/** The ways into the steps that the doctor uses. */
export function SectionCards({ onOpen }: { onOpen: (route: SectionCard['route']) => void }) {
  const options = useAppSelector((state) => state.prescriptionReducer.selectedMenuOptions);
  return (
    <View style={styles.list}>
      {sectionCards(options).map(({ title, subtitle, route, icon }) => (
        <Pressable
          key={route}
          accessibilityRole="button"
          accessibilityLabel={title}
          accessibilityHint={subtitle}
          style={({ pressed }) => pressed && styles.pressed}
          onPress={() => onOpen(route)}
        >
          <Card style={styles.card}>
            <View style={styles.badge}>
              <Icon name={icon} />
            </View>
            <View style={styles.texts}>
              <Text variant="button">{title}</Text>
              <Text variant="caption">{subtitle}</Text>
            </View>
            <Icon name="chevron-right" />
          </Card>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 12, paddingRight: 8 },
  badge: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: palette.lightPrimary1,
  },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.7 },
});
