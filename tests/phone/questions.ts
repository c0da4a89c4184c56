/** What the user has allowed, by Android's names. */
export const allowed = new Set(['CAMERA', 'RECORD_AUDIO']);

/**
 * The requests that have reached the system, in turn. For each one Android covers the application, even
 * where nothing is left to ask: the camera of a call is closed and opened anew.
 */
export const asked: string[] = [];

const answer = (permission: string) => async () => {
  const granted = allowed.has(permission);
  return { status: granted ? 'granted' : 'denied', granted, canAskAgain: true };
};

const request = (permission: string) => () => {
  asked.push(permission);
  return answer(permission)();
};

/** The camera package's module asks without a look at what is known. */
export const cameraModule = {
  getCameraPermissionsAsync: answer('CAMERA'),
  requestCameraPermissionsAsync: request('CAMERA'),
  getMicrophonePermissionsAsync: answer('RECORD_AUDIO'),
  requestMicrophonePermissionsAsync: request('RECORD_AUDIO'),
};

const shortName = (permission: string) => permission.replace('android.permission.', '');

/** Android's own module looks first. */
export const permissionModule = {
  checkPermission: async (permission: string) => allowed.has(shortName(permission)),
  async requestPermission(permission: string) {
    if (allowed.has(shortName(permission))) return 'granted';
    asked.push(shortName(permission));
    return 'never_ask_again';
  },
};
