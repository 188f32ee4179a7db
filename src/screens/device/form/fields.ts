import { isWexMor } from '../../../base/brandFeatures';
import { navigate } from '../../../base/navigationRef';
import { getDeviceTypeBySn, isSameType } from '../../../device/identity/deviceTypes';
import { isValidCheckCode, isValidSN } from '../../../device/identity/validators';
import { i18nFormat } from '../../../i18n';
import type { PickedRecord } from '../../../ui/forms/rules/types';
import type { Field } from '../../../ui/look/field';
import { useLook } from '../../../ui/look/look';
import { isForeignInverter } from '../scan/labelRules';

/** The button of a device's form. */
export const useSubmitText = () => (useLook() === 'new' ? 'base.finish' : 'base.affirm');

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

export const nameField = { key: 'deviceName', title: 'device.deviceName', type: 'text', check: checkName } satisfies Field<'deviceName'>;

export const meterTypeField = (isShown: boolean): Field<'meterType'> => ({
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
export const cabinetTypeField = (isShown: boolean, cabinetType: PickedRecord | undefined, from: string): Field<'cabinetType'> => ({
  key: 'cabinetType',
  title: 'BatteryCabinet.BatteryTypeSelection',
  type: 'page',
  isShown,
  route: '/common/cabinetAppearance',
  params: { cabinetType, from },
});
