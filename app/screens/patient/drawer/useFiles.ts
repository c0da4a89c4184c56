import { useState } from 'react';
import { isViewable } from '@/components/documents/fileRecord';
import { navigateToFileViewer } from '@/components/documents/openDocument';
import type { MenuEntry } from '@/components/FloatingMenu';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import type { OlderEditorParams } from '@/screens/prescription-older/routes';
import {
  downloadFileFromUrl,
  handOut,
  printPrescription,
} from '@/screens/prescription-output/prescriptionFile';
import { type DrawerFile, isPrintable } from './rows';

export interface DrawerProps {
  appointment_id: string;
  appointment: OlderEditorParams['appointment'] & { patient_gender?: string };
  navigation: AppNavigation;
  /** Asks the opener to remove the drawer. */
  close: () => void;
}

const ofVisit = ({ appointment_id, appointment }: DrawerProps, file: DrawerFile) => ({
  ...file,
  appointment_id,
  doctor_id: appointment.doctor_id,
});

export const openFile = (drawer: DrawerProps, file: DrawerFile): Promise<void> =>
  handOut(ofVisit(drawer, file), {
    use: ({ name, presigned_url: preSignedUrl }) => {
      if (!preSignedUrl) {
        showSnackBar('File Can Be Viewed Once It Is Uploaded', palette.lightRed);
        return;
      }
      if (isViewable(file.type)) drawer.close();
      navigateToFileViewer(drawer.navigation, { type: file.type, name, preSignedUrl });
    },
  });

/** What the three dots of a file offer. */
export function useMenu(drawer: DrawerProps, row: DrawerFile, mayShare = false) {
  const [isOpen, setIsOpen] = useState(false);
  const file = ofVisit(drawer, row);
  const entry = (label: string, icon: MenuEntry['icon'], run: () => Promise<void>): MenuEntry => ({
    label,
    icon,
    onPress: () => {
      setIsOpen(false);
      void run();
    },
  });
  const print = entry('Print', 'printer-outline', () => printPrescription(file));
  const download = entry('Download', 'download-outline', () => {
    const named = { ...file, name: file.name.replace(' ', '_') };
    return downloadFileFromUrl(named, undefined, 'File not saved');
  });
  const share = entry('Share', 'share-variant-outline', () =>
    handOut(file, {
      isSharing: true,
      use: () => showSnackBar('Prescription Shared Successfully', palette.successColor, true),
    }),
  );
  const entries = [isPrintable(row) && print, download, mayShare && share].filter((one) => !!one);
  return { isOpen, setIsOpen, entries };
}
