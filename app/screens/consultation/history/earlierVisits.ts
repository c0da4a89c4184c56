import type { CallAppointment } from '../params';

const SHOWN = 3;
/** The doctor of a new patient reads them all, on the line of the call. */
const PAGES = 5;

type Patient = Pick<CallAppointment, 'patient_id' | 'patient_name' | 'patient_account_id'>;

/**
 * The patient's last visits, out of a list of all patients' that begins with the latest. One login books for a
 * whole family, and two families may share a name: both must agree. Only the account outlasts a corrected name.
 */
export async function earlierVisits(
  readPage: (page_no: number) => Promise<CallAppointment[]>,
  { patient_id, patient_name, patient_account_id }: Patient,
): Promise<CallAppointment[]> {
  const isOfPatient = (row: CallAppointment) =>
    String(row.patient_id) === String(patient_id) &&
    (row.patient_name === patient_name ||
      (patient_account_id && row.patient_account_id === patient_account_id));
  // A visit that ends meanwhile moves the others on: the last of one page is the first of the next, too.
  const found = new Map<unknown, CallAppointment>();
  for (let page_no = 1; patient_id && page_no <= PAGES && found.size < SHOWN; page_no += 1) {
    const rows = await readPage(page_no);
    if (rows.length === 0) break;
    for (const row of rows.filter(isOfPatient)) found.set(row.id, row);
  }
  return [...found.values()].slice(0, SHOWN);
}
