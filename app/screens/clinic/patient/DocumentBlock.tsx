import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { type FileSource, pickFile } from '@/components/documents/pickFile';
import { UploadPrescriptionModal } from '@/components/documents/UploadPrescriptionModal';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { bookingDocuments } from '../booking/documents';
import { Headed } from '../booking/parts';
import { useBooking } from '../booking/state';

/** Earlier reports that the patient has brought. */
export function DocumentBlock() {
  const listed = useBooking((booking) => booking.documentsList);
  const { screenWidth: width, screenHeight: height } = useWindowSize();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);

  const pickFrom = (source: FileSource) => async () => {
    const documents = bookingDocuments();
    const picked = await pickFile(source, { width, height });
    if (!picked) return;
    close();
    await documents.checkFileSizeAndUpload(picked);
  };

  return (
    <Headed heading="Upload Documents" style={styles.block}>
      <Text
        variant="caption"
        text="Upload any previous medical transcripts, test results, diagnostic reports "
      />
      <Button
        title="CHOOSE FILE"
        icon="upload-outline"
        style={styles.button}
        onPress={() => {
          Keyboard.dismiss();
          setIsOpen(true);
        }}
      />
      <Text variant="caption" style={styles.limit} text="MAX FILE SIZE : 20 MB" />
      {listed.map((document) => (
        <View key={document.document_path} style={styles.document}>
          <Icon name="file-document-outline" size={20} />
          <Text numberOfLines={1} style={styles.title} text={document.document_title} />
          <IconButton
            icon="delete-outline"
            label={`Delete ${document.document_title}`}
            size={20}
            onPress={() => bookingDocuments().remove(document)}
          />
        </View>
      ))}
      {isOpen && (
        <SystemModal animationType="fade" onRequestClose={close}>
          <UploadPrescriptionModal
            isUploadDocument
            close={close}
            documentBttnPressed={pickFrom('Document')}
            cameraBttnPressed={pickFrom('Camera')}
            galleryBttnPressed={pickFrom('Gallery')}
          />
        </SystemModal>
      )}
    </Headed>
  );
}

const styles = StyleSheet.create({
  block: { marginVertical: 8 },
  button: { height: 40, alignSelf: 'flex-start', paddingHorizontal: 20 },
  limit: { color: palette.red2 },
  document: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  title: { flex: 1 },
});
