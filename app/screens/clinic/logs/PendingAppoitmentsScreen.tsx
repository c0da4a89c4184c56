import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { IconButton } from '@/components/IconButton';
import { PagedList } from '@/components/lists/PagedList';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { noUpcomingAppointmentView } from '@/components/views/noUpcomingAppointmentView';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { usePages } from '@/core/requests/usePages';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { deleteAppointment, getPendingAppointments } from '@/services/clinic';
import { whiteHeader } from '../booking/StepPage';
import { FilterModal } from './FilterModal';
import { LogCard } from './LogCard';
import {
  doctorOptions,
  logQuery,
  NO_FILTERS,
  type PendingAppointmentRow,
  statusOptions,
} from './logRules';

/** The bookings that were to be paid online. One that still waits can be deleted, or turned to cash. */
export function PendingAppoitmentsScreen({
  navigation,
  route,
}: ScreenProps<'PendingAppoitmentsScreen'>) {
  const { isTablet } = useWindowSize();
  const acting = useActing();
  const selectedDoctors = useAppSelector((state) => state.ClinicModuleReducer.selectedDoctors);
  const doctors = doctorOptions(acting, selectedDoctors);
  const [filters, setFilters] = useState(NO_FILTERS);
  const [sheet, setSheet] = useState<'info' | 'filter'>();
  const [doomed, setDoomed] = useState<PendingAppointmentRow>();
  const closeSheet = () => setSheet(undefined);
  const keepRow = () => setDoomed(undefined);

  const query = logQuery(acting, doctors, filters);
  const pages = usePages<PendingAppointmentRow>([query], {
    idOf: ({ appointment_id }) => appointment_id,
    load: async (page_no, need) => {
      const reply = await need(() => getPendingAppointments({ ...query, page_no }));
      return { rows: reply.data?.pending_appointments ?? [], total: Number(reply.total_record) };
    },
    loader: 'busy',
    onFailed: ({ reply, message }) => reply || showSnackBar(message, palette.indicator),
  });

  const apply = (chosen: readonly number[]) => {
    setFilters(chosen);
    const isSame = JSON.stringify(logQuery(acting, doctors, chosen)) === JSON.stringify(query);
    if (isSame) void pages.restart();
  };

  const deletePendingAppointment = async ({ appointment_id, doctor_id }: PendingAppointmentRow) => {
    keepRow();
    const body = { appointment_id, confirm_delete: true, doctor_id, staff_id: acting.staffId };
    const answer = await ask(() => deleteAppointment(body), { loader: 'busy', say: false });
    if (!answer.ok) {
      showSnackBar(answer.reply ? answer.message : 'Error Pending Appointment', palette.lightRed);
      return;
    }
    showSnackBar('Pending Appointment Deleted', palette.successColor);
    pages.remove(appointment_id);
    void pages.reload();
  };

  const edit = useCallback(
    ({ appointment_id, appointment_type, payment_method }: PendingAppointmentRow) =>
      openRoute(navigation, 'ReviewAndShare', {
        appointment_id,
        appointment_type,
        payment_method,
        isFromPendingAppointments: true,
      }),
    [navigation],
  );

  const isFiltered = filters.some((index) => index > 0);
  const sides = { paddingHorizontal: isTablet ? 16 : 8 };
  return (
    <Screen showMenu currrentScene={route.name} onNavigate={navigation}>
      <NavigationHeader
        title="Online Appointment Logs"
        hideBack
        hideCounter
        info={() => setSheet(sheet === 'info' ? undefined : 'info')}
        style={[whiteHeader, styles.header]}
        showRightView
        rightChild={
          <View>
            <IconButton
              icon="filter-variant"
              label={isFiltered ? 'Filter, set' : 'Filter'}
              size={20}
              onPress={() => setSheet('filter')}
            />
            {isFiltered && <View style={styles.dot} />}
          </View>
        }
      />
      {pages.face === 'loading' ? (
        <View style={sides}>
          <CashNote />
        </View>
      ) : (
        <PagedList
          pages={pages}
          noun="appointments"
          pullToRefresh
          numColumns={isTablet ? 2 : 1}
          onEndReachedThreshold={0.7}
          contentContainerStyle={{ ...sides, ...styles.list }}
          ListHeaderComponent={CashNote}
          empty={noUpcomingAppointmentView(false, '', '', styles.empty) ?? <View />}
          renderItem={({ item }) => (
            <LogCard
              row={item}
              showsDoctor={acting.actsForOthers}
              onDelete={setDoomed}
              onEdit={edit}
            />
          )}
        />
      )}
      {sheet === 'info' && (
        <SlideUpAlert
          boldtext="Any appointment for which payment is Pending, Successful or Failed will be listed here."
          close={closeSheet}
        />
      )}
      {sheet === 'filter' && (
        <FilterModal
          mainFilter={[
            { title: 'Doctor', placeHolder: 'Search for doctor', isHide: !acting.actsForOthers },
            { title: 'Status' },
          ]}
          subFilter={[doctors, statusOptions]}
          selectedFilters={filters}
          onClose={closeSheet}
          onPressApply={apply}
          onPressResetAll={() => apply(NO_FILTERS)}
        />
      )}
      {doomed && (
        // In a window of its own, so that it covers the menu button too.
        <SystemModal onRequestClose={keepRow}>
          <ConfirmationAlertModal
            imageIcon="delete-outline"
            title="Delete Pending Appointment"
            containt="Once deleted, the patient will not be able to book the appointment. Are you sure you want to continue?"
            positiveBtnTitle="Yes"
            negativeBtnTitle="No"
            positiveAction={() => deletePendingAppointment(doomed)}
            negativeAction={keepRow}
          />
        </SystemModal>
      )}
    </Screen>
  );
}

function CashNote() {
  return (
    <Text variant="caption" style={styles.note}>
      <Text variant="action" style={styles.noteWord} text="Note" />: You can change the mode of
      payments to “By Cash” by selecting the edit option below in the case the patient is unable to
      pay online
    </Text>
  );
}

const styles = StyleSheet.create({
  header: { paddingRight: 8 },
  dot: {
    position: 'absolute',
    top: 10,
    right: 8,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
    pointerEvents: 'none',
  },
  list: { paddingBottom: 100 },
  note: {
    margin: 8,
    marginTop: 16,
    padding: 12,
    borderRadius: 8,
    color: palette.navyTwo,
    backgroundColor: palette.lightPrimary1,
  },
  noteWord: { color: palette.navyTwo },
  empty: { backgroundColor: 'transparent' },
});
