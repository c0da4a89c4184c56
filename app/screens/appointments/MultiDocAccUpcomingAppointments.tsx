import { useCallback, useMemo, useState } from 'react';
import { Keyboard } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { SystemModal } from '@/components/modals/SystemModal';
import type { AppNavigation } from '@/core/navigation/navigate';
import { useFields } from '@/core/store/hooks';
import { usePageRows } from '@/screens/dashboard/pageRows';
import type { WebinarRecord } from '@/screens/updates/webinarRecords';
import { AppointmentRow } from './AppointmentRow';
import { CancelAppointmentModal } from './CancelAppointmentModal';
import type { AppointmentCardModel } from './cardModel/types';
import { EmptyList } from './list/EmptyList';
import { FilterSectionDoctorDashboard } from './list/FilterSectionDoctorDashboard';
import { ListFooter } from './list/ListFooter';
import { MultiDocAccFilterDashboard } from './list/MultiDocAccFilterDashboard';
import { viewDetailsModals } from './listHelpers';
import { firstShown, nextShown, stillShown } from './shownItems';

interface Props {
  navigation: AppNavigation;
  dropdownOpen: boolean;
  openDropdown: () => void;
  scrollToTop: () => void;
  /** Asks for the day once more after it could not be loaded. */
  refreshList: () => void;
  upcomingWebinars: WebinarRecord[];
  /** A doctor in onboarding has no appointments yet, only webinars. */
  isFromDoctorOnboard: boolean;
  /** The chosen day's appointments are still to come, and what is in the store is another day's. */
  isAwaited: boolean;
  /** It isn't even known whose appointments to show. */
  hasFailed: boolean;
}

const none: AppointmentCardModel[] = [];
const keyOf = ({ appointment_id }: AppointmentCardModel) => String(appointment_id);

/** The home's first tab: the day's appointments under their filters. */
export function MultiDocAccUpcomingAppointments(props: Props) {
  const { navigation, isFromDoctorOnboard, isAwaited } = props;
  const [isFiltering, setIsFiltering] = useState(false);
  const [cancelled, setCancelled] = useState<Partial<AppointmentCardModel>>({});
  const [isCancelling, setIsCancelling] = useState(false);
  const [detailed, setDetailed] = useState<{ card: AppointmentCardModel; isUhid: boolean }>();
  const { filtered_list, loadFailed, doctor_appointments } = useFields(
    'DoctorApptReducer',
    'filtered_list',
    'loadFailed',
    'doctor_appointments',
  );
  const hasFailed = props.hasFailed || (loadFailed && doctor_appointments.length === 0);
  const list = isAwaited || isFromDoctorOnboard ? none : filtered_list;
  const { items, showMore } = useShownItems(list);

  const showDetails = useCallback(
    (card: AppointmentCardModel, isUhid: boolean) => setDetailed({ card, isUhid }),
    [],
  );
  const render = useCallback(
    (card: AppointmentCardModel) => (
      <AppointmentRow
        key={card.appointment_id}
        data={card}
        navigation={navigation}
        isFromDoctorDashboard
        setSelectedAppointmentData={setCancelled}
        setisShowCancelModal={setIsCancelling}
        onShowDetails={showDetails}
      />
    ),
    [navigation, showDetails],
  );
  const hasMore = items.length < list.length;
  const { upcomingWebinars } = props;
  const rows = useMemo(
    () => ({
      items,
      keyOf,
      render,
      footer: (
        <ListFooter
          hasMore={hasMore}
          navigation={navigation}
          webinars={upcomingWebinars}
          isFromDoctorOnboard={isFromDoctorOnboard}
        />
      ),
      onEndNear: showMore,
    }),
    [items, render, hasMore, navigation, upcomingWebinars, isFromDoctorOnboard, showMore],
  );
  usePageRows(rows);

  const openFilters = useCallback(() => setIsFiltering(true), []);
  const closeCancel = () => {
    setIsCancelling(false);
    setCancelled({});
  };
  const closeDetails = () => setDetailed(undefined);
  return (
    <>
      {!isFromDoctorOnboard && (
        <FilterSectionDoctorDashboard
          dropdownOpen={props.dropdownOpen}
          openDropdown={props.openDropdown}
          scrollToTop={props.scrollToTop}
          ShowFilterModal={openFilters}
          isAwaited={isAwaited || hasFailed}
        />
      )}
      {!isFromDoctorOnboard && items.length === 0 && (
        <EmptyList isAwaited={isAwaited} hasFailed={hasFailed} onRetry={props.refreshList} />
      )}
      {isFiltering && (
        <DynamicCrossModal
          hideNotch
          onClose={setIsFiltering}
          onRequestClose={() => setIsFiltering(false)}
        >
          <MultiDocAccFilterDashboard close={() => setIsFiltering(false)} />
        </DynamicCrossModal>
      )}
      {detailed &&
        viewDetailsModals(true, closeDetails, detailed.card, closeDetails, true, detailed.isUhid)}
      {isCancelling && (
        <SystemModal animationType="none" onRequestClose={closeCancel}>
          <CancelAppointmentModal
            appointment={cancelled}
            onClose={() => {
              closeCancel();
              Keyboard.dismiss();
            }}
          />
        </SystemModal>
      )}
    </>
  );
}

/** The leading part of the list, which grows as its end comes near. */
function useShownItems(list: AppointmentCardModel[]) {
  const [shown, setShown] = useState({ list, count: firstShown(0) });
  let { count } = shown;
  if (shown.list !== list) {
    count = stillShown(count, shown.list, list);
    setShown({ list, count });
  }
  const items = useMemo(() => list.slice(0, count), [list, count]);
  const showMore = useCallback(
    () => setShown((last) => ({ ...last, count: nextShown(last.count, last.list.length) })),
    [],
  );
  return { items, showMore };
}
