import { useAppSelector } from '../../core/store';
import { isU7PKLogger } from '../../device/identity/deviceTypes';
import type { NetworkParams } from './shared/params';

/** Where each kind of logger keeps its network. */
const LOGGERS = {
  first: {
    name: 'CaptureRodsWifiName',
    password: 'CaptureRodsWifiPassword',
    startScan: 'CaptureRodsStartScan',
    scanResult: 'CaptureRodsWiFiList',
    state: 'NetWorkState',
    hasLan: true,
  },
  U7PK: {
    name: 'wifiName',
    password: 'wifiPassword',
    startScan: 'U7PKCaptureRodsStartScan',
    scanResult: 'U7PKCaptureRodsWiFiList',
    state: 'wifiState',
    hasLan: false,
  },
} as const;

export type LoggerRegisters = (typeof LOGGERS)[keyof typeof LOGGERS];

/** Those of the connected logger. A direct connection and the set-up of a station each tell its kind by a rule of their own. */
export function useLoggerRegisters({ device, isFromDirect }: NetworkParams): LoggerRegisters {
  const isDirectU7PK = useAppSelector(({ paramsController }) => paramsController.isU7PKCaptureRodsForDirect);
  return (isFromDirect ? isDirectU7PK : isU7PKLogger(device?.name)) ? LOGGERS.U7PK : LOGGERS.first;
}
