import { useAppSelector } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import { type PhysicalConsultState, RESET_PHYSICAL_CONSULT } from '../slice';

export const useBooking = <Value>(select: (booking: PhysicalConsultState) => Value): Value =>
  useAppSelector((state) => select(state.PhysicalConsultReducer));

/** For what happens after a wait. */
export const currentBooking = (): PhysicalConsultState =>
  AppStore.getState().PhysicalConsultReducer;

/** The day that the home's list shows. */
export const homeDate = (): Date => AppStore.getState().DoctorApptReducer.selectedDate;

let inHand = {};

/** Stands for the booking in the slice, so that a late answer can tell whether it is still its own. */
export const bookingInHand = (): object => inHand;

export function resetBooking(): void {
  inHand = {};
  put(RESET_PHYSICAL_CONSULT);
}
