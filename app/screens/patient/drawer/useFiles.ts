import { useState } from 'react';
import { isViewable } from '@/components/documents/fileRecord';
import { navigateToFileViewer } from '@/components/documents/openDocument';
import type { MenuEntry } from '@/components/FloatingMenu';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { printIncomingFile } from '@/core/records/print';
import { ask, type Call } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import type { OlderEditorParams } from '@/screens/prescription-older/routes';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import type { FileMenu } from './parts';
import { type DrawerFile, isPrintable } from './rows';

/** The code of an appointment without a prescription. */
export const NOTHING_SAVED = [511];

export interface DrawerProps {
  appointment_id: string;
  appointment: OlderEditorParams['appointment'] & { patient_gender?: string };
  navigation: AppNavigation;
  /** Asks the opener to remove the drawer. */
  close: () => void;
}

/** What can be done with the drawer's files. One menu is open at a time. */
export function useFiles({ navigation, close }: DrawerProps) {
  const [openMenu, setOpenMenu] = useState<string>();
  const [isBusy, setIsBusy] = useState(false);

  const download = async ({ name, type, preSignedUrl }: DrawerFile) => {
    setIsBusy(true);
    await downloadFileFromPreSignedUrl(name.replace(' ', '_'), type, preSignedUrl).then(
      () => showSnackBar('File Downloaded Successfully', palette.successColor),
      () => showSnackBar('File not saved', palette.lightRed),
    );
    setIsBusy(false);
  };

  const share = async (call: Call) => {
    setIsBusy(true);
    const { ok, reply, message } = await ask(call, { say: false });
    setIsBusy(false);
    if (ok) showSnackBar('Prescription Shared Successfully', palette.successColor, true);
    else showSnackBar(reply ? message : 'Error sharing file', palette.lightRed);
  };

  /** With `sharing`, the request that sends the file to the patient again, it offers "Share". */
  function menuOf(key: string, file: DrawerFile, sharing?: Call): FileMenu {
    const entry = (label: string, icon: MenuEntry['icon'], run: () => unknown): MenuEntry => ({
      label,
      icon,
      onPress: () => {
        setOpenMenu(undefined);
        run();
      },
    });
    const print = () => printIncomingFile(file.preSignedUrl, file.type.toLowerCase() === 'pdf');
    return {
      isOpen: openMenu === key,
      toggle: () => setOpenMenu(openMenu === key ? undefined : key),
      entries: [
        ...(isPrintable(file) ? [entry('Print', 'printer-outline', print)] : []),
        entry('Download', 'download-outline', () => download(file)),
        ...(sharing ? [entry('Share', 'share-variant-outline', () => share(sharing))] : []),
      ],
    };
  }

  function open(file: DrawerFile): void {
    if (!file.preSignedUrl) {
      showSnackBar('File Can Be Viewed Once It Is Uploaded', palette.lightRed);
      return;
    }
    if (isViewable(file.type)) close();
    navigateToFileViewer(navigation, file);
  }

  return { isBusy, menuOf, open };
}
