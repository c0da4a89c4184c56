import { useState } from 'react';
import { WhatsAppBlock } from '@/components/form/WhatsAppBlock';
import { isPhoneText, validatePhoneNumber } from '@/core/text';
import { whatsAppNumber } from './patientRecord';
import type { BookingForm } from './useBookingForm';
import { INVALID_WHATSAPP } from './validation';

const labels = {
  edit: 'Change the WhatsApp number',
  cancel: 'Keep the WhatsApp number',
  accept: 'Save the WhatsApp number',
};

/** What the desk types reaches the form only with the tick. */
export function DeskWhatsApp({ form }: { form: BookingForm }) {
  const { patient, errors, change, mark } = form;
  const [typed, setTyped] = useState<string>();
  const inEffect = patient.whatsTextInputfield ?? '';
  // A message opens the editor: it would hold the booking up unseen.
  const text = typed ?? (errors.whatsApp ? inEffect : undefined);
  const close = () => {
    setTyped(undefined);
    mark({ whatsApp: '' });
  };
  const accept = () => {
    if (!validatePhoneNumber(text)) return mark({ whatsApp: INVALID_WHATSAPP });
    change({ whatsTextInputfield: text });
    close();
  };
  const input = {
    value: text ?? '',
    autoFocus: typed !== undefined,
    onSubmitEditing: accept,
    onChangeText(next: string) {
      if (isPhoneText(next)) setTyped(next);
      mark({ whatsApp: isPhoneText(next) ? '' : INVALID_WHATSAPP });
    },
  };

  return (
    <WhatsAppBlock
      hasConsented={patient.whatsapp_consent === 'True'}
      onConsent={(isOn) => change({ whatsapp_consent: isOn ? 'True' : 'False' })}
      number={`${whatsAppNumber(patient) || patient.phone_number}`}
      input={text === undefined ? undefined : input}
      error={errors.whatsApp}
      labels={labels}
      onEdit={() => setTyped(inEffect)}
      onCancel={close}
      onAccept={accept}
    />
  );
}
