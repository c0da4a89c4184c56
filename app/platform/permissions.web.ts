import type { DevicePermission, PermissionAnswer, Permissions } from './permissions.types';
import { permissionAnswers } from './testDevice.web';

const answersOfBrowser: Record<PermissionState, PermissionAnswer> = {
  granted: 'granted',
  denied: 'blocked',
  prompt: 'denied',
};

/** Files go through the browser's own dialogs, which need no permission. */
const mediaOf: Partial<Record<DevicePermission, 'video' | 'audio'>> = {
  camera: 'video',
  microphone: 'audio',
};

export const checkPermission: Permissions['checkPermission'] = async (permission) => {
  const played = permissionAnswers[permission];
  if (played) return played;
  if (!mediaOf[permission]) return 'granted';
  const devices = globalThis.navigator?.mediaDevices;
  if (!devices?.getUserMedia) return 'unavailable';
  // Older browsers don't tell before they are asked.
  const known = await navigator.permissions
    ?.query({ name: permission as PermissionName })
    .catch(() => undefined);
  return answersOfBrowser[known?.state ?? 'prompt'];
};

export const requestPermission: Permissions['requestPermission'] = async (permission) => {
  const answer = await checkPermission(permission);
  const media = mediaOf[permission];
  if (answer !== 'denied' || permissionAnswers[permission] || !media) return answer;
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ [media]: true });
    for (const track of stream.getTracks()) track.stop();
    return 'granted';
  } catch (error) {
    return (error as DOMException).name === 'NotFoundError' ? 'unavailable' : 'blocked';
  }
};

export const requestPermissions: Permissions['requestPermissions'] = async (permissions) => {
  const answers = {} as Record<(typeof permissions)[number], PermissionAnswer>;
  for (const permission of permissions) answers[permission] = await requestPermission(permission);
  return answers;
};
