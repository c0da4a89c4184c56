import type { SmsCode } from './smsCode.types';
import { watchDevice } from './testDevice.web';

export const watchSms: SmsCode['watchSms'] = (listener) => watchDevice('sms', listener);
