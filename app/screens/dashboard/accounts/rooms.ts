import type { Answer } from '@/core/requests/ask';
import { optimistic } from '@/core/requests/optimistic';
import { overStored } from '@/core/requests/overStored';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { updateRoomStatus } from '@/services/practice';
import type { DoctorAccount } from '../doctorAccount';
import { accountPage } from './accountPage';
import { accountQuery } from './accountQuery';

export type Room = Pick<DoctorAccount, 'room_name' | 'room_status'>;

const ROOM_NAME = /^[A-Za-z0-9]{0,24}$/;

/** What may stand in the field of a room's name: letters and digits, nothing else. */
export const acceptsRoomName = (text: string): boolean => ROOM_NAME.test(text);

/**
 * A change of a room shows at once. What the backend refuses is put back. It takes name and status together: the
 * one that isn't changed here stays as others have left it, however old the list is.
 */
export function changeRoom(
  { doctor_id, room_name, room_status }: DoctorAccount,
  change: Room,
  show: (doctorId: string, room: Room) => void,
): Promise<Answer> {
  const before = { room_name, room_status };
  let room = { ...before, ...change };
  const place = clinic();
  const wanted = { doctors: [{ doctor_id }], page: 1, size: 1 };
  const query = accountQuery(AppStore.getState(), UserData, wanted);
  return optimistic({
    key: `room ${doctor_id}`,
    apply: () => show(doctor_id, room),
    undo: () => show(doctor_id, before),
    call: overStored(
      (need) => accountPage({ ...query, filter_room_status: 'all', specialization_ids: '' }, need),
      ({ rows: [stored = before] }) => {
        room = { room_name: stored.room_name, room_status: stored.room_status, ...change };
        return updateRoomStatus({ doctor_id, ...room, ...place });
      },
    ),
    // The list may have been loaded anew just before the backend had the change.
    confirm: () => show(doctor_id, room),
    fallback: 'The room could not be changed',
  });
}

/** The own practice has no clinic id. */
function clinic(): { clinic_id?: string } {
  const { isMyClinic, selectedClinic } = AppStore.getState().ClinicModuleReducer;
  return !isMyClinic && selectedClinic.clinic_id ? { clinic_id: selectedClinic.clinic_id } : {};
}
