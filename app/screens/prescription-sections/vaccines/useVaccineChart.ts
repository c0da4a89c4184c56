import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { getFormattedDateFromDDMMYY } from '@/core/time/dates';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { saveInTurn } from '@/screens/prescription/saveInTurn';
import { SET_RX_VITALS } from '@/screens/prescription/slice';
import type { VaccineRecord } from '@/screens/prescription/types';
import { addEditVitals, fetchVaccination, getVitals } from '@/services/prescription';
import {
  addCustomVaccination,
  addVaccination,
  deleteVaccination,
  scheduleCron,
} from '@/services/prescriptionOutput';
import { usePrescription } from '../frame/prescriptionState';
import { chartGroups, nextDue } from './chart';
import {
  type Brand,
  checkSaveVitalsAPI,
  type Entry,
  type FlatVitals,
  heldVitals,
  measuredVitals,
  vaccineBody,
  withSize,
} from './entry';

const NO_VITALS = [504, 511];
const quiet = { say: false };
const refusal = { tone: palette.NVRRed };

export type VaccineChart = ReturnType<typeof useVaccineChart>;

/** The patient's vaccines, and all that is done to them. */
export function useVaccineChart() {
  const prescription_id = usePrescription((now) => now.prescription_id);
  const appointment_id = usePrescription((now) => now.appointment_id);
  const born = usePrescription(
    ({ appointment }) => appointment.patient_dob || appointment.erxPatientDetailsResp?.patient_dob,
  );
  const isFemale = usePrescription(({ isLMPVisible }) => isLMPVisible);
  const when = prescription_id !== '';

  const load = useLoaded(
    [prescription_id, born, isFemale],
    async (need) => {
      const ids = { prescription_id, appointment_id, prescriptionId: prescription_id };
      const reply = await need((cancelToken) =>
        fetchVaccination({ ...ids, isShared: false, isTemplateSelected: false, cancelToken }),
      );
      return chartGroups(reply.data ?? [], { born, isFemale }, new Date());
    },
    { when, onFailed: ({ message }) => showSnackBar(message, palette.NVRRed) },
  );
  const groups = load.face === 'ready' ? load.data : [];

  const stored = useLoaded(
    [appointment_id],
    async (need): Promise<FlatVitals | undefined> => {
      const wanted = { appointment_id, pediatric: true };
      return (await need(() => getVitals(wanted), { none: NO_VITALS }))?.data?.[0];
    },
    { when },
  );
  const row = stored.face === 'ready' ? stored.data : undefined;
  const vitals = () => heldVitals(currentPrescription().vitals, row);

  function hitScheduleCron(given: VaccineRecord): void {
    const next = nextDue(groups, given, new Date());
    if (!next) return;
    const due_date = getFormattedDateFromDDMMYY(next.day);
    const body = { appointment_id, due_date, vaccines: next.names, prescription_id };
    void ask(() => scheduleCron({ ...body, category: 'vaccine' }), quiet);
  }

  async function saveVitals(measured: FlatVitals): Promise<void> {
    const now = currentPrescription();
    if (now.appointment_id === appointment_id) put(SET_RX_VITALS, withSize(now.vitals, measured));
    const body = { ...measured, appointment_id, user_id: UserData.user_id, user_type: 'doctor' };
    const send = () =>
      saveInTurn(`vitals ${appointment_id}`, (cancelToken) =>
        addEditVitals({ ...body, cancelToken }),
      );
    if ((await ask(send, quiet)).reply) await stored.reload();
  }

  /** Without an entry it adds a custom vaccine. False when the backend has not taken it. */
  async function save(vaccine: VaccineRecord, entry?: Entry, brand?: Brand): Promise<boolean> {
    const { appointment, areVitalsUnknown } = currentPrescription();
    const { patient_account_id } = appointment;
    const body = vaccineBody(vaccine, entry, brand, { prescription_id, patient_account_id });
    const held = heldVitals(
      currentPrescription().vitals,
      row ?? (areVitalsUnknown ? {} : undefined),
    );
    const add = vaccine.custom_vaccine ? addCustomVaccination : addVaccination;
    if (!(await ask(() => add(body), refusal)).ok) return false;
    if (entry?.vaccinated_date) hitScheduleCron(vaccine);
    if (entry && checkSaveVitalsAPI(vaccine, entry)) void saveVitals(measuredVitals(held, entry));
    void load.reload();
    return true;
  }

  async function hitDeleteVaccination({ prescription_vaccination_id }: VaccineRecord) {
    const { ok } = await ask(() => deleteVaccination({ prescription_vaccination_id }), {
      ...refusal,
      loader: 'busy',
    });
    if (ok) await load.reload();
  }

  return {
    prescriptionId: prescription_id,
    load,
    groups,
    vitals,
    /** A vaccine that was chosen now would be recorded without the visit's measurements. */
    awaitsVitals: stored.face === 'loading',
    save,
    hitDeleteVaccination,
  };
}
