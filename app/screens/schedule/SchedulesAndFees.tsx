import { ScrollView, StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon, type IconName } from '@/components/Icon';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { useActing } from '@/core/session/currentActing';
import { type StaffAccess, staffAccessPermissions } from '@/core/session/permissions';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SelectDoctorDropdown } from './SelectDoctorDropdown';

interface MenuCard {
  title: string;
  subtitle: string;
  icon: IconName;
  route:
    | 'ManageSlotDurationAndFee'
    | 'SetAvailability'
    | 'MyCalendar'
    | 'MyVacation'
    | 'BlukReschedule';
  needs?: StaffAccess;
}

const menu: MenuCard[] = [
  {
    title: 'Duration And Fees',
    subtitle: 'Manage slot duration and fees',
    icon: 'currency-inr',
    route: 'ManageSlotDurationAndFee',
  },
  {
    title: 'Set Availability',
    subtitle: 'Manage your time ranges',
    icon: 'clock-outline',
    route: 'SetAvailability',
    needs: 'create_manage_doctor_timeslot_allow',
  },
  {
    title: 'My Calendar',
    subtitle: 'Manage your slots',
    icon: 'calendar-check-outline',
    route: 'MyCalendar',
  },
  {
    title: 'My Vacation',
    subtitle: 'Plan your leaves/vacation',
    icon: 'bag-suitcase-outline',
    route: 'MyVacation',
    needs: 'upcoming_vacation_allow',
  },
  {
    title: 'Bulk Reschedule',
    subtitle: 'Bulk Reschedule Appointment ',
    icon: 'calendar-clock-outline',
    route: 'BlukReschedule',
  },
];

/** The way into a doctor's fees, hours and absences. */
export function SchedulesAndFees({ navigation, route }: ScreenProps<'SchedulesAndFeesScreen'>) {
  const { isStaff, actsForOthers, inClinic, doctorId } = useActing();
  const isSingleClinic = useAppSelector((state) => state.ClinicModuleReducer.isSingleClinic);
  const { isTablet } = useWindowSize();
  const isDoctorMissing = actsForOthers && !doctorId;
  const open = (card: MenuCard) => {
    if (isDoctorMissing) showSnackBar('Please select a doctor', palette.red);
    // Pushed: the steps of a finished wizard may still lie under the menu, each at its own type.
    else navigation.push(card.route);
  };

  return (
    <Screen showMenu currrentScene={route.name} onNavigate={navigation}>
      <NavigationHeaderMyClinic isStaff={isStaff} navigation={navigation} />
      <UniversalNavigationHeader
        hideBack
        title="My Schedule & Fees"
        isStaff={isStaff}
        hideDoctor={!isSingleClinic}
      />
      <ScrollView
        // Also asked for the touches in the window of the doctors, whose search has the keyboard up.
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.page, isTablet && styles.tablet]}
      >
        <Text style={styles.lesser} text="Manage your daily schedule and fee" />
        {actsForOthers && <SelectDoctorDropdown />}
        <View style={[styles.menu, isDoctorMissing && styles.faded]}>
          {menu.map((card) => (
            <ScheduleEntry
              key={card.route}
              card={card}
              isCovered={isDoctorMissing && inClinic}
              onPress={() => open(card)}
            />
          ))}
        </View>
      </ScrollView>
    </Screen>
  );
}

interface MenuRowProps {
  card: MenuCard;
  isCovered: boolean;
  onPress: () => void;
}

function ScheduleEntry({
  card: { title, subtitle, icon, needs },
  isCovered,
  onPress,
}: MenuRowProps) {
  const isDenied = needs !== undefined && !staffAccessPermissions[needs];
  const grey = isDenied && styles.grey;
  const color = isDenied ? palette.warmGrey5 : palette.navyTwo;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityHint={subtitle}
      disabled={isDenied || isCovered}
      style={({ pressed }) => [styles.card, pressed && styles.pressed]}
      onPress={onPress}
    >
      <View style={[styles.circle, isDenied && styles.greyCircle]}>
        <Icon name={icon} color={color} />
      </View>
      <View style={styles.texts}>
        <Text variant="secondary" style={grey} text={title} />
        <Text variant="caption" style={grey} text={subtitle} />
      </View>
      <Icon name="chevron-right" color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 16, paddingHorizontal: 16, paddingBottom: 100 },
  tablet: { paddingHorizontal: 24 },
  lesser: { color: palette.brownishGrey },
  menu: { gap: 12 },
  faded: { opacity: 0.4 },
  card: {
    minHeight: 70,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    paddingRight: 12,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  circle: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    backgroundColor: palette.lightPrimary1,
  },
  greyCircle: { backgroundColor: palette.warmGrey7 },
  texts: { flex: 1, gap: 2 },
  grey: { color: palette.warmGrey5 },
});
