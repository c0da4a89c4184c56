import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossKeyboardModal } from '@/components/modals/DynamicCrossKeyboardModal';
import { Text } from '@/components/Text';
import { LineBox } from '../frame/LineBox';

interface Props {
  header: string;
  renameString: string;
  onButtonPress: (text: string) => void;
  /** Also called before a new heading is handed over. */
  onClose: () => void;
}

export function RenameModal({ header, renameString, onButtonPress, onClose }: Props) {
  const [text, setText] = useState(renameString);
  const save = () => {
    if (text === '') return;
    Keyboard.dismiss();
    onClose();
    onButtonPress(text);
  };
  return (
    <DynamicCrossKeyboardModal
      footer={<Button title="Save" disabled={text === ''} style={styles.save} onPress={save} />}
      onClose={onClose}
      onRequestClose={onClose}
    >
      <Text variant="title" accessibilityRole="header" text={header} />
      <LineBox
        autoFocus
        selectTextOnFocus
        accessibilityLabel="Heading"
        value={text}
        maxLength={30}
        style={styles.input}
        onChangeText={setText}
        onSubmitEditing={save}
      />
    </DynamicCrossKeyboardModal>
  );
}

const styles = StyleSheet.create({
  input: { marginTop: 16 },
  save: { height: 50 },
});
