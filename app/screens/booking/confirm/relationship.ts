import { nationalNumber } from '@/core/text';
import { getAge } from '@/services/parsers';
import type { RelationshipForm } from '../journey';
import type { CaregiverDetails, Code } from '../records';

/** The third step's form: who books for whom, and what that person has to show. */

export const SELF = 0;
export const UNSAID = -1;
export const RELATIONSHIPS = ['Family/Friend(Caregiver)', 'Healthcare Professional'];

export type RelationshipErrors = Partial<Record<keyof RelationshipForm, string>>;

export const noCaregiver = {
  patientPhone: '',
  caregiverName: '',
  caregiverEmail: '',
  caregivergovtID: '',
  caregiverageProof: [],
  is_accept_non_self_terms: false,
} satisfies Partial<RelationshipForm>;

export const hasCaregiver = ({ registration_type }: RelationshipForm): boolean =>
  registration_type === 1 || registration_type === 2;

/** The caregiver whom the login, or else the follow-up's patient, has named before. */
export function autopopulateCaregiver(known: (CaregiverDetails | undefined)[]) {
  const caregiver = known.find(Boolean);
  if (!caregiver) return {};
  return {
    caregiverName: caregiver.caregiver_name ?? '',
    caregiverEmail: caregiver.caregiver_email ?? '',
    caregivergovtID: caregiver.caregiver_govt_id ?? '',
    patientPhone: nationalNumber(caregiver.patient_phone),
  };
}

/** The details stand fast only where both sources name somebody. */
export const isCaregiverEditable = (known: (CaregiverDetails | undefined)[]): boolean =>
  known.some((caregiver) => !caregiver || caregiver.caregiver_name === '');

/** An account that doesn't say who registered it counts as the patient's own. */
export function initialRelationship(
  registrationType: Code | undefined,
  known: (CaregiverDetails | undefined)[],
): RelationshipForm {
  const code = Number.parseInt(String(registrationType), 10);
  const form = { ...noCaregiver, registration_type: code, is_accept_terms: false };
  // Who books for themself sends nobody else's papers along.
  if (!hasCaregiver(form)) return { ...form, registration_type: SELF };
  return { ...form, ...autopopulateCaregiver(known) };
}

/** At 18 a patient doesn't count as an adult yet. Without a date of birth (YYYY-MM-DD), one does. */
export const isAdult = (dateOf: string | undefined, now: Date): boolean =>
  !dateOf || dateOf.length < 2 || getAge(dateOf.split('-'), now) > 18;

export interface Demands {
  /** The caregiver's name. */
  name: boolean;
  /** The caregiver's government ID and proof of age. */
  papers: boolean;
}

const TERMS = 'please accept the above terms';

export function validateAllFields(form: RelationshipForm, demands: Demands): RelationshipErrors {
  const isCared = hasCaregiver(form);
  const needsPapers = isCared && demands.papers;
  const checks: [keyof RelationshipForm, isWrong: boolean, text: string][] = [
    ['registration_type', form.registration_type === UNSAID, 'Please select the relationship'],
    ['is_accept_terms', !form.is_accept_terms, TERMS],
    ['is_accept_non_self_terms', isCared && !form.is_accept_non_self_terms, TERMS],
    [
      'caregiverName',
      isCared && demands.name && !form.caregiverName.trim(),
      'Please enter a caregiver name',
    ],
    [
      'caregivergovtID',
      needsPapers && !form.caregivergovtID.trim(),
      'Please enter a caregiver govt id',
    ],
    [
      'caregiverageProof',
      needsPapers && form.caregiverageProof.length === 0,
      'Please select an age proof.',
    ],
  ];
  return Object.fromEntries(
    checks.filter(([, isWrong]) => isWrong).map(([field, , text]) => [field, text]),
  );
}
