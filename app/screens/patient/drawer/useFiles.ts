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
import { askAbout, isObjection } from '@/screens/prescription-output/pdfAge';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import type { ServiceReply } from '@/services/request';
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
export function useFiles(
  { navigation, close }: DrawerProps,
  /** Whether a file is still true. An old one can be had by whoever has read that it is old. */
  check?: (file: DrawerFile) => Promise<ServiceReply>,
) {
  const [openMenu, setOpenMenu] = useState<string>();
  const [isBusy, setIsBusy] = useState(false);

  const checked = (use: (file: DrawerFile) => unknown) => async (file: DrawerFile) => {
    if (!check) return use(file);
    const { ok, reply, message } = await ask(() => check(file), { loader: 'busy', say: false });
    if (ok) use(file);
    else if (isObjection(reply)) askAbout(reply, { 'Old PDF': () => use(file) });
    else showSnackBar(message, palette.lightRed);
  };

  const print = checked(({ preSignedUrl, type }) =>
    printIncomingFile(preSignedUrl, type.toLowerCase() === 'pdf'),
  );

  const download = checked(async ({ name, type, preSignedUrl }) => {
    setIsBusy(true);
    await downloadFileFromPreSignedUrl(name.replace(' ', '_'), type, preSignedUrl).then(
      () => showSnackBar('File Downloaded Successfully', palette.successColor),
      () => showSnackBar('File not saved', palette.lightRed),
    );
    setIsBusy(false);
  });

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
    return {
      isOpen: openMenu === key,
      toggle: () => setOpenMenu(openMenu === key ? undefined : key),
      entries: [
        ...(isPrintable(file) ? [entry('Print', 'printer-outline', () => print(file))] : []),
        entry('Download', 'download-outline', () => download(file)),
        ...(sharing ? [entry('Share', 'share-variant-outline', () => share(sharing))] : []),
      ],
    };
  }

  const open = checked((file) => {
    if (!file.preSignedUrl) {
      showSnackBar('File Can Be Viewed Once It Is Uploaded', palette.lightRed);
      return;
    }
    if (isViewable(file.type)) close();
    navigateToFileViewer(navigation, file);
  });

  return { isBusy, menuOf, open };
}
