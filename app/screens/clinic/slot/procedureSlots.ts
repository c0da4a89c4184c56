import { reportLostSlot } from '@/components/slots/lostSlots';
import { ask, type Newest } from '@/core/requests/ask';
import { currentActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { blockSlot, unblockSlot } from '@/services/clinic';
import { appointmentDetails, pickSlot, withRefusedSlot } from '../booking/procedures';
import { currentBooking } from '../booking/state';
import type { ChosenSlot, SelectedProcedure } from '../records';
import {
  SET_ADDPRESENTDAY_RESOURCE_APPOINTMENTDETAILS,
  SET_RESOURCE_SELECTED_PROCEDURE_LIST,
  SET_SLOT_IDS,
} from '../slice';

export function putProcedures(procedures: SelectedProcedure[]): void {
  put(SET_RESOURCE_SELECTED_PROCEDURE_LIST, procedures);
  put(SET_ADDPRESENTDAY_RESOURCE_APPOINTMENTDETAILS, appointmentDetails(procedures));
}

/**
 * Gives a card a listed slot. Under an order the backend holds it and lets the former ones go; a
 * hold that is refused or overtaken marks whichever procedures still have that pick.
 */
export async function giveSlot(
  card: SelectedProcedure,
  slot: ChosenSlot,
  order_id: string | undefined,
  holds: Newest,
): Promise<void> {
  const chosen = () => currentBooking().resourceSelectedProcedureList;
  const { procedures, released } = pickSlot(chosen(), card, slot);
  putProcedures(procedures);
  if (!order_id) return;
  put(SET_SLOT_IDS, released);

  const { clinicId: clinic_id, userType: user_type } = currentActing();
  const order = { clinic_id, order_id, user_agent: 'app', user_id: UserData.user_id, user_type };
  if (released.length > 0)
    void ask(() => unblockSlot({ ...order, slots: released }), { say: false });
  const hold = await ask(
    (cancelToken) =>
      blockSlot({ ...order, doctor_id: card.doctor_id, slot_id: slot.id, cancelToken }),
    { newest: holds, say: false },
  );
  if (hold.ok) return;
  putProcedures(withRefusedSlot(chosen(), slot));
  if (hold.reply) reportLostSlot();
}
