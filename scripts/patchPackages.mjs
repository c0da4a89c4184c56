/** Runs after every installation: mends in installed packages what must not reach a phone. */
import { readFileSync, writeFileSync } from 'node:fs';

/** `part` is not found again in what takes its place, so that a second run changes nothing. */
function mend(file, part, replacement) {
  const address = new URL(`../node_modules/${file}`, import.meta.url);
  const source = readFileSync(address, 'utf8');
  const mended = source.replace(part, replacement);
  if (mended !== source) writeFileSync(address, mended);
}

// The SMS reader writes each message, with its one-time code, to the device's log.
mend(
  'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify/OtpBroadcastReceiver.java',
  /^.*\bLog\.\w+\(.*\bmessage\b.*\r?\n/gm,
  '',
);

// The cropper makes a JPEG of every picture, in which what could be seen through is black: a logo.
const photos =
  'react-native-image-crop-picker/android/src/main/java/com/reactnative/ivpusic/imagepicker';
mend(
  `${photos}/ImageCropPicker.java`,
  'options.setCompressionFormat(Bitmap.CompressFormat.JPEG);\n        options.setCompressionQuality',
  `options.setCompressionFormat(Arrays.asList("image/png", "image/webp").contains(activity.getContentResolver().getType(uri)) ? Bitmap.CompressFormat.PNG : Bitmap.CompressFormat.JPEG);
        options.setCompressionQuality`,
);
mend(
  `${photos}/Compression.java`,
  `new FileOutputStream(resizeImageFile));
        bitmap.compress(`,
  `new FileOutputStream(resizeImageFile));
        if (bitmap.hasAlpha()) {
            Bitmap paper = Bitmap.createBitmap(targetWidth, targetHeight, Bitmap.Config.ARGB_8888);
            paper.eraseColor(android.graphics.Color.WHITE);
            new android.graphics.Canvas(paper).drawBitmap(bitmap, 0, 0, null);
            bitmap = paper;
        }
        bitmap.compress(`,
);

// With a USB headset alone, the video service lets the others be heard through the loudspeaker.
mend(
  '@twilio/video-react-native-sdk/android/src/main/java/com/twiliorn/library/CustomTwilioVideoView.java',
  'if (deviceType == AudioDeviceInfo.TYPE_WIRED_HEADSET ||',
  `if (deviceType == AudioDeviceInfo.TYPE_USB_HEADSET ||
                deviceType == AudioDeviceInfo.TYPE_WIRED_HEADSET ||`,
);
