import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { palette } from '@/core/theme';
import { PostText } from '../compose/DraftParts';
import { StepBar } from '../parts/Bars';
import { TextButton } from '../parts/TextButton';

interface Props {
  /** The post's text as it stands. */
  title: string;
  saveAction: (text: string) => void;
  close: () => void;
}

export function EditPostModal({ title, saveAction, close }: Props) {
  const [text, setText] = useState(title);
  return (
    <SystemModal animationType="none" onRequestClose={close}>
      <Screen withOutHeader backgroundColor={palette.warmGrey4}>
        <StepBar title="Edit Content" close={close}>
          <TextButton
            title="Save"
            variant="header"
            style={styles.save}
            onPress={() => saveAction(text)}
          />
        </StepBar>
        <View style={styles.page}>
          <PostText autoFocus fills value={text} onChangeText={setText} />
        </View>
      </Screen>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  save: { paddingHorizontal: 8 },
  page: { flex: 1, paddingBottom: 16 },
});
