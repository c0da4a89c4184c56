import { LogLevel, type NotificationClickEvent, OneSignal } from 'react-native-onesignal';
import type { Push } from './push.types';

export const startPush: Push['startPush'] = ({ appId, onOpened }) => {
  if (!appId) return;
  OneSignal.initialize(appId);
  OneSignal.Debug.setLogLevel(LogLevel.Verbose);
  OneSignal.Debug.setAlertLevel(LogLevel.None);
  OneSignal.setConsentRequired(false);
  OneSignal.Notifications.requestPermission(false).catch(() => {});
  OneSignal.Notifications.addEventListener('click', ({ notification }: NotificationClickEvent) => {
    if (notification.launchURL) onOpened(notification.launchURL);
  });
};

export const getPushDeviceId: Push['getPushDeviceId'] = async () => {
  const deviceId = await OneSignal.User.pushSubscription.getIdAsync();
  if (!deviceId) throw new Error('This device is not registered for push notices yet');
  return deviceId;
};

/** The service's device package can't post notices itself; its web address takes one for a known device. */
export const sendPushToDevice: Push['sendPushToDevice'] = async (notice) => {
  const answer = await fetch(notice.serviceUrl, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      app_id: notice.appId,
      contents: { en: notice.text },
      include_player_ids: [notice.deviceId],
      app_url: notice.launchUrl,
    }),
  });
  if (!answer.ok) throw new Error(`The push service answered ${answer.status}`);
};

export const isPushEnabled: Push['isPushEnabled'] = () =>
  OneSignal.User.pushSubscription.getOptedInAsync();

export const setPushEnabled: Push['setPushEnabled'] = (enabled) => {
  if (enabled) OneSignal.User.pushSubscription.optIn();
  else OneSignal.User.pushSubscription.optOut();
};
