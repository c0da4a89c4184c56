import { useNavigation, useRoute } from '@react-navigation/native';
import { Button } from '@/components/Button';
import { ChooseFileBottomDrawer } from '@/components/documents/ChooseFileBottomDrawer';
import { UploadPrescriptionModal } from '@/components/documents/UploadPrescriptionModal';
import { SystemModal } from '@/components/modals/SystemModal';
import type { AppNavigation } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { ViewFiles } from '@/screens/appointments/documents/ViewFiles';
import { Section } from './Section';

/** The drawers as their screens open them. */
const drawers = {
  'Upload prescription': {
    isDoctor: true,
    isCloseDrawerAfterSelection: true,
    showFilePreview: true,
    isFromDashboard: true,
  },
  'Documents in a call': { isDoctor: true, isShowUploadFileSection: true },
  'Documents of a patient': {
    isGetDocuments: true,
    isShowUploadFileSection: true,
    isCloseDrawerAfterSelection: true,
  },
} as const;

export type Opened = keyof typeof drawers | 'View files' | 'Source sheet';

const names: Opened[] = [
  ...(Object.keys(drawers) as (keyof typeof drawers)[]),
  'View files',
  'Source sheet',
];

export function DocumentsGallery({ onOpen }: { onOpen: (name: Opened) => void }) {
  return (
    <Section title="Documents">
      {names.map((name) => (
        <Button key={name} variant="secondary" title={name} onPress={() => onOpen(name)} />
      ))}
    </Section>
  );
}

/**
 * A drawer or sheet of documents, for the appointment with which the page was opened. A drawer lies
 * over its screen and not in a modal, which would keep the back key and cover the viewer.
 */
export function OpenedDocuments({ opened, close }: { opened: Opened; close: () => void }) {
  const navigation = useNavigation() as unknown as AppNavigation;
  const { appointmentId = '', doctorId = UserData.user_id } = (useRoute().params ?? {}) as {
    appointmentId?: string;
    doctorId?: string;
  };
  if (opened === 'Source sheet') {
    return (
      <SystemModal visible animationType="fade" onRequestClose={close}>
        <UploadPrescriptionModal
          close={close}
          documentBttnPressed={close}
          cameraBttnPressed={close}
          galleryBttnPressed={close}
        />
      </SystemModal>
    );
  }
  if (opened === 'View files') {
    return (
      <ViewFiles
        appointmentId={appointmentId}
        navigation={navigation}
        bottomDraweCollapsed={close}
        isFromVideoCall
      />
    );
  }
  return (
    <ChooseFileBottomDrawer
      {...drawers[opened]}
      id={appointmentId}
      doctorId={doctorId}
      navigation={navigation}
      bottomDraweCollapsed={close}
    />
  );
}
