import { showSnackBar } from '@/core/notices/snackbar';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { getAllProcedure } from '@/services/appointments';

const NONE: string[] = [];

/** The names of what the doctors offer beside consultations. The other filters work without them. */
export function useProcedures(isWanted: boolean, doctorIds: string[], choosesDoctors: boolean) {
  const doctor_ids = choosesDoctors ? doctorIds : [UserData.user_id];
  const { clinic_id } = AppStore.getState().ClinicModuleReducer.selectedClinic;
  const body = { doctor_ids, clinic_id };
  const procedures = useLoaded<string[]>(
    [body],
    async (need) => {
      const reply = await need(() => getAllProcedure(body), {
        accept: ({ response, statusCode }) => (response ?? statusCode) === 200,
      });
      return reply.procedures ?? NONE;
    },
    {
      when: isWanted,
      onFailed: () => showSnackBar('The procedures could not be loaded', palette.lightRed),
    },
  );
  return procedures.face === 'ready' ? procedures.data : NONE;
}
