import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import type { PickedFile } from '@/components/documents/fileRecord';
import { type FileSource, isTooLarge, sayTooLarge } from '@/components/documents/pickFile';
import { UploadPrescriptionModal } from '@/components/documents/UploadPrescriptionModal';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface ChooseProps {
  disabled?: boolean;
  pick: (source: FileSource) => Promise<PickedFile | null>;
  /** Given a file within the limit. */
  onPicked: (file: PickedFile) => void;
}

/** "Choose", with the sheet that asks where the file comes from. A cancelled pick leaves it open. */
export function ChooseFile({ disabled, pick, onPicked }: ChooseProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const from = (source: FileSource) => async () => {
    const file = await pick(source);
    if (!file) return;
    close();
    if (isTooLarge(file)) sayTooLarge();
    else onPicked(file);
  };
  return (
    <View style={styles.choose}>
      <Button
        variant="secondary"
        title="Choose"
        icon="paperclip"
        disabled={disabled}
        style={styles.button}
        onPress={() => setIsOpen(true)}
      />
      <Text variant="action" style={styles.limit}>
        MAX FILE :20 MB
      </Text>
      <SystemModal visible={isOpen} animationType="fade" onRequestClose={close}>
        <UploadPrescriptionModal
          isUploadDocument
          close={close}
          documentBttnPressed={from('Document')}
          cameraBttnPressed={from('Camera')}
          galleryBttnPressed={from('Gallery')}
        />
      </SystemModal>
    </View>
  );
}

interface RowProps {
  name: string;
  /** Where a picture lies on the device. */
  thumbnail?: string;
  onDelete: () => void;
}

export function AttachedFile({ name, thumbnail, onDelete }: RowProps) {
  return (
    <View style={styles.row}>
      {thumbnail ? (
        <Image source={{ uri: thumbnail }} accessible={false} style={styles.thumbnail} />
      ) : (
        <Icon name="file-document-outline" size={26} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <IconButton
        icon="trash-can-outline"
        label={`Delete ${name}`}
        color={palette.red2}
        size={22}
        onPress={onDelete}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  choose: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { height: 40, paddingHorizontal: 20 },
  limit: { color: palette.red2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  thumbnail: { width: 30, height: 30, borderRadius: 4 },
  name: { flex: 1 },
});
