import { Buffer } from 'buffer';
import { isIOS } from '@/core/device';
import { showSnackBar } from '@/core/notices/snackbar';
import { escapeHtml } from '@/core/text';
import { palette } from '@/core/theme';
import { printFile, printHtml } from '@/platform/print';
import { UnreadableFile } from '@/platform/print.types';
import { freshLink } from '@/services/fileLinks';

/** A page that shows one picture. The address comes from outside: it must not end the attribute. */
function picturePage(address: string): string {
  const source = escapeHtml(address);
  return `<!DOCTYPE html>
<html>
  <head><meta name="viewport" content="width=device-width, initial-scale=1"></head>
  <body style="margin: 0">
    <div style="text-align: center">
      <img src="${source}" alt="NVR" style="width: auto; height: 96vh; margin: 0 auto">
    </div>
  </body>
</html>`;
}

/** Prints a document or a picture. Once it has the file, a failure is the print service's own to show. */
export async function printIncomingFile(address: string, isPdf: boolean): Promise<void> {
  const filePath = await freshLink(address);
  try {
    await (isIOS || isPdf ? printFile(filePath) : printHtml(picturePage(filePath)));
  } catch (error) {
    if (error instanceof UnreadableFile) showSnackBar(error.message, palette.lightRed);
  }
}

export function base64ArrayBuffer(buffer: ArrayBuffer | Uint8Array): string {
  return Buffer.from(buffer as Uint8Array).toString('base64');
}

/**
 * What an address or a local file holds, as a data URL, whatever the status of the answer. Only this
 * form of request also reads local files on both phone systems.
 */
export function imageUrlToBase64(url: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error('The file could not be read'));
    const request = new XMLHttpRequest();
    request.onerror = fail;
    request.onload = () => {
      const reader = new FileReader();
      reader.onerror = fail;
      reader.onload = () => resolve(String(reader.result));
      reader.readAsDataURL(request.response);
    };
    request.open('GET', url);
    request.responseType = 'blob';
    request.send();
  });
}
