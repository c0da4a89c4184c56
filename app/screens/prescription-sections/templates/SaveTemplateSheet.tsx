import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossKeyboardModal } from '@/components/modals/DynamicCrossKeyboardModal';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { LineBox } from '../frame/LineBox';
import type { SaveOutcome } from './useTemplates';

interface Props {
  /** "Drug", "Investigation" or "Diagnosis". */
  noun: string;
  /** That of the selected template. */
  startName: string;
  onSave: (name: string, mayOverride: boolean) => Promise<SaveOutcome>;
  onClose: () => void;
}

/** Asks for a template's name, and whether one that has it is to be overridden. */
export function SaveTemplateSheet({ noun, startName, onSave, onClose }: Props) {
  const [name, setName] = useState(startName);
  const [isTaken, setIsTaken] = useState(false);
  const [isSaving, setIsSaving] = useState(false);

  const save = async () => {
    if (isSaving) return;
    Keyboard.dismiss();
    setIsSaving(true);
    const outcome = await onSave(name, isTaken);
    setIsSaving(false);
    if (outcome === 'taken') setIsTaken(true);
    if (outcome === 'saved') onClose();
  };

  const footer = (
    <View style={styles.buttons}>
      <Button
        variant="secondary"
        title={isTaken ? 'No' : 'Cancel'}
        style={styles.button}
        onPress={onClose}
      />
      <Button
        title={isTaken ? 'Yes' : 'Save'}
        disabled={name.trim() === ''}
        loading={isSaving}
        style={styles.button}
        onPress={save}
      />
    </View>
  );
  return (
    <DynamicCrossKeyboardModal footer={footer} onClose={onClose} onRequestClose={onClose}>
      <Text variant="title" accessibilityRole="header" text={`Save ${noun} Template`} />
      <LineBox
        autoFocus
        accessibilityLabel={`${noun} Template Name`}
        placeholder={`${noun} Template Name`}
        value={name}
        isWrong={isTaken}
        style={styles.name}
        onChangeText={(text) => {
          // The question was about the former name: "Yes" must not overwrite another template.
          setIsTaken(false);
          setName(text);
        }}
      />
      {isTaken && (
        <Text accessibilityRole="alert" accessibilityLiveRegion="polite" style={styles.taken}>
          The template already exists. Would you like to override?
        </Text>
      )}
    </DynamicCrossKeyboardModal>
  );
}

const styles = StyleSheet.create({
  name: { marginTop: 16 },
  taken: { marginTop: 8, color: palette.NVRRed },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  button: { width: 120, height: 44 },
});
