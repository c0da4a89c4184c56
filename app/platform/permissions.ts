import { Camera } from 'expo-camera';
import {
  getMediaLibraryPermissionsAsync,
  type MediaLibraryPermissionResponse,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
// biome-ignore lint/correctness/useReactNativePlatformComponents: asked for on Android only, see below
import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { DevicePermission, PermissionAnswer, Permissions } from './permissions.types';

type Asker = { check(): Promise<PermissionAnswer>; request(): Promise<PermissionAnswer> };

type SystemAnswer = Pick<
  MediaLibraryPermissionResponse,
  'granted' | 'canAskAgain' | 'accessPrivileges'
>;

function answerOf({ granted, canAskAgain, accessPrivileges }: SystemAnswer): PermissionAnswer {
  if (accessPrivileges === 'limited') return 'limited';
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

function asker(check: () => Promise<SystemAnswer>, request: () => Promise<SystemAnswer>): Asker {
  return {
    check: async () => answerOf(await check()),
    request: async () => answerOf(await request()),
  };
}

/** It refuses the shared storage without a question, and nobody needs to ask for that any more. */
const ANDROID_13 = 33;

function storageAsker(permission: Permission): Asker {
  return {
    check: async () => {
      if (Platform.OS !== 'android' || Platform.Version >= ANDROID_13) return 'unavailable';
      return (await PermissionsAndroid.check(permission)) ? 'granted' : 'denied';
    },
    request: async () => {
      const answer = await PermissionsAndroid.request(permission);
      return answer === 'never_ask_again' ? 'blocked' : answer;
    },
  };
}

const askers: Record<DevicePermission, Asker> = {
  camera: asker(Camera.getCameraPermissionsAsync, Camera.requestCameraPermissionsAsync),
  microphone: asker(Camera.getMicrophonePermissionsAsync, Camera.requestMicrophonePermissionsAsync),
  photoLibrary: asker(getMediaLibraryPermissionsAsync, requestMediaLibraryPermissionsAsync),
  storageRead: storageAsker('android.permission.READ_EXTERNAL_STORAGE'),
  storageWrite: storageAsker('android.permission.WRITE_EXTERNAL_STORAGE'),
};

export const checkPermission: Permissions['checkPermission'] = (permission) =>
  askers[permission].check();

/**
 * Looks first: Android covers the application for each request, also for what is granted, and the camera
 * of a call starts anew.
 */
export const requestPermission: Permissions['requestPermission'] = async (permission) => {
  const known = await checkPermission(permission);
  const isSettled = known === 'granted' || known === 'unavailable';
  return isSettled ? known : askers[permission].request();
};

export const requestPermissions: Permissions['requestPermissions'] = async (permissions) => {
  const answers = {} as Record<(typeof permissions)[number], PermissionAnswer>;
  // The system shows one question at a time.
  for (const permission of permissions) answers[permission] = await requestPermission(permission);
  return answers;
};
