import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import {
  chooseDocument,
  type FileSource,
  isTooLarge,
  pickFile,
  sayTooLarge,
} from '@/components/documents/pickFile';
import { UploadPrescriptionModal } from '@/components/documents/UploadPrescriptionModal';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedLine } from '@/components/lists/FailedLine';
import { SystemModal } from '@/components/modals/SystemModal';
import { useWindowSize } from '@/components/useWindowSize';
import { useOnChange } from '@/core/useOnChange';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { usePrescription } from '../frame/prescriptionState';
import { StepCard } from '../frame/StepCard';
import { finishTyping } from '../frame/typing';
import { fetchFiles, uploadAllFiles } from './attachments';
import { FileRow } from './FileRow';

interface Props {
  /** The list has been loaded, and the card has its height. */
  onListed: () => void;
  ref: Ref<View>;
}

/** What the practice has attached to the prescription's appointment. */
export function FilesCard({ onListed, ref }: Props) {
  const appointmentId = usePrescription(({ appointment_id }) => appointment_id);
  const files = usePrescription(({ uploadedFiles }) => uploadedFiles);
  const [face, setFace] = useState<'loading' | 'failed' | 'ready'>('loading');
  const [isChoosing, setIsChoosing] = useState(false);
  const { screenWidth: width, screenHeight: height } = useWindowSize();

  const list = async () => {
    setFace('loading');
    setFace((await fetchFiles(appointmentId)) ? 'ready' : 'failed');
  };
  useOnChange([], () => void list());
  useOnChange([face], () => {
    if (face === 'ready') onListed();
  });

  const close = () => setIsChoosing(false);
  const checkFileSizeAndUpload = (source: FileSource) => async () => {
    const file = await (source === 'Gallery'
      ? chooseDocument(['image/*']).catch(() => null)
      : pickFile(source, { width, height }));
    if (!file) return;
    if (isTooLarge(file)) return sayTooLarge();
    close();
    await uploadAllFiles(file, appointmentId);
  };

  const without = {
    loading: <LoadingIndicator additionalStyles={styles.spinner} />,
    failed: <FailedLine text="The files could not be loaded" onRetry={list} />,
    ready: (
      <EmptyView picture={<NoDocumentsArt width={250} height={120} />} title="No Files Found" />
    ),
  };
  return (
    <View ref={ref} collapsable={false}>
      <StepCard
        header="Files"
        rightIcon="upload-outline"
        rightIconLabel="Upload a file"
        rightIconOnPress={() => {
          finishTyping();
          setIsChoosing(true);
        }}
        stylesChildren={styles.body}
      >
        {files.map((file, at) => (
          <FileRow key={file.document_id || `${at} ${file.document_path}`} file={file} />
        ))}
        {files.length === 0 && without[face]}
      </StepCard>
      {isChoosing && (
        <SystemModal animationType="fade" onRequestClose={close}>
          <UploadPrescriptionModal
            isUploadDocument
            close={close}
            documentBttnPressed={checkFileSizeAndUpload('Document')}
            cameraBttnPressed={checkFileSizeAndUpload('Camera')}
            galleryBttnPressed={checkFileSizeAndUpload('Gallery')}
          />
        </SystemModal>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10 },
  spinner: { alignSelf: 'center', marginBottom: 8 },
});
