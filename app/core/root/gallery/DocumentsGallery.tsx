import { useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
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

type Opened = keyof typeof drawers | 'View files' | 'Source sheet';

const names: Opened[] = [
  ...(Object.keys(drawers) as (keyof typeof drawers)[]),
  'View files',
  'Source sheet',
];

/** Drawers and sheets of documents, for the appointment with which the page was opened. */
export function DocumentsGallery() {
  const navigation = useNavigation() as unknown as AppNavigation;
  const { appointmentId = '', doctorId = UserData.user_id } = (useRoute().params ?? {}) as {
    appointmentId?: string;
    doctorId?: string;
  };
  const [opened, setOpened] = useState<Opened | null>(null);
  const close = () => setOpened(null);
  const drawer = opened && opened in drawers ? drawers[opened as keyof typeof drawers] : null;
  return (
    <Section title="Documents">
      {names.map((name) => (
        <Button key={name} variant="secondary" title={name} onPress={() => setOpened(name)} />
      ))}
      <SystemModal visible={opened !== null} animationType="fade" onRequestClose={close}>
        {drawer && (
          <ChooseFileBottomDrawer
            {...drawer}
            id={appointmentId}
            doctorId={doctorId}
            navigation={navigation}
            bottomDraweCollapsed={close}
          />
        )}
        {opened === 'View files' && (
          <ViewFiles
            appointmentId={appointmentId}
            navigation={navigation}
            bottomDraweCollapsed={close}
            isFromVideoCall
          />
        )}
        {opened === 'Source sheet' && (
          <UploadPrescriptionModal
            close={close}
            documentBttnPressed={close}
            cameraBttnPressed={close}
            galleryBttnPressed={close}
          />
        )}
      </SystemModal>
    </Section>
  );
}
