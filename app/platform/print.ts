import { requireNativeModule } from 'expo';
import type { PrintOptions } from 'expo-print';
import { Platform } from 'react-native';
import { addressOfPath, downloadFile, statFile, temporaryFolder } from './files';
import { type Print, UnreadableFile } from './print.types';
import { openSystemWindow } from './systemWindow';

interface PrintModule {
  print(content: PrintOptions): Promise<void>;
}
/** After a print that is never answered, the package's own `printAsync` refuses every other. */
const printModule = requireNativeModule<PrintModule>('ExpoPrint');

let printouts = 0;

/** Android reads the file anew while its print dialog is open, so no other document may take its place. */
async function download(url: string): Promise<string> {
  const ending = /\.(jpe?g|png|heic|gif|webp)$/i.exec(url.split(/[?#]/)[0])?.[0] ?? '.pdf';
  printouts += 1;
  const copy = `${temporaryFolder()}/Printout-${printouts}${ending}`;
  const status = await downloadFile(url, copy).catch(() => 0);
  if (status !== 200) throw new UnreadableFile();
  return copy;
}

/** Android answers once its window is open; iOS when that closes, if at all. What it can't print it says itself. */
async function open(content: PrintOptions): Promise<void> {
  const answer = openSystemWindow(() => printModule.print(content)).catch(() => {});
  if (Platform.OS === 'android') await answer;
}

/** On Android the package ends the application when it can't read what it was given. */
export const printFile: Print['printFile'] = async (path) => {
  const file = /^https?:/i.test(path) ? await download(path) : path;
  const uri = file.startsWith('/') ? addressOfPath(file) : file;
  if (uri.startsWith('file:') && !(await statFile(file))) throw new UnreadableFile();
  await open({ uri });
};

export const printHtml: Print['printHtml'] = (html) => open({ html });
