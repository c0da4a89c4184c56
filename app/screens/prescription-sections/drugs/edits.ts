import { shallowEqual } from 'react-redux';
import { put } from '@/core/store/put';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import type { DrugRow, DrugRowWire } from '@/screens/prescription/drugRows';
import {
  SET_DRUG_COLLAPSE_ARRAY,
  SET_MEDICATION,
  SET_MEDICATION_INDEX_VAL,
  UPDATE_DRUG_COLLAPSE_ARRAY,
} from '@/screens/prescription/slice';
import { finishTyping } from '../frame/typing';
import { hasCard, updateDrugCollapse, withNewDrug, withoutDrug } from './cards';

/**
 * Every change finds its row by the key, as it is by now. So one that comes late, from a lost focus or
 * an answer, neither undoes a newer one nor lands on the drug that has taken the card's place.
 */

export type RowKey = DrugRow['rowKey'];

export const drugOf = (rowKey: RowKey): DrugRow | undefined =>
  currentPrescription().medication.find((row) => row.rowKey === rowKey && hasCard(row));

const cards = () => currentPrescription().medication.filter(hasCard);

const placeOf = (rowKey: RowKey) => cards().findIndex((row) => row.rowKey === rowKey);

export function changeDrugRow(rowKey: RowKey, change: (row: DrugRow) => Partial<DrugRow>): void {
  const row = drugOf(rowKey);
  const drugObj = row && { ...row, ...change(row) };
  if (!shallowEqual(row, drugObj)) put(SET_MEDICATION_INDEX_VAL, { rowKey, drugObj });
}

function markOpened(rowKey: RowKey): void {
  const place = placeOf(rowKey);
  if (!currentPrescription().drugCollapseArray.includes(place)) put(SET_DRUG_COLLAPSE_ARRAY, place);
}

/** An autosave folds all cards but the last and those opened by hand: not one that is written in. */
export function keepOpen(rowKey: RowKey): void {
  if (cards().at(-1)?.rowKey !== rowKey) markOpened(rowKey);
}

export function toggleCard(rowKey: RowKey): void {
  finishTyping();
  const row = drugOf(rowKey);
  if (!row) return;
  const { drugCollapseArray } = currentPrescription();
  if (row.isClose) markOpened(rowKey);
  else {
    put(
      UPDATE_DRUG_COLLAPSE_ARRAY,
      updateDrugCollapse(drugCollapseArray, placeOf(rowKey), 'remove'),
    );
  }
  changeDrugRow(rowKey, ({ isClose }) => ({ isClose: !isClose }));
}

export function removeDrug(rowKey: RowKey): void {
  finishTyping();
  const row = drugOf(rowKey);
  if (!row) return;
  const { medication, drugCollapseArray } = currentPrescription();
  put(UPDATE_DRUG_COLLAPSE_ARRAY, updateDrugCollapse(drugCollapseArray, placeOf(rowKey), 'delete'));
  put(SET_MEDICATION, withoutDrug(medication, row));
}

/** Gives the key of the new card. */
export function addNewDrugTemplate(record: Partial<DrugRowWire>): RowKey {
  finishTyping();
  const { medication, drugCollapseArray } = currentPrescription();
  put(SET_MEDICATION, withNewDrug(medication, record, drugCollapseArray));
  return cards().at(-1)?.rowKey;
}
