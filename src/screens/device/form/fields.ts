import { isWexMor } from '../../../base/brandFeatures';
import { navigate } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { getDeviceTypeBySn, isSameType } from '../../../device/identity/deviceTypes';
import { isValidCheckCode, isValidSN } from '../../../device/identity/validators';
import { i18nFormat } from '../../../i18n';
import type { PickedRecord } from '../../../ui/forms/rules/types';
import { isForeignInverter } from '../scan/labelRules';

/** A field of a device form, told once for both looks. Titles and messages are keys. */
export type Field = {
  key: string;
  title: string;
  isShown?: boolean;
  isOptional?: boolean;
  disabled?: boolean;
} & (
  | { type: 'text'; check?: (text: string) => string | undefined; isNumeric?: boolean; maxLength?: number; onScan?: () => void }
  | { type: 'pick'; options: { value: string; text: string; desc?: string }[] }
  | { type: 'page'; route: RouteName; params: Record<string, unknown> }
  | { type: 'image' }
);

function checkName(name: string) {
  if (!name.trim()) return 'device.deviceNameEmpty';
  return name.length < 2 || name.length > 200 ? 'device.deviceNameRule' : undefined;
}

export const checkCode = (code: string) => (isValidCheckCode(code) ? undefined : 'device.codeFormat');

/** `type` is the kind of device that the form asks for. */
export function checkSn(sn: string, type: string | undefined) {
  if (!isValidSN(sn)) return 'device.snFormat';
  return isSameType(getDeviceTypeBySn(sn), type) ? undefined : 'device.typeError';
}

export const checkNewSn = (sn: string, type: string | undefined) =>
  isValidSN(sn) && !isWexMor && isForeignInverter(sn) ? 'device.snIllegality' : checkSn(sn, type);

export const scanFor = (fieldName: 'SN' | 'checkCode' | 'SNandCode', callback: (text: string) => void) => () =>
  navigate('/station/device/barCodeScanner', { fieldName, callback });

export const nameField = (title = 'device.deviceName'): Field => ({ key: 'deviceName', title, type: 'text', check: checkName });

export const meterTypeField = (isShown: boolean): Field => ({
  key: 'meterType',
  title: 'device.meterType',
  type: 'pick',
  isShown,
  options: [
    { value: 'onlineMeter', text: i18nFormat('device.onlineMeter'), desc: i18nFormat('device.onlineMeterDesc') },
    { value: 'tripartiteMeter', text: i18nFormat('device.tripartiteMeter'), desc: i18nFormat('device.tripartiteMeterDesc') },
  ],
});

/** Its page hands back `{ cabinetType }` to the route `from`. */
export const cabinetTypeField = (isShown: boolean, cabinetType: PickedRecord | undefined, from: string): Field => ({
  key: 'cabinetType',
  title: 'BatteryCabinet.BatteryTypeSelection',
  type: 'page',
  isShown,
  route: '/common/cabinetAppearance',
  params: { cabinetType, from },
});
