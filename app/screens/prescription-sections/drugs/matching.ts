import { IstLetterCapStr } from '@/core/text';
import type { DrugRow } from '@/screens/prescription/drugRows';
import type { DrugSearchItem, InstructionSearchItem, TermChip } from '@/screens/prescription/types';

/** How a typed drug name or instruction is tied to what a search has found. */

type Change = Partial<DrugRow>;

const keyOf = (text: string | null | undefined) => (text ?? '').trim().toLowerCase();

export const isSameText = (one?: string, other?: string): boolean => keyOf(one) === keyOf(other);

/** The entry's spelling, unless that would take away a blank that was just typed. */
const spelling = (typed: string, found: string) =>
  IstLetterCapStr(typed.toLowerCase() === found.toLowerCase() ? found : typed);

/** The one list of results may still hold the terms of another step. */
export const drugsAmong = (found: readonly (TermChip | DrugSearchItem)[]): DrugSearchItem[] =>
  found.filter((entry) => 'drug_name' in entry);

/** It has a name, which is neither the catalogue's nor one of the doctor's own. */
export const isUnlistedDrug = (row: DrugRow): boolean =>
  row.drug_name.trim() !== '' && !row.drug_id && !row.knowledge_base_drug_id;

/** Nothing that was known of the former drug stays with the new name. */
export function typedName(drug_name: string, found: readonly DrugSearchItem[]): Change {
  const unlinked = {
    drug_name,
    drug_id: '',
    knowledge_base_drug_id: '',
    isAddedByDoctor: undefined,
    packaging: '',
    salt_composition: '',
  };
  return { ...unlinked, ...drugIdCheckInSearchList(unlinked, found) };
}

/** Of several entries of one name the last counts, unless the doctor has picked another of them. */
export function drugIdCheckInSearchList(
  row: Pick<DrugRow, 'drug_name' | 'drug_id' | 'knowledge_base_drug_id'>,
  found: readonly DrugSearchItem[],
): Change {
  if (!keyOf(row.drug_name)) return {};
  const namesakes = found.filter(({ drug_name }) => isSameText(drug_name, row.drug_name));
  const linkedTo = row.knowledge_base_drug_id || row.drug_id;
  const entry = namesakes.find((one) => one.doctor_drug_id === linkedTo) ?? namesakes.at(-1);
  if (!entry) return {};
  const { doctor_drug_id: id, isAddedByDoctor, packaging, salt_composition } = entry;
  return {
    drug_name: spelling(row.drug_name, entry.drug_name),
    drug_id: isAddedByDoctor ? '' : id,
    knowledge_base_drug_id: isAddedByDoctor ? id : '',
    isAddedByDoctor,
    packaging,
    salt_composition,
  };
}

export const pickedDrug = (entry: DrugSearchItem): Change => ({
  drug_name: IstLetterCapStr(entry.drug_name),
  drug_id: entry.doctor_drug_id,
  knowledge_base_drug_id: entry.isAddedByDoctor ? entry.doctor_drug_id : null,
  isAddedByDoctor: entry.isAddedByDoctor,
  packaging: entry.packaging,
  salt_composition: entry.salt_composition,
});

/** A typed instruction is its own slug. */
export const isInstructionLinked = (row: DrugRow): boolean =>
  !!row.knowledge_base_drug_instruction_id || !isSameText(row.instruction_slug, row.instruction);

const ownIdOf = (entry: InstructionSearchItem) =>
  entry.knowledge_base_drug_instruction_id || entry.knowledge_base_id || null;

export function typedInstruction(
  instruction: string,
  row: DrugRow,
  found: readonly InstructionSearchItem[],
): Change {
  const words = instruction.trim();
  const match = found.find(({ title }) => isSameText(title, words));
  const isReworded = words !== (row.instruction ?? '').trim();
  return {
    instruction,
    ...(isReworded && { instruction_slug: words, knowledge_base_drug_instruction_id: null }),
    ...(match?.slug && { instruction_slug: match.slug }),
    ...(match && ownIdOf(match) && { knowledge_base_drug_instruction_id: ownIdOf(match) }),
  };
}

export function pickedInstruction(
  entry: InstructionSearchItem,
  instruction = IstLetterCapStr(entry.title),
): Change {
  return {
    instruction,
    instruction_slug: entry.slug || instruction,
    knowledge_base_drug_instruction_id: ownIdOf(entry),
  };
}

/** When results arrive after the typing. */
export function matchedInstruction(
  { instruction = '' }: DrugRow,
  found: readonly InstructionSearchItem[],
): Change {
  const entry = found.filter(({ title }) => title && isSameText(title, instruction)).at(-1);
  return entry ? pickedInstruction(entry, spelling(instruction, entry.title)) : {};
}
