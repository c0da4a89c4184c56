import { ScrollView, StyleSheet } from 'react-native';
import { Sheet } from '@/components/modals/Sheet';
import { useWindowSize } from '@/components/useWindowSize';
import type { AppNavigation } from '@/core/navigation/navigate';
import { staffAccessPermissions } from '@/core/session/permissions';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { followEntry } from './followEntry';
import { MenuEntryRow } from './MenuEntryRow';
import { menuEntries } from './menuEntries';
import type { MenuRoute } from './menuItems';

interface Props {
  isPatient?: boolean;
  isStaffLogin?: boolean;
  isFromDoctorOnboard?: boolean;
  /** The route of the screen from which the menu was opened. */
  currentScene?: string;
  onNavigate: AppNavigation;
  close: () => void;
}

/** The side menu: the places that the user's role may go to. */
export function MenuModal({ currentScene, onNavigate, close, ...role }: Props) {
  const { themeStyle } = useAppSelector((state) => state.ThemeReducer);
  const { isSingleClinic } = useAppSelector((state) => state.ClinicModuleReducer);
  const { screenHeight } = useWindowSize();
  const entries = menuEntries({ ...role, isSingleClinic }, staffAccessPermissions);

  const press = (route: MenuRoute) => {
    const { isFromDoctorOnboard } = role;
    followEntry(route, { navigation: onNavigate, currentScene, isFromDoctorOnboard });
    close();
  };

  return (
    <Sheet
      onClose={close}
      backdropStyle={styles.backdrop}
      panelStyle={{
        maxHeight: screenHeight - 100,
        backgroundColor: themeStyle.swipeCardBackgrnd ?? palette.NVRWhite,
      }}
    >
      <ScrollView
        accessibilityRole="menu"
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.content}
      >
        {entries.map((entry, index) => (
          <MenuEntryRow
            key={entry.title}
            entry={entry}
            isCurrent={entry.route === currentScene}
            isLast={index === entries.length - 1}
            onPress={() => press(entry.route)}
          />
        ))}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: palette.semiTransparent1 },
  list: { flexGrow: 0 },
  content: { paddingVertical: 12, paddingHorizontal: 25 },
});
