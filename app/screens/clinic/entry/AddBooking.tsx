/*
 * Starts a laboratory booking by collecting three things side by side: an order id, a resource and
 * at least one procedure. The resource is held here as an id, while the chosen procedures live in
 * the booking slice, where the procedure list reads them too. The button opens the consultation
 * screen only when all three are there, and hands over the order and the resource as route
 * parameters. The slice is reset on entering and on leaving.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { FailedLine } from '@/components/lists/FailedLine';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { put } from '@/core/store/put';
import { hasOrderId, requestOrder } from '../booking/placing';
import { toggleProcedure } from '../booking/procedures';
import { StepBody } from '../booking/StepPage';
import { homeDate, resetBooking, useBooking } from '../booking/state';
import { SET_RESOURCE_SELECTED_PROCEDURE_LIST, SET_SELECTED_DATE } from '../slice';
import { AccountField } from './AccountField';
import { useAccounts, useProcedures } from './lists';
import { ProcedureSearchAndList } from './ProcedureSearchAndList';

/**
 * The date is put after the reset, so that the reset can't undo it. The booking then begins on the
 * day that the home's list shows.
 */
function startAfresh(): void {
  resetBooking();
  put(SET_SELECTED_DATE, homeDate());
}

function useOrderId() {
  // The empty key list ties the order to the mounted screen: choosing another resource doesn't
  // request a new one. An answer must pass hasOrderId before its order_id is read.
  return useLoaded([], async (need): Promise<string> => {
    const reply = await need(requestOrder, { accept: hasOrderId });
    return reply.order_id;
  });
}

/** The first screen of a laboratory's booking: which resource, and which of its procedures. */
export function AddBooking({ navigation, route }: ScreenProps<'AddBookingScreen'>) {
  // The same function runs at mount and as the cleanup, so neither an earlier booking nor this one
  // is left behind in the slice.
  useEffect(() => {
    startAfresh();
    return startAfresh;
  }, []);
  const { screenHeight } = useWindowSize();
  // The route gives only the first value; later choices change this state and leave the route
  // parameter as it was.
  const [doctorId, setDoctorId] = useState(route.params.doctorId);
  const order = useOrderId();
  const resources = useAccounts('Resource');
  const procedures = useProcedures(doctorId);
  const chosen = useBooking((booking) => booking.resourceSelectedProcedureList);
  const orderId = order.face === 'ready' ? order.data : undefined;
  // The resource is looked up in the loaded list, so an id from the route that isn't in it leaves
  // the field empty and the button disabled.
  const resource =
    resources.face === 'ready'
      ? resources.data.find(({ doctor_id }) => doctor_id === doctorId)
      : undefined;

  const onPressSaveAndContinue = () => {
    Keyboard.dismiss();
    openRoute(navigation, 'PhysicalConsultationScreen', {
      isOnlineConsultation: false,
      doctorId,
      isResource: true,
      selectedResource: resource,
      orderId,
      isFromDoctorAccount: true,
    });
  };

  // The procedure list is keyed by the resource's id, so another resource mounts it anew with an
  // empty search. The procedures chosen before stay in the slice, and toggleProcedure works on
  // that whole list.
  return (
    <Screen>
      <UniversalNavigationHeader title="Add Booking" goBack={() => navigation.goBack()} />
      <StepBody
        button={{
          title: 'Save & Continue',
          disabled: !orderId || !resource || chosen.length === 0,
          onPress: onPressSaveAndContinue,
        }}
      >
        {order.face === 'failed' && (
          <FailedLine
            text={`The order could not be opened: ${order.message}`}
            onRetry={order.reload}
          />
        )}
        <AccountField
          heading="Resource:"
          kind="Resource"
          accounts={resources}
          chosen={resource}
          onChoose={({ doctor_id }) => setDoctorId(doctor_id)}
        />
        {doctorId ? (
          <ProcedureSearchAndList
            key={doctorId}
            load={procedures}
            height={screenHeight / 2}
            onSelectProcedure={(pressed) =>
              put(SET_RESOURCE_SELECTED_PROCEDURE_LIST, toggleProcedure(chosen, pressed))
            }
          />
        ) : null}
      </StepBody>
    </Screen>
  );
}
