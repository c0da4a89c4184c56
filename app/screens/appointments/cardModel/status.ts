import { palette } from '@/core/theme';

/** The status words that cards, filters and counts know. */
export const AppointmentStatus = {
  confirmed: 'confirmed',
  checkedIn: 'checked in',
  inProgress: 'in progress',
  completed: 'completed',
  cancelled: 'cancelled',
  noShow: 'no show',
} as const;

export type StatusWord = (typeof AppointmentStatus)[keyof typeof AppointmentStatus];

interface StatusColours {
  border: string;
  background: string;
}

const colours: Record<string, StatusColours | undefined> = {
  completed: { border: palette.apptCompletedBorderBG, background: palette.apptCompletedBG },
  confirmed: { border: palette.apptConfirmedBorderBG, background: palette.apptConfirmedBG },
  'checked in': { border: palette.apptCheckinBorederBG, background: palette.apptChechinBG },
  cancelled: { border: palette.apptCancledBorderBG, background: palette.apptcancelledBG },
  'in progress': { border: palette.green1, background: palette.green2 },
  'no show': { border: palette.apptNoshowBorderBG, background: palette.apptNoshowBG },
} satisfies Record<StatusWord, StatusColours>;

const noColours: StatusColours = { border: '', background: '' };

export const statusColours = (status: string): StatusColours => colours[status] ?? noColours;
