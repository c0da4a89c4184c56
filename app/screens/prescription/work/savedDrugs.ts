import { getMedication } from '@/services/prescription';
import { updateMedication } from '@/services/prescriptionOutput';
import type { ServiceReply } from '@/services/request';
import { type DrugRow, type DrugRowWire, parseDrugReducerToResp, REMOVED } from '../drugRows';
import { saveInTurn } from '../saveInTurn';

/**
 * A new drug gets its id with the reply of its save. Sent a second time without the id, it would stand
 * on the prescription twice. So what the backend holds is remembered here: a drug that was sent is
 * known by its row, and one whose row is gone since is taken off.
 */
interface Ledger {
  /** The drugs on the prescription, by id. */
  held: Map<string, DrugRowWire>;
  /** New drugs of a save that got no answer: they may be there or not. */
  doubtful: DrugRow[];
}

const ledgers = new Map<string, Ledger>();
const savedIds = new WeakMap<DrugRow, string>();

function ledgerOf(prescriptionId: string): Ledger {
  const ledger = ledgers.get(prescriptionId) ?? { held: new Map(), doubtful: [] };
  ledgers.set(prescriptionId, ledger);
  return ledger;
}

const nameOf = (name?: string) => (name ?? '').trim().toLowerCase();
const idOf = (row: DrugRow) => savedIds.get(row) ?? row.doctor_drug_id;

function hold({ held }: Ledger, rows: DrugRowWire[]): void {
  for (const row of rows) {
    if (!row.id) continue;
    if (row.deleted_at) held.delete(String(row.id));
    else held.set(String(row.id), row);
  }
}

/** To be told whenever all drugs of a prescription were loaded. */
export function noteSavedDrugs(prescriptionId: string, rows: DrugRowWire[]): void {
  const ledger = ledgerOf(prescriptionId);
  ledger.held.clear();
  hold(ledger, rows);
}

/** The rows with the ids that their saves have brought; the same list when there are none. */
export function withSavedIds(rows: DrugRow[]): DrugRow[] {
  if (rows.every((row) => idOf(row) === row.doctor_drug_id)) return rows;
  return rows.map((row) => {
    const doctor_drug_id = idOf(row);
    return doctor_drug_id === row.doctor_drug_id ? row : { ...row, doctor_drug_id };
  });
}

/** Gives each new row the id of the drug of its name. */
function learnIds(sent: DrugRow[], saved: DrugRowWire[], known: Set<unknown>): void {
  const added = saved.filter(({ id, deleted_at }) => id && !deleted_at && !known.has(String(id)));
  for (const row of sent) {
    const index = added.findIndex(({ drug }) => nameOf(drug) === nameOf(row.drug_name));
    if (index >= 0) savedIds.set(row, String(added.splice(index, 1)[0].id));
  }
}

export interface DrugSave {
  prescription_id: string;
  doctor_id: string | undefined;
  medication: DrugRow[];
  /** They come from a template and take the place of all drugs. */
  isTemplate: boolean;
}

/** Nothing to send counts as saved. */
export function saveDrugs(save: DrugSave): Promise<ServiceReply> {
  return saveInTurn(`drugs ${save.prescription_id}`, async (cancelToken) => {
    const { prescription_id, doctor_id, medication, isTemplate } = save;
    const ledger = ledgerOf(prescription_id);
    if (ledger.doubtful.length) await lookUpDoubtful(ledger, save);

    const rows = medication.filter(
      (row) => isTemplate || row.drug_name || row.drug_id || idOf(row),
    );
    const ids = new Set(isTemplate ? [] : rows.map(idOf));
    const gone = [...ledger.held].flatMap(([id, row]) => (isTemplate || ids.has(id) ? [] : row));
    if (!rows.length && !gone.length && !isTemplate) return { statusCode: 200 };

    const data = [
      ...withSavedIds(rows).map((row) => parseDrugReducerToResp(row, isTemplate)),
      ...gone.map((row) => ({ ...row, deleted_at: REMOVED })),
    ].map((row) => ({ ...row, appointment_prescription_id: prescription_id }));
    const added = rows.filter((row) => isTemplate || !idOf(row));

    ledger.doubtful = added;
    const reply = await updateMedication({
      data,
      doctor_id,
      prescription_id,
      ...(isTemplate && { template_selected: true }),
      cancelToken,
    });
    ledger.doubtful = [];
    if (Number(reply?.statusCode) !== 200) return reply;

    if (isTemplate) ledger.held.clear();
    const saved: DrugRowWire[] = reply.data ?? [];
    learnIds(added, saved, ids);
    hold(ledger, [...data.filter(({ deleted_at }) => deleted_at), ...saved]);
    return reply;
  });
}

async function lookUpDoubtful(ledger: Ledger, { prescription_id, doctor_id }: DrugSave) {
  const reply = await getMedication({ prescriptionId: prescription_id, doctor_id });
  if (Number(reply?.statusCode) !== 200) throw reply?.message;
  const names = new Set(ledger.doubtful.map((row) => nameOf(row.drug_name)));
  const onIt: DrugRowWire[] = reply.medications ?? [];
  const found = onIt.filter(({ drug }) => names.has(nameOf(drug)));
  learnIds(ledger.doubtful, found, new Set(ledger.held.keys()));
  hold(ledger, found);
  ledger.doubtful = [];
}
