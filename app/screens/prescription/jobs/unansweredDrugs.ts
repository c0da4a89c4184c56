import type { DrugRowWire } from '../drugRows';
import { type Ledger, ledgerOf, type UnansweredDrug } from '../ledger';
import { asSent, besideOthers, doseOf, isSame, nameOf } from './drugParts';

/**
 * Whether a change whose save was never answered has arrived. When an answered save has brought the same since,
 * nobody can tell: the first may come even after a newer one.
 */
function hasChangeArrived({ drugs }: Ledger, wire: DrugRowWire, stored: DrugRowWire[]): boolean {
  const { id = '' } = wire;
  const found = stored.find((drug) => drug.id === id);
  if (!found || isSame(wire, drugs.get(id))) return false;
  if (doseOf(besideOthers(wire, drugs, stored)) !== doseOf(found)) return false;
  drugs.set(id, wire);
  return true;
}

/**
 * The same of a new drug, which gives its row the id. One that was sent again in the meantime stands there
 * twice, and as it has no row it is taken off.
 */
function hasDrugArrived(
  { drugs, drugIds }: Ledger,
  { rowKey, wire }: UnansweredDrug,
  stored: DrugRowWire[],
): boolean {
  const isSameDose = (drug: DrugRowWire) => doseOf(drug) === doseOf(wire);
  const isNewRow = rowKey !== undefined && !drugIds.get(rowKey);
  const found = stored
    .filter(({ id = '', deleted_at }) => !deleted_at && !drugs.has(id))
    .find((drug) => (isNewRow ? nameOf(drug) === nameOf(wire) : isSameDose(drug)));
  if (!found?.id) return false;
  if (isNewRow) drugIds.set(rowKey, found.id);
  // Of another dose, it is a namesake from elsewhere: the row's own dose is still owed.
  drugs.set(found.id, isSameDose(found) ? { ...wire, id: found.id } : found);
  return true;
}

/** To be told what is stored, the oldest first: saves that were never answered may have brought it. */
export function learnUnanswered(ledger: Ledger, stored: DrugRowWire[]): void {
  ledger.unansweredDrugs = ledger.unansweredDrugs.filter((sent) =>
    sent.wire.id
      ? !hasChangeArrived(ledger, sent.wire, stored)
      : !hasDrugArrived(ledger, sent, stored),
  );
}

/**
 * The drugs for an editor that opens, without those that saves have brought after they were given up. The
 * editor before had closed with everything stored, so these stand there twice, or have been removed since.
 */
export function withoutLateDrugs(prescriptionId: string, rows: DrugRowWire[] = []): DrugRowWire[] {
  const { drugs, unansweredDrugs } = ledgerOf(prescriptionId);
  const sent = unansweredDrugs.map(({ wire }) => wire);
  /** The save has put it in the place of one that it took off. */
  const isMoved = (wire: DrugRowWire) =>
    sent.some((other) => other.id && other.deleted_at && nameOf(other) === nameOf(wire));
  const late = sent.filter((wire) => !wire.id && !isMoved(wire)).map(doseOf);
  return rows.filter((row) => {
    const at = drugs.has(String(row.id)) ? -1 : late.indexOf(doseOf(asSent(row)));
    if (at >= 0) late.splice(at, 1);
    return at < 0;
  });
}

/** To be told whenever all drugs were loaded. Gives those that nobody here has heard of yet. */
export function unheardDrugs(prescriptionId: string, rows: DrugRowWire[]): DrugRowWire[] {
  const ledger = ledgerOf(prescriptionId);
  learnUnanswered(ledger, rows.map(asSent).reverse());
  return rows.filter(({ id }) => !ledger.drugs.has(String(id)));
}
