/*
 * Supplies the booking screens with accounts and procedures, brought into the form that the
 * pickers expect. Both hooks take the acting clinic from the session, send no request until the
 * clinic and their own key are known, and load again when one of these changes. An absent list
 * becomes an empty array, and failures go to the same red snack bar.
 */
import { CONSULTATION_TYPE } from '@/core/constants';
import { showSnackBar } from '@/core/notices/snackbar';
import type { Failure } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { getProcedure, getResourceList } from '@/services/clinic';
import { getClinicDoctorsList } from '@/services/practice';
import type { ReplyWith } from '@/services/request';
import type { BookedAccount, BookingOption, SelectedProcedure } from '../records';

/**
 * Passed as a none code, so this answer means an empty list of procedures and not a failure.
 */
const NO_PROCEDURES = 503;

/** A clinic's doctor offers these beside the procedures. */
export const consultations: SelectedProcedure[] = [
  { procedure_name: 'In-Clinic Regular', id: CONSULTATION_TYPE.INCLINIC_REGULAR },
  { procedure_name: 'In-Clinic Follow-Up', id: CONSULTATION_TYPE.INCLINIC_FOLLOWUP },
].map((entry) => ({ ...entry, consultation_type: entry.id, is_active: 'True' }));

export const onFailed = ({ message }: Failure) => showSnackBar(message, palette.red2);

/**
 * An account as the services list it: the name may be missing and the flag is text. The hook below
 * turns these into a trimmed string and a boolean.
 */
interface ListedAccount {
  doctor_id: string;
  doctor_name?: string | null;
  common_procedure?: string | null;
}

/** The clinic's doctors or its resources. Like their procedures, they wait until it is known. */
export function useAccounts(kind: BookingOption['booking'] | undefined, ofClinic?: string | null) {
  const { clinicId: clinic_id } = useActing();
  // Doctors are asked for by ofClinic when it is given, and otherwise by the acting clinic.
  // Resources always use the acting clinic together with the user's id.
  const list = (): Promise<ReplyWith<{ doctor_list: ListedAccount[] }>> =>
    kind === 'Account'
      ? getClinicDoctorsList(`${encodeURIComponent(ofClinic ?? clinic_id ?? '')}&account_type=0`)
      : getResourceList({ 'authorizer-principal-id': { user_id: UserData.user_id }, clinic_id });
  return useLoaded(
    [kind, clinic_id],
    async (need): Promise<BookedAccount[]> => {
      const listed: ListedAccount[] = (await need(list)).doctor_list ?? [];
      return listed.map((account) => ({
        ...account,
        doctor_name: account.doctor_name?.trim() ?? '',
        common_procedure: parseBoolean(account.common_procedure),
      }));
    },
    { when: Boolean(kind && clinic_id), onFailed },
  );
}

export function useProcedures(doctor_id: string | undefined) {
  const { clinicId: clinic_id } = useActing();
  return useLoaded(
    [doctor_id, clinic_id],
    async (need): Promise<SelectedProcedure[]> => {
      // The cancel token is handed on to the request. The reply is absent after a none code, hence
      // the optional read below.
      const reply = await need(
        (cancelToken) => getProcedure({ doctor_id, clinic_id, cancelToken }, true),
        { none: [NO_PROCEDURES] },
      );
      const listed: SelectedProcedure[] = reply?.procedure_details ?? [];
      // The doctor_id stands before the spread, so one that the entry itself carries wins, and the
      // requested id only fills the gap.
      return listed.map((procedure) => ({ doctor_id, ...procedure }));
    },
    { when: Boolean(doctor_id && clinic_id), onFailed },
  );
}
