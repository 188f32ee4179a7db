import { getScanSnType } from '../../../device/identity/deviceTypes';
import { isValidSN } from '../../../device/identity/validators';

export interface ScanStep {
  /** The page that takes the scanner's place. */
  next?: { name: string; params?: object };
  /** The device has no direct connection. */
  isUnsupported?: boolean;
  /** The code is no serial number: the user is asked for one. */
  asksForSn?: boolean;
}

/** Where a scanned label leads on the way to a device on site. */
export function scanStep(sn: string, isBluetoothOn: boolean): ScanStep {
  const asksForSn = !isValidSN(sn);
  // The label of a Wi-Fi module.
  if (/^[A-Z\d]{12}$/.test(sn)) return { asksForSn, next: { name: '/directConnection/wifiConnection' } };
  const connect = (secondGen: boolean) => ({
    name: '/directConnection/bleConnection',
    params: { autoConnect: true, sn, from: 'barcodeConnectWay', secondGen },
  });
  switch (getScanSnType(sn)) {
    case 'INVERTER':
      return { asksForSn, next: isBluetoothOn ? connect(false) : { name: '/directConnection/BarcodeConnectWay' } };
    case 'SECOND_INVERTER':
    case 'CAPTURE_RODS':
    case 'SMART_DEVICE_METER':
      return { asksForSn, next: connect(true) };
    case 'SMART_DEVICE_COLLECTOR':
    case 'CHARGING_STATION':
    case 'GHJ_Device':
      return { asksForSn, isUnsupported: true };
    default:
      return { asksForSn };
  }
}
