import type { ScannedDevice } from '../../../device/link/ble';
import type { NetworkName } from '../../../device/link/networkName';
import type { AddFlowParams } from '../../device/shared/backToDeviceList';

/** The device at the other end of the Bluetooth link; its name is its serial number. */
export type LoggerDevice = Pick<ScannedDevice, 'id' | 'name' | 'deviceType'>;

export type LoggerScanParams = AddFlowParams & {
  backRoute?: string;
  /** The logger of an inverter that the station lists already gets a network; nothing is added. */
  wifiQuickAccess?: boolean;
  inverterSn?: string;
};

export type LoggerRouteParams = LoggerScanParams & { device: LoggerDevice };

/** The Wi-Fi and LAN pages also serve a direct connection, which knows no station. */
export type NetworkParams = Partial<LoggerRouteParams> & { isFromDirect?: boolean };

/** The name is absent after a LAN set-up. The password never travels in a route. */
export type ProgressParams = NetworkParams & { CaptureRodsWifiName?: string };

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/scanCaptureRods': LoggerScanParams;
    '/station/device/communicationMethod': LoggerRouteParams;
    '/station/device/captureRodsWiFiSetting': NetworkParams;
    '/directConnection/captureRodsWiFiSetting': NetworkParams;
    '/common/wifiList': NetworkParams & { CaptureRodsWifiName?: string };
    '/station/device/captureRodsLanSetting': NetworkParams & { lanTarget?: string };
    '/directConnection/captureRodsLanSetting': NetworkParams & { lanTarget?: string };
    '/station/device/internetConfiguration': ProgressParams;
    'directConnection/netSetting/progress': ProgressParams;
    '/station/device/addCaptureRods': Partial<LoggerRouteParams>;
  }
  interface RouteResults {
    '/common/wifiList': NetworkName & { password?: string };
  }
}
