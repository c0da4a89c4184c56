import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { GripSheet } from '@/components/modals/GripSheet';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { LobbyItem } from '../webinar/sections';

const icons: Record<LobbyItem, IconName> = {
  Agenda: 'format-list-checks',
  Moderator: 'account-voice',
  Panelists: 'account-group-outline',
  Speakers: 'microphone-outline',
  'Help Desk': 'headset',
};

interface Props {
  items: LobbyItem[];
  navigation: AppNavigation;
  close: () => void;
}

export function LobbyMenu({ items, navigation, close }: Props) {
  return (
    <GripSheet accessibilityLabel="Lobby menu" onClose={close}>
      {items.map((selecedItem, index) => (
        <Pressable
          key={selecedItem}
          accessibilityRole="button"
          accessibilityLabel={selecedItem}
          style={({ pressed }) => [
            styles.row,
            index > 0 && styles.ruled,
            pressed && styles.pressed,
          ]}
          onPress={() => openRoute(navigation, 'WebinarLobbyDetails', { selecedItem })}
        >
          <Icon name={icons[selecedItem]} />
          <Text variant="input" text={selecedItem} />
        </Pressable>
      ))}
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  row: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 16, marginHorizontal: 9 },
  ruled: { borderTopWidth: 1, borderColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
});
