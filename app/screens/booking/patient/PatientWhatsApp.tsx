import { useState } from 'react';
import { WhatsAppBlock } from '@/components/form/WhatsAppBlock';
import { validatePhoneNumber } from '@/core/text';
import { WRONG_PHONE } from './patientForm';
import type { PatientEntry } from './usePatientForm';

const labels = {
  edit: 'Edit WhatsApp number',
  cancel: 'Keep the number',
  accept: 'Use this number',
};

/** The patient types into the form itself; the cross brings the confirmed number back. */
export function PatientWhatsApp({ entry }: { entry: PatientEntry }) {
  const { form, errors, change, setError } = entry;
  const number = form.whatsapp_number;
  const [confirmed, setConfirmed] = useState(entry.prefilledNumber);
  const [isEditing, setIsEditing] = useState(false);
  // A number that stops the step has to be seen.
  if (errors.whatsapp_number && !isEditing) setIsEditing(true);

  const type = (text: string) => change('whatsapp_number', text);

  function close(kept: string) {
    setConfirmed(kept);
    change('whatsapp_number', kept);
    setIsEditing(false);
  }

  function confirm() {
    if (validatePhoneNumber(number) && number.length === 10) close(number);
    else setError('whatsapp_number', WRONG_PHONE);
  }

  return (
    <WhatsAppBlock
      hasConsented={form.whatsapp_consent === 'True'}
      onConsent={(isOn) => change('whatsapp_consent', isOn ? 'True' : 'False')}
      number={number}
      input={isEditing ? { value: number, autoFocus: true, onChangeText: type } : undefined}
      error={errors.whatsapp_number}
      labels={labels}
      onEdit={() => setIsEditing(true)}
      onCancel={() => close(confirmed)}
      onAccept={confirm}
    />
  );
}
