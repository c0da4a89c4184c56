import { useAppSelector } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import { SET_ISTEMPLATE_UPDATED } from '@/screens/prescription/slice';
import type { PrescriptionState } from '@/screens/prescription/state';

/** One part of the open prescription. Each field asks for its own, so that typing redraws no other. */
export function usePrescription<Part>(
  select: (prescription: PrescriptionState) => Part,
  isSame?: (one: Part, other: Part) => boolean,
): Part {
  return useAppSelector((state) => select(state.prescriptionReducer), isSame);
}

export const useIsSelected = (section: string): boolean =>
  usePrescription(({ selectedMenuOptions }) => !!selectedMenuOptions[section]?.selection);

export const markTemplateChanged = () => put(SET_ISTEMPLATE_UPDATED, true);
