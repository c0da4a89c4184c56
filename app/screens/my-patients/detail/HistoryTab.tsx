import { type ReactNode, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { IconButton } from '@/components/IconButton';
import { PagedList } from '@/components/lists/PagedList';
import { Text } from '@/components/Text';
import type { AppNavigation } from '@/core/navigation/navigate';
import { AppointmentRow } from '@/screens/appointments/AppointmentRow';
import type { AppointmentCardModel } from '@/screens/appointments/cardModel';
import { filterModal, listEmptyView, viewDetailsModals } from '@/screens/appointments/listHelpers';
import type { AppointmentFiltersProps } from '../FilterAppointmentsModal';
import { dateFilterSubType, defaultFilterType, filterTabs, isSet } from '../historyFilters';
import type { History } from './useHistory';

interface Props {
  navigation: AppNavigation;
  history: History;
  /** Scrolls away with the cards. */
  head: ReactNode;
  /** The patient's record can be changed in an appointment's details too. */
  onDetailsClosed: () => void;
  /** Keep these two the same functions: every card holds them. */
  refreshAppt: (reloadsList?: boolean) => void;
  onSwipeRight: () => void;
}

/** The patient's appointments, with all that their cards can do. */
export function HistoryTab(props: Props) {
  const { navigation, history, head, refreshAppt, onSwipeRight } = props;
  const { pages, procedures, filters, filterBy } = history;
  const [isFiltering, setIsFiltering] = useState(false);
  const [detailed, setDetailed] = useState<AppointmentCardModel>();
  const isFiltered = filterTabs.some((tab) => isSet(filters, tab));

  const apply: AppointmentFiltersProps['applyBttnPressed'] = (chosen, start, end) => {
    const hasPeriod = chosen['Appointment Date'] !== dateFilterSubType.all;
    filterBy({
      ...chosen,
      startDate: hasPeriod ? start : undefined,
      endDate: hasPeriod ? end : undefined,
    });
  };
  const closeDetails = () => {
    setDetailed(undefined);
    props.onDetailsClosed();
  };
  const renderItem = useCallback(
    ({ item }: { item: AppointmentCardModel }) => (
      <AppointmentRow
        data={item}
        navigation={navigation}
        isFromMyPatientsDetail
        refreshAppt={refreshAppt}
        onShowDetails={setDetailed}
        onSwipeRight={onSwipeRight}
      />
    ),
    [navigation, refreshAppt, onSwipeRight],
  );

  return (
    <>
      <PagedList
        pages={pages}
        noun="appointments"
        renderItem={renderItem}
        empty={listEmptyView()}
        onEndReachedThreshold={2}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <>
            {head}
            <View style={styles.heading}>
              <View style={styles.row}>
                <Text variant="secondary" accessibilityRole="header" text="My Appointments" />
                <IconButton
                  icon="filter-variant"
                  label={isFiltered ? 'Filter, set' : 'Filter'}
                  isMarked={isFiltered}
                  onPress={() => setIsFiltering(true)}
                />
              </View>
              <Divider />
            </View>
          </>
        }
      />
      {isFiltering &&
        filterModal(
          true,
          true,
          () => setIsFiltering(false),
          0,
          filters,
          apply,
          () => filterBy(defaultFilterType),
          procedures,
        )}
      {detailed && viewDetailsModals(true, closeDetails, detailed, closeDetails, true)}
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 24 },
  heading: { marginHorizontal: 16, marginBottom: 12 },
  row: { height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
