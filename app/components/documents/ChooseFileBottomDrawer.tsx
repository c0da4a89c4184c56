import { useEffect, useRef, useState } from 'react';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { FailedView } from '@/components/lists/FailedView';
import type { BottomDrawerHandle } from '@/components/modals/BottomDrawer';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { Toast } from '@/components/notices/Toast';
import { useBackButton } from '@/components/useBackButton';
import type { AppNavigation } from '@/core/navigation/navigate';
import { Snackbar, showSnackBar } from '@/core/notices/snackbar';
import { type ToastHandle, ToastRef } from '@/core/notices/toast';
import { palette } from '@/core/theme';
import { DocumentRow } from './DocumentRow';
import { DocumentsSheet } from './DocumentsSheet';
import { deleteStored, mayDelete } from './deleteDocument';
import type { FileObj } from './fileRecord';
import { downloadDocument, navigateToFileViewer } from './openDocument';
import { SourceButtons } from './SourceButtons';
import { UploadHeader } from './UploadHeader';
import { uploadCounted } from './upload';
import { useFullHeight } from './useFullHeight';
import { usePickedFile } from './usePickedFile';
import { type DocumentList, useStoredDocuments } from './useStoredDocuments';
import { useUploadQueue } from './useUploadQueue';

interface Props {
  /** The appointment's. */
  id: string;
  navigation: AppNavigation;
  /** The doctor's side: new files become prescriptions on paper. */
  isDoctor?: boolean;
  /** The guest of a three-way consultation. */
  isReceiver?: boolean;
  /** Lists the appointment's documents. */
  isGetDocuments?: boolean;
  /** Opens with the list instead of the sources. */
  isShowUploadFileSection?: boolean;
  /** Why nothing can be added or deleted any more. What is there can still be read. */
  refusal?: string;
  /** Lists the files below the sources too. */
  showFilesForcefully?: boolean;
  /** A chosen file is uploaded at once and closes the drawer. */
  isCloseDrawerAfterSelection?: boolean;
  /** Doctors look at pictures and PDFs before they upload them. */
  showFilePreview?: boolean;
  /** The drawer lies over a modal: it has to go before anything else can be shown. */
  isFromDashboard?: boolean;
  /** In whose name prescriptions are filed; the user's own when absent. */
  doctorId?: string;
  refreshMyCard?: () => void;
  prescriptionsAlreadyShared?: boolean;
  /** false: the opener shows a list of its own, which `updateList` refreshes. */
  isNeedToExpandAfterUpload?: boolean;
  updateList?: () => void;
  /** Uploaded as soon as the drawer opens. */
  uploadFileData?: FileObj | '';
  uploadAPICallStartTimeStamp?: () => void;
  /** Removes the drawer. */
  bottomDraweCollapsed?: () => void;
}

function listOf(props: Props): DocumentList | null {
  if (props.isReceiver) return 'guest';
  if (props.isGetDocuments) return 'documents';
  return props.isShowUploadFileSection && props.isDoctor ? 'prescriptions' : null;
}

/** The documents of one appointment, and the way to add to them. */
export function ChooseFileBottomDrawer(props: Props) {
  const { id, navigation, isDoctor = false, isReceiver = false, doctorId, refusal } = props;
  const { isShowUploadFileSection = false, showFilesForcefully = false } = props;
  const { isNeedToExpandAfterUpload = true, uploadAPICallStartTimeStamp } = props;
  const close = () => props.bottomDraweCollapsed?.();
  const drawer = useRef<BottomDrawerHandle>(null);
  const toast = useRef<ToastHandle>(null);
  const [isListView, setIsListView] = useState(isShowUploadFileSection);
  const [toDelete, setToDelete] = useState<FileObj | null>(null);
  const containerHeight = useFullHeight();

  const { stored, setStored, state, load } = useStoredDocuments(id, listOf(props), () =>
    drawer.current?.refDrawer?.expand(),
  );

  const queue = useUploadQueue((file) =>
    uploadCounted(
      file,
      { appointmentId: id, isDoctor, isReceiver, doctorId },
      {
        // Uploads outlive the drawer, which is why each step asks whether it is still there.
        say: (text) => (toast.current ?? ToastRef)?.show(text),
        onStoring: uploadAPICallStartTimeStamp,
        onRegistering: () => {
          if (isDoctor && showFilesForcefully) drawer.current?.refDrawer?.expand();
        },
        onAnswer: (isFiled) => {
          if (isDoctor) {
            if (isFiled && !isNeedToExpandAfterUpload) props.updateList?.();
          } else if (drawer.current) {
            if (isShowUploadFileSection) setIsListView(true);
            if (!isFiled) close();
          }
        },
      },
    ),
  );

  const addToQueue = (file: FileObj) => {
    uploadAPICallStartTimeStamp?.();
    setIsListView(true);
    queue.add(file);
    if (props.isCloseDrawerAfterSelection) drawer.current?.refDrawer?.collapse();
  };

  const pick = usePickedFile({
    navigation,
    hasPreview: isDoctor && props.showFilePreview === true,
    closesFirst: props.isFromDashboard === true,
    close,
    viewerParams: {
      appointment_id: id,
      isDoctor,
      doctorId,
      refreshMyCard: props.refreshMyCard,
      prescriptionsAlreadyShared: props.prescriptionsAlreadyShared,
    },
    queue: addToQueue,
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the drawer was opened with
  useEffect(() => {
    if (!props.uploadFileData) return;
    addToQueue(props.uploadFileData);
    queue.uploadAllDocuments();
  }, []);

  useBackButton(() => {
    if (!props.bottomDraweCollapsed) return false;
    queue.uploadAllDocuments();
    close();
    return true;
  });

  const open = (record: FileObj) => {
    if (record.preSignedUrl) navigateToFileViewer(navigation, record);
    else showSnackBar('File Can Be Viewed Once It Is Uploaded', palette.lightRed);
  };

  const removeQueued = (record: FileObj) => {
    if (queue.files.length === 1) Snackbar.dismiss();
    queue.remove(record);
  };

  const removeStored = async (record: FileObj) => {
    setToDelete(null);
    if (await deleteStored(record, stored)) {
      setStored((before) => before.filter((other) => other !== record));
      showSnackBar('File deleted successfully');
    } else showSnackBar('Error: File not deleted');
  };

  const deletion = (record: FileObj) => {
    if (queue.isWaiting(record)) return () => removeQueued(record);
    return !refusal && !record.needToUpload && mayDelete(record, isDoctor)
      ? () => setToDelete(record)
      : undefined;
  };

  const showsList = isListView || showFilesForcefully;
  return (
    <DocumentsSheet
      ref={drawer}
      title={isListView ? 'Upload File' : 'Choose File'}
      containerHeight={containerHeight}
      onClose={() => {
        queue.uploadAllDocuments();
        close();
      }}
      header={
        isListView ? (
          <UploadHeader
            isDoctor={isDoctor}
            count={stored.length}
            onChoose={() => (refusal ? toast.current?.show(refusal) : setIsListView(false))}
          />
        ) : (
          <SourceButtons onPress={pick} />
        )
      }
      records={showsList ? [...queue.files, ...stored] : []}
      renderRow={(record) => (
        <DocumentRow
          record={record}
          onOpen={() => open(record)}
          onDownload={record.preSignedUrl ? () => downloadDocument(record) : undefined}
          onDelete={deletion(record)}
        />
      )}
      empty={
        !showsList || state === 'ready' ? null : state === 'loading' ? (
          <ContentSpinner />
        ) : (
          <FailedView onRetry={load} />
        )
      }
    >
      {toDelete && (
        <ConfirmationAlertModal
          imageIcon="trash-can-outline"
          title="Delete Document"
          containt={`${toDelete.name} will be removed from this appointment`}
          positiveBtnTitle="Delete"
          positiveAction={() => removeStored(toDelete)}
          negativeBtnTitle="Cancel"
          negativeAction={() => setToDelete(null)}
        />
      )}
      <Toast ref={toast} />
    </DocumentsSheet>
  );
}
