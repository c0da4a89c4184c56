import { showSnackBar } from '@/core/notices/snackbar';
import type { Answer } from '@/core/requests/ask';
import { palette } from '@/core/theme';

export const sayDone = (text: string, withOkay = false) =>
  showSnackBar(text, palette.successColor, withOkay);

/** A refusal is light red, a request that got no answer dark. */
export function sayFailed({ message, reply, overtaken }: Answer): void {
  if (!overtaken) showSnackBar(message, reply ? palette.lightRed : palette.red2);
}
