/** The screens from which the logs are opened; each has its trail. */
export const DURATIONANDFEES = 'DURATIONANDFEES';
export const SETAVAILABILITY = 'SETAVAILABILITY';
export const MYCALENDAR = 'MYCALENDAR';
export const MYVACATION = 'MYVACATION';
export const BULKRESCHEDULE = 'BULKRESCHEDULE';

export type LogKind =
  | typeof DURATIONANDFEES
  | typeof SETAVAILABILITY
  | typeof MYCALENDAR
  | typeof MYVACATION
  | typeof BULKRESCHEDULE;
