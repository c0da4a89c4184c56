import { shallowEqual } from 'react-redux';
import type { DrugRow } from '@/screens/prescription/drugRows';
import type { PrescriptionState } from '@/screens/prescription/state';
import { usePrescription } from '../frame/prescriptionState';
import { isUnlistedDrug } from './matching';

export type Results = Pick<
  PrescriptionState,
  'searchList' | 'drugInstructionSearchList' | 'paginationLoading'
>;

const none: Results = { searchList: [], drugInstructionSearchList: [], paginationLoading: false };
const awaited: Results = { ...none, paginationLoading: true };

/**
 * What a card hears of the searches: the results while one of its two searching fields has the focus,
 * else only that a search runs, and that only where it hides a "Save".
 */
export function useResults(row: DrugRow, isListening: boolean): Results {
  const hasSave = isUnlistedDrug(row);
  return usePrescription(({ searchList, drugInstructionSearchList, paginationLoading }) => {
    if (isListening) return { searchList, drugInstructionSearchList, paginationLoading };
    return hasSave && paginationLoading ? awaited : none;
  }, shallowEqual);
}
