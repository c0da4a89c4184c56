import { showSnackBar } from '@/core/notices/snackbar';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { saveDrugList } from '@/screens/prescription/save';
import {
  SET_DIAGNOSIS,
  SET_MEDICATION,
  SET_SUGGESTED_INVESTIGATIONS,
  UPDATE_DRUG_COLLAPSE_ARRAY,
} from '@/screens/prescription/slice';
import { drugsForTemplate, drugsFromTemplate } from './templates';

/** All in which the templates of the three sections differ. */
export interface TemplateSection {
  /** In the block's title and its radio line. */
  title: string;
  /** In all other texts. */
  noun: string;
  /** The field of the listing. */
  list: 'drug_templates' | 'suggested_investigation_template' | 'dignosis_template';
  section_name: 'drug' | 'suggested_investigation' | 'diagnosis';
  sentName: (typed: string) => string;
  /** The section as it is kept. Nothing when it can't be saved now, which is then said. */
  content: () => Promise<object | undefined>;
  apply: (section_details: unknown) => void;
}

const listOf = (value: unknown) => (Array.isArray(value) ? value : []);
const lowerCase = (name: string) => name.toLowerCase();

export const templateSections = {
  drugs: {
    title: 'Drug',
    noun: 'Drug',
    list: 'drug_templates',
    section_name: 'drug',
    sentName: lowerCase,
    content: async () => {
      const { prescription_id } = currentPrescription();
      const { ok, message } = await saveDrugList({ keepsCards: true });
      const now = currentPrescription();
      if (ok && now.prescription_id === prescription_id) {
        return drugsForTemplate(now.medication, prescription_id);
      }
      showSnackBar(`Template not saved: ${message || 'Failed to add drugs'}`, palette.lightRed);
      return undefined;
    },
    apply: (details) => {
      const { medication, prescription_id } = currentPrescription();
      put(UPDATE_DRUG_COLLAPSE_ARRAY, []);
      put(SET_MEDICATION, drugsFromTemplate(listOf(details), medication, prescription_id));
      // After a failure the autosave line says so, and its next tick sends them again.
      void saveDrugList({ keepsCards: true });
    },
  },
  investigations: {
    title: 'S. Investigation',
    noun: 'Investigation',
    list: 'suggested_investigation_template',
    section_name: 'suggested_investigation',
    sentName: lowerCase,
    content: async () => {
      const { suggestedInvestigations } = currentPrescription();
      const value = suggestedInvestigations.map((chip) => ({ ...chip, id: 1, value: chip.title }));
      put(SET_SUGGESTED_INVESTIGATIONS, value);
      return { value, name: 'suggested_investigation', options: [] };
    },
    apply: (details) => put(SET_SUGGESTED_INVESTIGATIONS, listOf(Object(details).value)),
  },
  diagnosis: {
    title: 'Diagnosis',
    noun: 'Diagnosis',
    list: 'dignosis_template',
    section_name: 'diagnosis',
    sentName: (name) => name.trim(),
    content: async () => currentPrescription().diagnosis,
    apply: (details) => put(SET_DIAGNOSIS, listOf(details)),
  },
} satisfies Record<string, TemplateSection>;
