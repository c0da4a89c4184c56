/*
 * Shows a patient's coming appointments and the accounts under the login, as two tabs of one
 * growing list. The stored user is read first, and its id then feeds the hooks that load
 * appointments and accounts. Card actions and payments get `upcoming.reload`, so they can have the
 * appointments loaded again. Rating, payment and other overlays are drawn after the page, and the
 * menu is hidden while one of them is there.
 */
import { useCallback, useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { FailedView } from '@/components/lists/FailedView';
import { GrowingList } from '@/components/lists/GrowingList';
import { NextPage, NoRows } from '@/components/lists/PagedList';
import { Screen } from '@/components/Screen';
import { TabHeadings } from '@/components/tabs/TabHeadings';
import { usePageSides } from '@/components/usePageSides';
import { Veil } from '@/components/Veil';
import { noUpcomingAppointmentView } from '@/components/views/noUpcomingAppointmentView';
import { resetTo, type ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { useTakenPayments } from '@/screens/booking/useTakenPayments';
import { DashboardRateScreen } from '@/screens/consultation/DashboardRateScreen';
import { AppointmentAboutToStart } from './cards/AppointmentAboutToStart';
import type { UpcomingAppointment } from './cards/buttons';
import UpcomingAppointmentCard from './cards/UpcomingAppointmentCard';
import { AccountsTab } from './home/AccountsTab';
import { Greeting } from './home/Greeting';
import { useAccounts } from './home/useAccounts';
import { useAppointments } from './home/useAppointments';
import { useArrival, useStoredUser } from './home/useArrival';
import { useCardActions } from './home/useCardActions';
import { useHomeTabs } from './home/useHomeTabs';

/**
 * One shared array, so the list gets the same `data` on each render of the accounts tab.
 */
const NO_ROWS: UpcomingAppointment[] = [];
const keyOf = ({ id }: UpcomingAppointment) => String(id);

/** The patient's home: what is next, and who belongs to the login. */
export default function PatientDashboardScreen(props: ScreenProps<'PatientDashboardScreen'>) {
  const { navigation } = props;
  const stored = useStoredUser();
  // Undefined while the login is being read or when that failed. The hooks below still run then,
  // as hooks must on each render, and have to accept a missing id.
  const user = stored.face === 'ready' ? stored.data : undefined;
  const appointments = useAppointments(user?.user_id);
  const { active, upcoming, rating } = appointments;
  useArrival(props, user, appointments.refresh);
  const accounts = useAccounts(user?.user_id);
  const { handlers, navigateToCall, overlays } = useCardActions(navigation, upcoming.reload);
  const payment = useTakenPayments(navigation, upcoming.reload);
  const { tab, line, opacity, moveTo, swipe } = useHomeTabs();
  const sides = usePageSides().paddingHorizontal;

  // A list that is loading or has failed doesn't count as empty.
  const hasNone = upcoming.face === 'ready' && upcoming.rows.length === 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each load that finds nothing
  useEffect(() => {
    // Acts only when `hasNone` turns true, so a patient who goes back to the first tab can stay
    // there. A reload that passes through another `face` and again finds nothing moves the tab
    // once more.
    if (hasNone) moveTo(1);
  }, [hasNone]);

  // Kept between renders so the list isn't handed a new renderer each time; that holds only as
  // long as `handlers` keeps its identity too.
  const renderCard = useCallback(
    ({ item }: { item: UpcomingAppointment }) => (
      <Animated.View style={[styles.row, { opacity, paddingHorizontal: sides }]}>
        <UpcomingAppointmentCard appointment={item} {...handlers} />
      </Animated.View>
    ),
    [handlers, opacity, sides],
  );

  // Part of the list, so it scrolls away with the rows, and it stays the same in both tabs.
  const head = (
    <View style={styles.head}>
      {active && (
        <View style={{ paddingHorizontal: sides }}>
          <AppointmentAboutToStart
            appointment={active}
            navigateToCall={(kind) => navigateToCall(active, kind)}
          />
        </View>
      )}
      <View style={[styles.tabs, { paddingHorizontal: sides }]}>
        <TabHeadings
          headings={['Next Appointments', 'Patient Accounts']}
          selected={tab}
          line={line}
          onPress={moveTo}
          onSwipe={moveTo}
          style={styles.headings}
          headingStyle={styles.heading}
        />
      </View>
    </View>
  );

  // Carries the whole accounts tab, since the list has no rows there. In the first tab it is
  // `NextPage` below existing rows, or `NoRows` when there are none, whatever the reason. The
  // bottom padding grows from 100 to 160 while a rating is asked for.
  const foot = (
    <Animated.View style={{ opacity, paddingHorizontal: sides, paddingBottom: rating ? 160 : 100 }}>
      {tab === 1 && <AccountsTab accounts={accounts} navigation={navigation} />}
      {tab === 0 && upcoming.rows.length > 0 && <NextPage pages={upcoming} noun="appointments" />}
      {tab === 0 && upcoming.rows.length === 0 && (
        <NoRows
          pages={upcoming}
          noun="appointments"
          empty={<View>{noUpcomingAppointmentView(false, '', upcoming.message)}</View>}
        />
      )}
    </Animated.View>
  );

  // True only while both are loading, so whichever comes first lifts the veil. Without a `user` it
  // is falsy, and a login that can't be read isn't covered.
  const isOpening = user && upcoming.face === 'loading' && accounts.clinics.face === 'loading';
  return (
    <Screen
      isPatient
      showMenu={!overlays && !rating && !payment}
      currrentScene="PatientDashboardScreen"
      onNavigate={navigation}
    >
      <View style={styles.page}>
        <Greeting owner={accounts.owner} phone={user?.user_name} />
        {stored.face === 'failed' ? (
          <FailedView title="Your login could not be read" text="" onRetry={stored.reload} />
        ) : (
          <View {...swipe} style={styles.page}>
            <GrowingList
              // One that is emptied while another screen covers it would show no later rows.
              key={appointments.round}
              data={tab === 0 ? upcoming.rows : NO_ROWS}
              keyExtractor={keyOf}
              renderItem={renderCard}
              ListHeaderComponent={head}
              ListFooterComponent={foot}
              maintainVisibleContentPosition={{ disabled: true }}
              onEndReached={tab === 0 ? upcoming.more : undefined}
              onEndReachedThreshold={0.5}
              showsVerticalScrollIndicator={false}
            />
          </View>
        )}
      </View>
      {rating && (
        <DashboardRateScreen
          rateData={rating.text}
          close={appointments.closeRating}
          startPressed={(rateValue) =>
            resetTo(navigation, 'rateScreen', {
              doNotNavigate: true,
              appointment: rating.appointmentId,
              isDoctor: false,
              isDashBord: true,
              rateValue,
              rateDetails: rating.text,
            })
          }
        />
      )}
      {(isOpening || appointments.isRefreshing) && <Veil isDark />}
      {payment}
      {overlays}
    </Screen>
  );
}

/**
 * The -1 margin on `headings` lets their lowest unit overlap the 1 wide border of `tabs`, so the
 * two lines fall together instead of stacking.
 */
const styles = StyleSheet.create({
  page: { flex: 1, zIndex: 0 },
  head: { gap: 16, paddingVertical: 16 },
  tabs: {
    borderBottomWidth: 1,
    borderBottomColor: palette.warmGrey3,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  headings: { minHeight: 40, marginBottom: -1 },
  heading: { justifyContent: 'center' },
  row: { paddingBottom: 20 },
});
