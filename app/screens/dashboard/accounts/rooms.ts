import { ask } from '@/core/requests/ask';
import { AppStore } from '@/core/store/store';
import { updateRoomStatus } from '@/services/practice';
import type { DoctorAccount } from './doctorAccount';

type Room = Pick<DoctorAccount, 'room_name' | 'room_status'>;

const ROOM_NAME = /^[A-Za-z0-9]{0,24}$/;

/** What may stand in the field of a room's name: letters and digits, nothing else. */
export const acceptsRoomName = (text: string): boolean => ROOM_NAME.test(text);

/** Changes of rooms show at once. What the backend refuses is put back. */
export class RoomChanges {
  /** By account: what the backend has agreed to, and the changes that it hasn't answered. */
  private readonly open = new Map<string, { agreed: Room; count: number; last: Promise<void> }>();

  constructor(private readonly show: (doctorId: string, room: Room) => void) {}

  change({ doctor_id, room_name, room_status }: DoctorAccount, change: Room): Promise<void> {
    const before = { room_name, room_status };
    const room = { ...before, ...change };
    const open = this.open.get(doctor_id) ?? { agreed: before, count: 0, last: Promise.resolve() };
    this.open.set(doctor_id, open);
    open.count += 1;
    this.show(doctor_id, room);
    // One after the other, so that the last change is the one that stays.
    open.last = open.last.then(async () => {
      const answer = await ask(() => updateRoomStatus({ doctor_id, ...room, ...clinic() }), {
        fallback: 'The room could not be changed',
      });
      open.count -= 1;
      if (answer.ok) open.agreed = room;
      if (open.count > 0) return;
      this.open.delete(doctor_id);
      // Also after a success: the list may have been loaded just before it.
      this.show(doctor_id, open.agreed);
    });
    return open.last;
  }
}

/** The own practice has no clinic id. */
function clinic(): { clinic_id?: string } {
  const { isMyClinic, selectedClinic } = AppStore.getState().ClinicModuleReducer;
  return !isMyClinic && selectedClinic.clinic_id ? { clinic_id: selectedClinic.clinic_id } : {};
}
