import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import { palette } from '@/core/theme';
import type { AppointmentFiltersProps } from '@/screens/my-patients/FilterAppointmentsModal';
import type { ViewDetailsProps } from './details/ViewDetailsBottomDrawer';
import { ViewDetailsBottomDrawer } from './sheets';

const FilterAppointmentsModal = deferred(
  () => import('@/screens/my-patients/FilterAppointmentsModal'),
  'FilterAppointmentsModal',
);

type DialogProps = ComponentProps<typeof ConfirmationAlertModal>;

/** One confirmation dialog. Hosts may keep fields of their own in the same record. */
export interface AlertDialogRecord
  extends Pick<
    DialogProps,
    | 'imageIcon'
    | 'title'
    | 'subHeading'
    | 'containt'
    | 'containtConsult'
    | 'highlightedContaint'
    | 'positiveBtnTitle'
    | 'negativeBtnTitle'
    | 'hideNegative'
  > {}

/** An overlay over its parent: place it last in a screen, or in a modal of its own. */
export function alertView(
  dialog: AlertDialogRecord,
  positiveAction: () => void,
  negativeAction?: () => void,
) {
  return (
    <ConfirmationAlertModal
      imageIcon={dialog.imageIcon}
      title={dialog.title}
      subHeading={dialog.subHeading}
      containt={dialog.containt}
      containtConsult={dialog.containtConsult}
      highlightedContaint={dialog.highlightedContaint}
      positiveBtnTitle={dialog.positiveBtnTitle}
      negativeBtnTitle={dialog.negativeBtnTitle}
      hideNegative={dialog.hideNegative}
      positiveAction={positiveAction}
      negativeAction={negativeAction}
    />
  );
}

/** The filters of a patient's appointment history. Index 0 is the list of all, 1 that of upcoming ones. */
export function filterModal(
  _isFromMyPatientDetails: boolean,
  isVisible: boolean,
  close: () => void,
  selAppointmentTypeIndex: number,
  filters: AppointmentFiltersProps['filters'],
  applyBttnPressed: AppointmentFiltersProps['applyBttnPressed'],
  resetAllPressed: AppointmentFiltersProps['resetAllPressed'],
  allProcedures: AppointmentFiltersProps['allProcedures'],
) {
  return (
    <SystemModal visible={isVisible} animationType="fade" onRequestClose={close}>
      <FilterAppointmentsModal
        close={close}
        isAll={selAppointmentTypeIndex === 0}
        filters={{ ...filters }}
        applyBttnPressed={applyBttnPressed}
        resetAllPressed={resetAllPressed}
        allProcedures={allProcedures}
      />
    </SystemModal>
  );
}

export function listEmptyView() {
  return (
    <View style={styles.empty}>
      <NoAppointmentsArt width={210} height={133} />
      <Text variant="bold">No Appointments</Text>
      <Text style={styles.note}>There are no appointments available</Text>
    </View>
  );
}

/** The details sheet while it is open. The sheet itself asks to be closed, through `collapse`. */
export function viewDetailsModals(
  isOpen: boolean,
  _close: unknown,
  appointment: ViewDetailsProps['appointment'],
  collapse: ViewDetailsProps['bottomDraweCollapsed'],
  fromAppointmentHistory?: boolean,
  isEditUHIDPress?: boolean,
) {
  if (!isOpen) return undefined;
  return (
    <ViewDetailsBottomDrawer
      appointment={appointment}
      bottomDraweCollapsed={collapse}
      fromAppointmentHistory={fromAppointmentHistory}
      isEditUHIDPress={isEditUHIDPress}
    />
  );
}

/** The key of an appointment's row. Always a text: numbers added up would meet each other. */
export const _keyExtractor = (item: { id?: string | number }, index: number) =>
  `${item.id}${index}`;

const styles = StyleSheet.create({
  empty: { alignItems: 'center', justifyContent: 'center', margin: 30 },
  note: { fontSize: 12, color: palette.brownishGrey },
});
