import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { ErrorLine } from '@/components/form/ErrorLine';
import { IconButton } from '@/components/IconButton';
import { Text, textStyle } from '@/components/Text';
import { validatePhoneNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { isDigits, PHONE_LENGTH, whatsAppNumber } from './patientRecord';
import type { BookingForm } from './useBookingForm';
import { INVALID_WHATSAPP } from './validation';

/** Whether the patient hears from the practice on WhatsApp, and under which number. */
export function WhatsAppBlock({ form }: { form: BookingForm }) {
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

  return (
    <View style={styles.block}>
      <Checkbox
        text="Get Notifications On WhatsApp"
        value={patient.whatsapp_consent === 'True'}
        onToggle={(isOn) => change({ whatsapp_consent: isOn ? 'True' : 'False' })}
      />
      {text === undefined ? (
        <View style={styles.row}>
          <Text variant="caption" style={styles.fill}>
            {'* notifications will be sent to  '}
            <Text variant="action">
              {`+91\u00a0${whatsAppNumber(patient) || patient.phone_number}`}
            </Text>
          </Text>
          <IconButton
            icon="pencil-outline"
            label="Change the WhatsApp number"
            size={20}
            onPress={() => setTyped(inEffect)}
          />
        </View>
      ) : (
        <View style={[styles.row, styles.editor, Boolean(errors.whatsApp) && styles.failed]}>
          <Text variant="input" text="+91 " />
          <TextInput
            accessibilityLabel="WhatsApp number"
            autoFocus={typed !== undefined}
            keyboardType="number-pad"
            maxLength={PHONE_LENGTH}
            value={text}
            style={[textStyle('input'), styles.fill, styles.input]}
            onSubmitEditing={accept}
            onChangeText={(next) => {
              if (isDigits(next)) setTyped(next);
              mark({ whatsApp: isDigits(next) ? '' : INVALID_WHATSAPP });
            }}
          />
          <IconButton icon="close" label="Keep the WhatsApp number" size={20} onPress={close} />
          <IconButton icon="check" label="Save the WhatsApp number" size={20} onPress={accept} />
        </View>
      )}
      <ErrorLine text={errors.whatsApp} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { paddingTop: 4 },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1, minWidth: 0 },
  editor: {
    marginTop: 12,
    marginBottom: 4,
    paddingLeft: 15,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.primary,
  },
  failed: { borderColor: palette.red2 },
  input: { height: 44, paddingVertical: 0 },
});
