import { useState } from 'react';
import { useOnLaterChange } from '@/core/useOnChange';
import {
  addToBooking,
  bookAppointmentObject,
  caregiverObjectDetail,
  followUpcaregiverObjectDetail,
  followUpPopulate,
  keepRelationshipDraft,
  type RelationshipForm,
  relationshipDraft,
} from '../journey';
import type { ConfirmStepParams } from '../params';
import { isAtClinic } from '../patient/patientForm';
import {
  autopopulateCaregiver,
  initialRelationship,
  isAdult,
  isCaregiverEditable,
  noCaregiver,
  type RelationshipErrors,
  SELF,
  UNSAID,
  validateAllFields,
} from './relationship';

/** Of a follow-up's patient first, though somebody else was chosen before; else of the chosen person. */
function knownCaregivers() {
  const known = [caregiverObjectDetail.populate, followUpcaregiverObjectDetail.populate];
  return bookAppointmentObject.is_follow_up ? known.reverse() : known;
}

function opened({ selectedPatient }: ConfirmStepParams, isPaymentLink: boolean): RelationshipForm {
  if (isPaymentLink) return { ...initialRelationship(SELF, []), is_accept_terms: true };
  const registrationType = selectedPatient
    ? selectedPatient.registrationType
    : followUpPopulate.populate?.registration_type;
  return relationshipDraft ?? initialRelationship(registrationType, knownCaregivers());
}

/** What is entered in the third step, and what is missing. */
export function useRelationship(params: ConfirmStepParams, isPaymentLink: boolean) {
  const [form, setForm] = useState(() => opened(params, isPaymentLink));
  const [errors, setErrors] = useState<RelationshipErrors>({});
  useOnLaterChange([form], () => keepRelationshipDraft(form));
  const isRemote = !isAtClinic(bookAppointmentObject.consultation_type);
  const demands = { name: isRemote, papers: isRemote && !isAdult(params.dateOf, new Date()) };

  function change(changes: Partial<RelationshipForm>) {
    setForm((now) => ({ ...now, ...changes }));
    setErrors((now) =>
      Object.fromEntries(Object.entries(now).filter(([field]) => !(field in changes))),
    );
  }

  return {
    form,
    errors,
    demands,
    isEditable: isCaregiverEditable(knownCaregivers()),
    change,
    chooseSelf() {
      change({ ...noCaregiver, registration_type: SELF });
      addToBooking(noCaregiver);
    },
    chooseSomeoneElse: () =>
      change({ ...autopopulateCaregiver(knownCaregivers()), registration_type: UNSAID }),
    /** Copies the form into the booking, shows what is missing, and says whether anything is. */
    validate(): boolean {
      addToBooking({ ...form, caregiverEmail: form.caregiverEmail.trim().toLowerCase() });
      const found = validateAllFields(form, demands);
      setErrors(found);
      return Object.keys(found).length === 0;
    },
  };
}

export type Relationship = ReturnType<typeof useRelationship>;
