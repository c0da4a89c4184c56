import { type RefObject, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { TwoTabHeader } from '@/components/tabs/TwoTabHeader';
import { useAppSelector } from '@/core/store/hooks';
import { MultiDocAccUpcomingAppointments } from '@/screens/appointments/MultiDocAccUpcomingAppointments';
import type { DoctorAccountsHandle } from '../accounts/DoctorAccountsTab';
import type { ClinicModuleState } from '../slice';
import { ViewProfile } from '../ViewProfile';
import { hasDoctorsToShow } from './fetchDay';
import type { Home, HomeState } from './Home';
import { DoctorAccounts } from './laterParts';
import { fetchAllDoctorsAgain } from './practiceContext';
import type { useHomeTabs } from './useHomeTabs';
import { offersWebinars } from './webinars';

interface Props {
  home: Home;
  state: HomeState;
  tabs: ReturnType<typeof useHomeTabs>;
  accounts: RefObject<DoctorAccountsHandle | null>;
  scrollToTop: () => void;
  refresh: () => void;
}

/** Doctors who act for themselves see their own profile; all others the clinic's accounts. */
const showsProfile = ({ isConsultant, isMyClinic, isStaff }: ClinicModuleState) =>
  isConsultant || (isMyClinic && !isStaff);

/** The appointments, and who gives them. */
export function HomeTabs({ home, state, tabs, accounts, scrollToTop, refresh }: Props) {
  const clinic = useAppSelector((root) => root.ClinicModuleReducer);
  const isTablet = useAppSelector((root) => root.DeviceInfoReducer.isTablet);
  const { isFromDoctorOnboard, upcomingWebinars, doctorProfileInfo } = state;
  const { navigation } = home;
  const hasFailed = state.context === 'failed';
  const isAwaited = useIsDayAwaited(clinic, state.context);
  const reload = () => fetchAllDoctorsAgain(home);
  const { switcher } = tabs;
  const openDropdown = useCallback(() => switcher.current?.openDropdown(), [switcher]);

  return (
    <View>
      <TwoTabHeader
        ref={switcher}
        // Right under the header there is no corner to round.
        containerStyle={state.isStaff && styles.square}
        subContainerStyle={isTablet && styles.tabletTabs}
        leftHeading={isFromDoctorOnboard ? `Webinars (${upcomingWebinars.length})` : 'Appointments'}
        rightHeading={showsProfile(clinic) ? "Doctor's Info" : 'Doctor Accounts'}
        onTabChanged={tabs.onTabChanged}
        onDropdownPress={tabs.setIsDropdownOpen}
      >
        {tabs.tab === 0 ? (
          <MultiDocAccUpcomingAppointments
            navigation={navigation}
            dropdownOpen={tabs.isDropdownOpen}
            openDropdown={openDropdown}
            scrollToTop={scrollToTop}
            // Without doctors there is no day to ask for: they are what is missing.
            refreshList={hasFailed || !hasDoctorsToShow(clinic) ? reload : refresh}
            upcomingWebinars={offersWebinars(home) ? upcomingWebinars : noWebinars}
            isFromDoctorOnboard={isFromDoctorOnboard}
            isAwaited={isAwaited}
            hasFailed={hasFailed}
          />
        ) : showsProfile(clinic) ? (
          <View style={styles.profile}>
            <ViewProfile
              isFromInfoTab
              navProps={navigation}
              doctorProfileInfo={doctorProfileInfo}
              isFromDoctorOnboard={isFromDoctorOnboard}
              fetchAllDoctorsAgain={reload}
            />
          </View>
        ) : tabs.isOpening ? (
          <ContentSpinner />
        ) : (
          <DoctorAccounts
            ref={accounts}
            navigation={navigation}
            dropdownOpen={tabs.isDropdownOpen}
            doctorProfileInfo={doctorProfileInfo}
            fetchAllDoctorsAgain={reload}
          />
        )}
      </TwoTabHeader>
    </View>
  );
}

const noWebinars: HomeState['upcomingWebinars'] = [];

/** The selected day hasn't been fetched, but will be. */
function useIsDayAwaited(clinic: ClinicModuleState, context: HomeState['context']): boolean {
  const isDayKnown = useAppSelector((root) => root.DoctorApptReducer.isDayKnown);
  // A new clinic has no doctors selected until its own have come.
  const awaitsDoctors = context === 'loading' || clinic.awaitsDoctors;
  return !isDayKnown && (awaitsDoctors || hasDoctorsToShow(clinic));
}

const styles = StyleSheet.create({
  square: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  tabletTabs: { marginLeft: 24 },
  profile: { paddingTop: 16 },
});
