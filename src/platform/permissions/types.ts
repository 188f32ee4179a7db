export type PermissionState = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';
export type Permission = 'ACCESS_FINE_LOCATION' | 'BLUETOOTH_SCAN' | 'BLUETOOTH_CONNECT' | 'CAMERA' | 'POST_NOTIFICATIONS';
export type Permissions = {
  /** The version of the phone's system; it decides which permissions Bluetooth needs. */
  apiLevel(): Promise<number>;
  check(permission: Permission): Promise<PermissionState>;
  /** Asks the user, unless the answer is known for good. */
  request(permission: Permission): Promise<PermissionState>;
};
