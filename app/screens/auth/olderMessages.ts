import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';

export const sayCodeSent = () =>
  showSnackBar('OTP has been sent successfully', palette.successColor);

/** The text of a request that got no answer. */
export const sayFailure = (failure: unknown) =>
  showSnackBar(typeof failure === 'string' ? failure : 'Something went wrong', palette.lightRed);
