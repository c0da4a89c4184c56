import type { UserRecord } from '@/core/session/userData';
import type { RootState } from '@/core/store/store';
import { searchedFor } from '@/core/text';
import { dateFormat } from '@/core/time/dates';
import type { ClinicDoctor } from '../clinicRecords';
import { isSpecialized } from './filters';

type Selection = Pick<RootState, 'ClinicModuleReducer' | 'DoctorApptReducer'>;

interface Wanted {
  /** The accounts among which to look. */
  doctors: ClinicDoctor[];
  page: number;
  size: number;
  search?: string;
}

/**
 * One page of the accounts on the chosen day, under the filters in force. Who is looked for by name is
 * found whatever they leave out: the search doesn't show them.
 */
export function accountQuery(
  { ClinicModuleReducer: clinic, DoctorApptReducer }: Selection,
  user: UserRecord,
  { doctors, page, size, search = '' }: Wanted,
) {
  return {
    date_selected: dateFormat(DoctorApptReducer.selectedDate),
    doctor_ids: doctors.map(({ doctor_id }) => doctor_id),
    clinic_id: clinic.isMyClinic ? null : clinic.selectedClinic.clinic_id,
    staff_id: clinic.isStaff ? (user.staff_id ?? null) : null,
    filter_room_status: search ? 'all' : clinic.filterRoomStatus,
    no_of_records: size,
    search_string: searchedFor(search),
    page_no: page,
    sort_option: clinic.sortOptionFilter,
    // A choice that fits none of the selected doctors any more has been given up.
    specialization_ids:
      !search && isSpecialized(clinic.selectedDoctorsSpecializationFilter)
        ? clinic.specializationFilter
        : '',
  };
}
