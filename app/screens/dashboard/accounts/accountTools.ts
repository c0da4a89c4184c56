import { useMemo, useState } from 'react';
import type { AppNavigation } from '@/core/navigation/navigate';
import type { Answer } from '@/core/requests/ask';
import type { DoctorAccount } from '../doctorAccount';
import { RoomNameEditor } from './RoomNameEditor';
import { changeRoom, type Room } from './rooms';

export interface OpenSheet {
  kind: 'menu' | 'booked' | 'delay';
  account: DoctorAccount;
}

/** What every card of a list works with. It stays the same, so that only changed cards are drawn again. */
export interface AccountTools {
  navigation: AppNavigation;
  changeRoom: (account: DoctorAccount, change: Room) => Promise<Answer>;
  roomName: RoomNameEditor;
  open: (kind: OpenSheet['kind'], account: DoctorAccount) => void;
  /** Delays can be seen and marked here. */
  marksDelays: boolean;
}

/** The tools of one list, and the sheet that one of its cards has open. */
export function useAccountTools(
  navigation: AppNavigation,
  changeRow: (doctorId: string, changes: Partial<DoctorAccount>) => void,
  marksDelays = false,
) {
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const tools = useMemo<AccountTools>(
    () => ({
      navigation,
      changeRoom: (account, change) => changeRoom(account, change, changeRow),
      roomName: new RoomNameEditor(),
      open: (kind, account) => setSheet({ kind, account }),
      marksDelays,
    }),
    [navigation, changeRow, marksDelays],
  );
  return { tools, sheet, closeSheet: () => setSheet(null) };
}
