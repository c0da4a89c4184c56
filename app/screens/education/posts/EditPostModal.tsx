/*
 * A full-screen editor for the text of a post. It works on its own copy of the text, hands that to
 * `saveAction`, and closes itself only when the answer says the words were kept.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { Veil } from '@/components/Veil';
import { palette } from '@/core/theme';
import { PostText } from '../compose/DraftParts';
import { StepBar } from '../parts/Bars';
import { TextButton } from '../parts/TextButton';

interface Props {
  /** The post's text as it stands. */
  title: string;
  /** Answers whether the new words were kept. */
  saveAction: (text: string) => Promise<boolean>;
  /**
   * Has to bear a second call: leaving during a save doesn't stop it, and a kept save calls this
   * again.
   */
  close: () => void;
}

export function EditPostModal({ title, saveAction, close }: Props) {
  // The title counts at mounting only. A later change of it doesn't overwrite what is being typed.
  const [text, setText] = useState(title);
  const [isSaving, setIsSaving] = useState(false);
  const save = async () => {
    setIsSaving(true);
    // On success `isSaving` stays true, so Save can't be pressed again while the modal goes. On a
    // refusal the veil lifts and the typed text is still there.
    if (await saveAction(text)) close();
    else setIsSaving(false);
  };
  return (
    <SystemModal animationType="none" onRequestClose={close}>
      <Screen withOutHeader backgroundColor={palette.warmGrey4}>
        <StepBar title="Edit Content" close={close}>
          <TextButton
            title="Save"
            variant="header"
            disabled={isSaving}
            style={styles.save}
            onPress={save}
          />
        </StepBar>
        <View style={styles.page}>
          <PostText autoFocus fills value={text} onChangeText={setText} />
          {isSaving && <Veil />}
        </View>
      </Screen>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  save: { paddingHorizontal: 8 },
  page: { flex: 1, paddingBottom: 16 },
});
