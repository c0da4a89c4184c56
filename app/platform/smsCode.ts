import { Platform } from 'react-native';
import type { SmsCode } from './smsCode.types';

/** What the reader reports, in place of a body, when no SMS has come for five minutes. */
const NO_SMS_YET = 'Timeout Error.';

export const watchSms: SmsCode['watchSms'] = (listener) => {
  if (Platform.OS !== 'android') return () => {};
  let isOver = false;
  let stop = () => {};
  // Loaded here because the package fails while it loads on iOS.
  import('react-native-otp-verify')
    .then(({ addListener, getOtp }) => {
      if (isOver) return;
      // The system hands over one SMS for each request.
      const waitForNext = () => void getOtp().catch(() => {});
      const subscription = addListener((body) => {
        if (body !== NO_SMS_YET) listener(body);
        waitForNext();
      });
      stop = () => subscription.remove();
      waitForNext();
    })
    .catch(() => {});
  return () => {
    isOver = true;
    stop();
  };
};
