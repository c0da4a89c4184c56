import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Checkbox } from '@/components/form/Checkbox';
import { ErrorLine } from '@/components/form/ErrorLine';
import { IconButton } from '@/components/IconButton';
import { Text, textStyle } from '@/components/Text';
import { validatePhoneNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { WRONG_PHONE } from './patientForm';
import type { PatientEntry } from './usePatientForm';

/** Whether the patient is told of the appointment on WhatsApp, and at which number. */
export function WhatsAppBlock({ entry }: { entry: PatientEntry }) {
  const { form, errors, change, setError } = entry;
  const number = form.whatsapp_number;
  const [confirmed, setConfirmed] = useState(entry.prefilledNumber);
  const [isEditing, setIsEditing] = useState(false);
  // A number that stops the step has to be seen.
  if (errors.whatsapp_number && !isEditing) setIsEditing(true);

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
    <View style={styles.block}>
      <Checkbox
        multiline
        text="Get Notifications On WhatsApp"
        value={form.whatsapp_consent === 'True'}
        outlineStyle={styles.box}
        fillStyle={styles.box}
        onToggle={(isOn) => change('whatsapp_consent', isOn ? 'True' : 'False')}
      />
      {isEditing ? (
        <View style={[styles.editor, !!errors.whatsapp_number && styles.wrong]}>
          <Text variant="input">{'+91 '}</Text>
          <TextInput
            autoFocus
            accessibilityLabel="WhatsApp number"
            keyboardType="number-pad"
            maxLength={10}
            value={number}
            style={textStyle('input', styles.input)}
            onChangeText={(text) => change('whatsapp_number', text)}
          />
          <IconButton
            icon="close"
            label="Keep the number"
            size={22}
            onPress={() => close(confirmed)}
          />
          <IconButton icon="check" label="Use this number" size={22} onPress={confirm} />
        </View>
      ) : (
        <View style={styles.row}>
          <Text variant="caption" style={styles.rest}>
            {'* notifications will be sent to  '}
            <Text variant="strong" style={styles.number}>{`+91\u00a0${number}`}</Text>
          </Text>
          <IconButton
            icon="pencil-outline"
            label="Edit WhatsApp number"
            size={22}
            onPress={() => setIsEditing(true)}
          />
        </View>
      )}
      <ErrorLine text={errors.whatsapp_number} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    paddingTop: 12,
    paddingBottom: 4,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  box: { width: 22, height: 22 },
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  number: { color: palette.primary },
  editor: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginVertical: 8,
    marginRight: 12,
    paddingLeft: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.primary,
    backgroundColor: palette.white,
  },
  wrong: { borderColor: palette.red2 },
  input: { flex: 1, minWidth: 0, height: 44, padding: 0 },
});
