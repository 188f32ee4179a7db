import { isWexMor } from '../../../base/brandFeatures';
import { getScanSnType, isBleRequiredScanType } from '../../../device/identity/deviceTypes';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { brandCodeOf, charsAt } from '../../../device/identity/snLayout';
import { isValidCheckCode, isValidSN } from '../../../device/identity/validators';

const SN_LENGTH = 16;

/** A label holds the serial number and, behind any separator, the check code. */
export function splitLabel(text: string): { sn: string; code?: string } {
  if (text.length <= SN_LENGTH) return { sn: text };
  const [sn, code] = text.split(/[^A-Za-z\d]/);
  return { sn, code };
}

/** Whether the camera has found what a field asks for. `maySkipCode`: a logger's label without a check code will do. */
export function fitsField(fieldName: string | undefined, text: string, maySkipCode = false): boolean {
  const { sn, code } = splitLabel(text);
  switch (fieldName) {
    case 'SN':
      return isValidSN(sn) && (text.length <= SN_LENGTH || isValidCheckCode(code));
    case 'checkCode':
      return isValidCheckCode(text);
    case 'SNandCode':
      return isValidSN(sn) && (isWexMor || isValidCheckCode(code) || (maySkipCode && !code));
    default:
      return !!text;
  }
}

/** An inverter of a brand whose devices this cloud does not take. */
export const isForeignInverter = (sn: string) => ['0', '1'].includes(charsAt(sn, 3)) && brandCodeOf(sn) === '10';

export type AddStep =
  /** The user is asked for the label with the device's serial number. */
  { to: 'notice' } | { to: 'loggerSearch' } | { to: 'bluetooth'; sn: string } | { to: 'form'; type: string; sn: string; code: string };

/** Where a scanned label leads when a device is added to a station. */
export function routeScannedCode(text: string, isBluetoothOn = false): AddStep {
  const { sn, code } = readScannedCode(text);
  const type = getScanSnType(sn);
  const isWifiModule = /^[A-Z\d]{12}$/.test(sn);
  if (!type || isWifiModule || (isValidSN(sn) && (isForeignInverter(sn) || charsAt(sn, 3, 13) === 'M0'))) return { to: 'notice' };
  if (isBluetoothOn && (isBleRequiredScanType(type) || type === 'Y4NK')) return { to: 'bluetooth', sn };
  if (type === 'Y4NK' || type === 'SECOND_INVERTER' || type === 'CAPTURE_RODS') return { to: 'loggerSearch' };
  return { to: 'form', type, sn, code };
}
