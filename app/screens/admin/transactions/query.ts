import type { UserRecord } from '@/core/session/userData';
import { searchedFor } from '@/core/text';
import type { ClinicModuleState } from '@/screens/dashboard/slice';
import { daysOf, isTabSet, type TransactionFilters } from './filters';

const PAGE_SIZE = 10;

export type Scope = Pick<
  ClinicModuleState,
  'isStaff' | 'isMyClinic' | 'isSingleClinic' | 'isConsultant'
> & {
  selectedClinic: { clinic_id: string };
  selectedDoctors: { doctor_id: string }[];
};

export interface Wanted {
  filters: TransactionFilters;
  search: string;
  scope: Scope;
  user: UserRecord;
}

/** Each has its own operation. */
export type Road = 'clinic' | 'staff' | 'doctor';

export function roadOf({ isMyClinic, isStaff }: Scope): Road {
  if (!isMyClinic) return 'clinic';
  return isStaff ? 'staff' : 'doctor';
}

/** Whose transactions are meant; empty while the doctors of a clinic are not known. */
export function doctorIdsOf({ filters, scope, user }: Wanted): (string | undefined)[] {
  const road = roadOf(scope);
  if (road === 'doctor') return [user.user_id];
  if (isTabSet(filters, 'Doctor')) return [filters.Doctor.value];
  if (road === 'clinic' && (scope.isSingleClinic || scope.isConsultant)) return [user.user_id];
  return scope.selectedDoctors.map(({ doctor_id }) => doctor_id);
}

export function listBody(wanted: Wanted, page_no: number): Record<string, unknown> {
  const { filters, search, scope, user } = wanted;
  const { Consultation: kind } = filters;
  const payment_status = filters['Payment Transferred Status'].value;
  const days = daysOf(filters, new Date());
  const common = {
    page_no,
    records_per_page: PAGE_SIZE,
    rows_per_page: PAGE_SIZE,
    sort_order: filters['Sort By'].value,
    payment_status_filter: payment_status,
    consultation_filter: kind.isProcedure ? '' : kind.value,
    procedure_type_filter: kind.isProcedure ? kind.value : '',
    payment_method_filter: filters['Payment Method'].value,
    partial_amount_filter: filters.Amount.value || 0,
    is_all_data: false,
    search_string: searchedFor(search),
    status: 'completed',
    start_date: days.start,
    end_date: days.end,
    version: 1,
  };
  const doctor_ids = doctorIdsOf(wanted);
  const { clinic_id } = scope.selectedClinic;
  const ofRoad = {
    staff: { doctor_ids, staff_id: user.staff_id },
    doctor: { payment_status, doctor_id: user.user_id, doctor_ids: user.user_id },
    clinic: { payment_status, doctor_ids, clinic_id, page_number: page_no },
  };
  return { ...common, ...ofRoad[roadOf(scope)] };
}

export function reportBody(wanted: Wanted, page_no: number): Record<string, unknown> {
  const { scope, user } = wanted;
  return {
    ...listBody(wanted, page_no),
    is_all_data: true,
    multiple_doctors: roadOf(scope) !== 'doctor',
    ...(scope.isStaff && { staff_id: user.staff_id }),
  };
}

/** The page that follows so many rows. */
export const pageAfter = (rows: number): number => Math.ceil(rows / PAGE_SIZE) + 1;
