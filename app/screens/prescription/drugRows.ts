import { IstLetterCapStr } from '@/core/text';
import { readDose } from './drugText';

export interface Frequency {
  /** The dosing pattern, such as "1-0-1". */
  title: string;
  details: string;
  slug?: string;
}

/** One drug of the prescription that is being written. */
export interface DrugRow {
  /** Tells the row from all others while it is edited, moved and saved. The slice gives it one. */
  rowKey?: number;
  drug_name: string;
  frequency_extended: Frequency;
  frequency?: string;
  frequency_slug?: string;
  duration?: string;
  duration_slug?: string;
  instruction?: string;
  instruction_slug?: string;
  quantity?: string | number | null;
  unit?: string | null;
  /** Its id in the catalogue. */
  drug_id?: string | null;
  /** Its id on this prescription, once it is saved. */
  doctor_drug_id?: string;
  appointment_prescription_id?: string;
  /** Its id among the drugs that the doctor has added. */
  knowledge_base_drug_id?: string | null;
  knowledge_base_drug_instruction_id?: string | null;
  /** Set for a saved drug that was taken off the prescription. */
  deleted_at?: string | null;
  /** Its card is collapsed. */
  isClose?: boolean;
  isAddedByDoctor?: boolean;
  /** Known of a drug that was picked from a search; they are not sent. */
  packaging?: string;
  salt_composition?: string;
}

/** The same as the backend writes it. */
export interface DrugRowWire {
  id?: string;
  drug: string;
  /** The title and the details of the frequency, joined by a comma. */
  frequency?: string | null;
  frequency_slug?: string | null;
  frequency_extended?: Partial<Frequency> | null;
  duration?: string | null;
  duration_slug?: string | null;
  instructions?: string | null;
  instructions_slug?: string | null;
  quantity?: string | number | null;
  unit?: string | null;
  drug_master_id?: string | null;
  appointment_prescription_id?: string;
  knowledge_base_drug_id?: string | null;
  knowledge_base_drug_instruction_id?: string | null;
  knowledge_base_id?: string | null;
  deleted_at?: string | null;
}

export const REMOVED = 'NOW()';

/** A row written elsewhere may have its dose as one text only: read from there, it isn't lost. */
function doseOf({ frequency, frequency_slug, frequency_extended, ...row }: Partial<DrugRowWire>) {
  const { title, details, slug } = frequency_extended ?? {};
  const read = title || details ? undefined : readDose(frequency ?? '');
  return {
    frequency_extended: {
      title: read?.frequency_extended.title ?? title ?? '',
      details: read?.frequency_extended.details ?? details ?? '',
      slug: slug || frequency_slug || '',
    },
    quantity: read?.quantity ?? row.quantity ?? null,
    unit: read?.unit ?? row.unit ?? null,
  };
}

/** A drug of a template is new here: it has no id yet. */
export function parseDrugRespToReducer(
  wire: Partial<DrugRowWire> = {},
  fromTemplate = false,
): DrugRow {
  const row: DrugRow = {
    appointment_prescription_id: wire.appointment_prescription_id,
    drug_name: IstLetterCapStr(wire.drug),
    frequency: wire.frequency ?? '',
    frequency_slug: wire.frequency_extended?.slug || (wire.frequency_slug ?? ''),
    duration: wire.duration ?? '',
    duration_slug: wire.duration_slug ?? '',
    instruction: IstLetterCapStr(wire.instructions),
    instruction_slug: wire.instructions_slug ?? '',
    drug_id: wire.drug_master_id,
    ...doseOf(wire),
    knowledge_base_drug_instruction_id:
      wire.knowledge_base_drug_instruction_id || wire.knowledge_base_id || null,
    deleted_at: wire.deleted_at || null,
    knowledge_base_drug_id: wire.knowledge_base_drug_id || null,
  };
  return wire.id && !fromTemplate ? { ...row, doctor_drug_id: String(wire.id) } : row;
}

function instructionSlug({ instruction, instruction_slug }: DrugRow): string | null {
  const isSame = instruction?.toLowerCase() === instruction_slug?.toLowerCase();
  return (isSame ? IstLetterCapStr(instruction_slug).trim() : instruction_slug) || null;
}

export function parseDrugReducerToResp(
  row: Partial<DrugRow> = {},
  fromTemplate = false,
): DrugRowWire {
  const { title = '', details = '', slug } = row.frequency_extended ?? {};
  const isOfCatalogue = row.drug_id && !row.isAddedByDoctor && !row.knowledge_base_drug_id;
  return {
    drug: IstLetterCapStr(row.drug_name),
    frequency: `${title},${details}`,
    frequency_slug: slug,
    duration: row.duration ?? '',
    duration_slug: row.duration_slug || null,
    instructions: IstLetterCapStr(row.instruction).trim(),
    instructions_slug: instructionSlug(row as DrugRow),
    drug_master_id: isOfCatalogue ? row.drug_id : null,
    frequency_extended: { title, details, slug },
    deleted_at: row.deleted_at || null,
    knowledge_base_drug_id: row.knowledge_base_drug_id || null,
    quantity: row.quantity || null,
    unit: row.unit || null,
    ...(row.knowledge_base_drug_instruction_id && {
      knowledge_base_drug_instruction_id: row.knowledge_base_drug_instruction_id,
    }),
    ...(row.doctor_drug_id && !fromTemplate && { id: row.doctor_drug_id }),
  };
}
