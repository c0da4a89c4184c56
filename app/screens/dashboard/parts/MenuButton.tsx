import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { menuFlags } from '@/components/menuFlags';
import { SystemModal } from '@/components/modals/SystemModal';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import type { AppNavigation } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { MenuModal } from '../menu/MenuModal';

export interface MenuButtonProps {
  isPatient?: boolean;
  /** The route name of the hosting screen, as `MenuItems` gives it. */
  currrentScene?: string;
  onNavigate: AppNavigation;
}

const SIZE = 60;
const MARGIN = 22;

/** The round button that floats over a screen and opens the side menu. */
export function MenuButton({ currrentScene, ...place }: MenuButtonProps) {
  const [modalVisible, setModalVisible] = useState(false);
  const close = () => setModalVisible(false);
  useKeepSnackbarAbove(MARGIN + SIZE);
  if (modalVisible) {
    return (
      <SystemModal accessibilityLabel="Side menu" animationType="fade" onRequestClose={close}>
        <MenuModal {...place} {...menuFlags} currentScene={currrentScene} close={close} />
      </SystemModal>
    );
  }
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Menu"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={() => setModalVisible(true)}
    >
      <Icon name="menu" size={30} color={palette.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: MARGIN,
    bottom: MARGIN,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    borderWidth: 2,
    borderColor: palette.white,
    backgroundColor: palette.primary,
    boxShadow: `0px 4px 12px ${palette.NVRBlue}80`,
  },
  pressed: { backgroundColor: palette.primaryDark },
});
