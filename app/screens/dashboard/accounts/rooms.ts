import type { Answer } from '@/core/requests/ask';
import { optimistic } from '@/core/requests/optimistic';
import { AppStore } from '@/core/store/store';
import { updateRoomStatus } from '@/services/practice';
import type { DoctorAccount } from '../doctorAccount';

export type Room = Pick<DoctorAccount, 'room_name' | 'room_status'>;

const ROOM_NAME = /^[A-Za-z0-9]{0,24}$/;

/** What may stand in the field of a room's name: letters and digits, nothing else. */
export const acceptsRoomName = (text: string): boolean => ROOM_NAME.test(text);

/** A change of a room shows at once. What the backend refuses is put back. */
export function changeRoom(
  { doctor_id, room_name, room_status }: DoctorAccount,
  change: Room,
  show: (doctorId: string, room: Room) => void,
): Promise<Answer> {
  const before = { room_name, room_status };
  const room = { ...before, ...change };
  const body = { doctor_id, ...room, ...clinic() };
  return optimistic({
    key: `room ${doctor_id}`,
    apply: () => show(doctor_id, room),
    undo: () => show(doctor_id, before),
    call: () => updateRoomStatus(body),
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
