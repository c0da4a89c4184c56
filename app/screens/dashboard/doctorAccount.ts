import { camalize, parseBoolean, tidied } from '@/core/text';

/** From when to when an account works, and at which hours. */
export interface WorkingPeriod {
  start_date: string;
  end_date: string;
  start_time: string;
  end_time: string;
  days: string;
}

interface AccountFee {
  consultation_type: number | string;
  fees: number | string;
}

/** An account of a clinic as the backend sends it. */
export interface AccountRow {
  doctor_id: string;
  /** Above 0 a resource that is booked by procedure, else a doctor. */
  account_type?: number;
  doctor_prefix_name?: string;
  doctor_first_name?: string;
  doctor_middle_name?: string | null;
  doctor_last_name?: string;
  doctor_phone_no?: string;
  doctor_alternate_no?: string;
  doctor_specialization?: string;
  doctor_profile_picture_url?: string[];
  short_url_slug?: string;
  start_time?: string;
  end_time?: string;
  settings?: AccountFee[];
  date_wise_schedule?: WorkingPeriod[];
  on_vacation?: boolean | string;
  date_selected_on_vacation?: boolean | string;
  is_delay_marked?: boolean | string;
  upcoming_vacation_start_date?: string;
  upcoming_vacation_end_date?: string;
  /** "in" or "out", in any letter case. */
  room_status?: string;
  room_name?: string;
}

/** An account as its list shows it. All that the backend sent of it stays with it. */
export interface DoctorAccount extends AccountRow {
  dr_name: string;
  dr_first_name: string;
  dr_phone_no: string;
  dr_alternate_no: string;
  specialization: string;
  profile_picture_url: string;
  short_url_slug: string;
  /** The day's first start and last end, in 24-hour times: "09:00:00 - 13:30:00". */
  availability_slot_today: string;
  /** On the chosen day, whatever today is. */
  date_selected_on_vacation: boolean;
  is_delay_marked: boolean;
  fee: AccountFee[];
}

const flag = (value: unknown) => parseBoolean(String(value));

/** The rows of the accounts reply, in their order. */
export function getParsedSelectedDoctors(rows: AccountRow[]): DoctorAccount[] {
  return rows.map((row) => {
    const { doctor_first_name = '', doctor_middle_name = '', doctor_last_name = '' } = row;
    const prefix = row.doctor_prefix_name ? 'Dr. ' : '';
    return {
      ...row,
      availability_slot_today: `${row.start_time ?? ''} - ${row.end_time ?? ''}`,
      dr_name: `${prefix}${doctor_first_name} ${doctor_middle_name ?? ''} ${doctor_last_name}`,
      dr_first_name: doctor_first_name,
      dr_phone_no: row.doctor_phone_no ?? '',
      dr_alternate_no: row.doctor_alternate_no ?? '',
      profile_picture_url: row.doctor_profile_picture_url?.[0] ?? '',
      short_url_slug: row.short_url_slug ?? '',
      specialization: row.doctor_specialization ?? '',
      fee: row.settings ?? [],
      is_delay_marked: flag(row.is_delay_marked),
      date_selected_on_vacation: flag(row.date_selected_on_vacation ?? row.on_vacation),
    };
  });
}

export const isResource = ({ account_type }: DoctorAccount): boolean => Number(account_type) > 0;

export const isInRoom = ({ room_status }: DoctorAccount): boolean =>
  room_status?.toLowerCase() === 'in';

/** The name as it is read: without the gap of a missing middle name. */
export const shownName = (name = ''): string => camalize(tidied(name));
