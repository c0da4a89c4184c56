export type DevicePermission =
  'camera' | 'microphone' | 'photoLibrary' | 'storageRead' | 'storageWrite';

/**
 * `unavailable`: this device has no such feature. `denied`: not given, but the user can still be asked.
 * `limited`: given for a part (some photos). `blocked`: refused for good, only the system's settings help.
 */
export type PermissionAnswer = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';

export interface Permissions {
  checkPermission(permission: DevicePermission): Promise<PermissionAnswer>;
  requestPermission(permission: DevicePermission): Promise<PermissionAnswer>;
  /** Asks for several, one after the other. */
  requestPermissions<Asked extends DevicePermission>(
    permissions: readonly Asked[],
  ): Promise<Record<Asked, PermissionAnswer>>;
}
