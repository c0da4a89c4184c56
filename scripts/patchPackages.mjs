/** Runs after every installation: takes out of installed packages what must not reach a phone. */
import { readFileSync, writeFileSync } from 'node:fs';

// The SMS reader writes each message, with its one-time code, to the device's log.
const receiver = new URL(
  '../node_modules/react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java',
  import.meta.url,
);
const source = readFileSync(receiver, 'utf8');
const silent = source.replace(/^.*\bLog\.\w+\(.*\bmessage\b.*\r?\n/gm, '');
if (silent !== source) writeFileSync(receiver, silent);
