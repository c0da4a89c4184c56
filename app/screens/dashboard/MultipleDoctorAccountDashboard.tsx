import type { FlashListRef } from '@shopify/flash-list';
import { memo, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Screen } from '@/components/Screen';
import { clearNotificationData, NOTICE_OPENED } from '@/core/links/launchUrl';
import { openRoute, resetTo, type ScreenProps } from '@/core/navigation/navigate';
import { useAppSelector, useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { kNotableTime } from '@/core/time/clock';
import { DashboardRateScreen } from '@/screens/consultation/DashboardRateScreen';
import type { DoctorAccountsHandle } from './accounts/DoctorAccountsTab';
import { ClinicOnHoldCard, MarkDelayRefresh, StaffDashboardRefresh } from './events';
import { ActiveConsultation } from './home/ActiveConsultation';
import { fetchActiveCardDetails } from './home/activeCard';
import { BookingButtons } from './home/BookingButtons';
import { CompleteYourProfile } from './home/CompleteYourProfile';
import { Home, type HomeState } from './home/Home';
import { HomeHeader } from './home/HomeHeader';
import { HomePage } from './home/HomePage';
import { HomeTabs } from './home/HomeTabs';
import { openHome } from './home/open';
import { fetchAllDoctorsAgain, recoverPracticeContext } from './home/practiceContext';
import { reloadProfile } from './home/profile';
import { hitGetPatientUhidList } from './home/uhid';
import { useHomeTabs } from './home/useHomeTabs';
import {
  useDayFetch,
  useLoading,
  useMorning,
  useRecovery,
  useSelectionLoads,
} from './home/useRefreshRules';
import { useScrollReports } from './home/useScrollReports';
import { fetchMarkDelayProcedure } from './home/vacation';
import { fetchWebinars, offersWebinars } from './home/webinars';
import { MenuItems } from './menu/menuItems';

/** The home of doctors and staff, on which a practice spends its day. */
export default function MultipleDoctorAccountDashboard({
  navigation,
  route,
}: ScreenProps<'MultipleDoctorAccountDashboardScreen'>) {
  const params = route.params ?? {};
  const [home] = useState(() => new Home(navigation, Boolean(params.isFromDoctorOnboard)));
  // As plain state, what several loads bring at once is drawn once.
  const [state, setState] = useState(home.read);
  useLayoutEffect(() => home.watch(() => setState(home.read())), [home]);

  // In this order: the first rules see what an earlier home left, the later ones the opened home.
  const tabs = useHomeTabs(params, state);
  useDayFetch();
  useEffect(() => openHome(home), [home]);
  useSelectionLoads(home);
  useRecovery(home);
  useMorning(home);
  const { isRefreshing, refresh } = useLoading(state.isStaff);

  return (
    <HomeView home={home} state={state} tabs={tabs} isRefreshing={isRefreshing} refresh={refresh} />
  );
}

interface ViewProps {
  home: Home;
  state: HomeState;
  tabs: ReturnType<typeof useHomeTabs>;
  isRefreshing: boolean;
  refresh: () => void;
}

/** What the home shows. The rules above follow much in the store that changes nothing of it. */
const HomeView = memo(function HomeView({ home, state, tabs, isRefreshing, refresh }: ViewProps) {
  const { navigation } = home;
  const { isStaff, isFromDoctorOnboard, ratingPrompt } = state;
  const isAdminDoctor = useAppSelector((root) => root.ClinicModuleReducer.isAdminDoctor);
  const page = useRef<FlashListRef<unknown>>(null);
  const accounts = useRef<DoctorAccountsHandle>(null);
  const onScroll = useScrollReports(tabs.tab === 1);

  const jumpToTop = useCallback(
    () => page.current?.scrollToOffset({ offset: 0, animated: false }),
    [],
  );
  useBusEvent(StaffDashboardRefresh, () => {
    recoverPracticeContext(home);
    if (tabs.tab !== 0) accounts.current?._refreshList();
    page.current?.scrollToOffset({ offset: 0, animated: true });
  });
  // Nothing here follows a notice. One for another role, if kept, would sign the user out at the next home.
  useBusEvent(NOTICE_OPENED, clearNotificationData);
  useBusEvent(MarkDelayRefresh, (change) => fetchMarkDelayProcedure(home, change));
  useBusEvent(ClinicOnHoldCard, () => fetchActiveCardDetails(home));
  useBusEvent(kNotableTime, () => {
    // Who didn't come makes room for who is next, though nothing in the list has changed.
    fetchActiveCardDetails(home);
    // Brings the webinars along, and one day the end of the onboarding.
    if (isFromDoctorOnboard) void reloadProfile(home);
    else if (offersWebinars(home)) void fetchWebinars(home);
  });

  const pull = () => {
    refresh();
    recoverPracticeContext(home);
    void hitGetPatientUhidList();
  };
  const search = () => {
    if (tabs.tab === 1 && (isAdminDoctor || isStaff)) {
      openRoute(navigation, 'MultiDoctorAccountSearchScreen', {
        fetchAllDoctorsAgain: () => fetchAllDoctorsAgain(home),
        doctorProfileInfo: state.doctorProfileInfo,
        refresh: () => accounts.current?._refreshList(),
      });
    } else {
      openRoute(navigation, 'DocAccUpcomingAppointmentSearch');
    }
  };
  const rate = (rateValue: number) => {
    const { appointmentId, rateDetails } = ratingPrompt!;
    setTimeout(() => {
      resetTo(navigation, 'rateScreen', {
        doNotNavigate: true,
        appointment: appointmentId,
        isDoctor: true,
        isDashBord: true,
        rateValue,
        rateDetails,
      });
    }, 1);
  };

  return (
    <Screen
      backgroundColor={palette.warmGrey9}
      showMenu={!ratingPrompt}
      currrentScene={MenuItems.staffDashboardScreen}
      onNavigate={navigation}
    >
      {isFromDoctorOnboard && <CompleteYourProfile home={home} state={state} />}
      <HomeHeader
        home={home}
        state={state}
        onPressSearch={search}
        onProfileTap={() => tabs.switcher.current?.moveToRight()}
      />
      <HomePage
        ref={page}
        isRefreshing={isRefreshing}
        onRefresh={pull}
        onScroll={onScroll}
        head={
          <>
            {!isStaff && Boolean(state.activeCardDetails.id) && (
              <ActiveConsultation home={home} state={state} />
            )}
            {!isStaff && !isFromDoctorOnboard && <BookingButtons home={home} state={state} />}
            {state.user && (
              <HomeTabs
                home={home}
                state={state}
                tabs={tabs}
                accounts={accounts}
                scrollToTop={jumpToTop}
                refresh={refresh}
              />
            )}
          </>
        }
      />
      {ratingPrompt && (
        <DashboardRateScreen
          isOneLine
          rateData={ratingPrompt.rateDetails}
          startPressed={rate}
          close={() => home.set({ ratingPrompt: undefined })}
        />
      )}
    </Screen>
  );
});
