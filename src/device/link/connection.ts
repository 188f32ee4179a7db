import { onSessionEnd } from '../../base/perUser';
import type { BleDevice } from '../../platform/ble';

const NO_SN = '0000000000000000';

/** The connection to a device on site, and what its login has told of the device. */
interface DirectConnection {
  /** For developers: registers travel through the cloud, for the device `sn`. */
  httpLogin: boolean;
  /** The link is TCP, not Bluetooth. */
  isTcp: boolean;
  /** The device at the other end of the Bluetooth link. The connection stays its own when a data logger gets the link meanwhile. */
  device?: Pick<BleDevice, 'id' | 'name'>;
  isLoginPage?: boolean;
  btnLogin?: boolean;
  sn: string;
  ODM_SN: string;
  armVer: number;
  dspVer: number;
  firmwareVersion: number;
  internalFirmwareVersion: number;
  /** 0: the export limit is off. */
  antiRefluxState?: number | string;
  /** 1: a slave unit, which may change a few settings only. */
  deviceRole?: number | string;
  userRole: string;
  /** A lost link opens the dialog about it. */
  needDisconnectToast: boolean;
}

const connection: DirectConnection = {
  httpLogin: false,
  isTcp: true,
  sn: NO_SN,
  ODM_SN: '',
  armVer: 0,
  dspVer: 0,
  firmwareVersion: 0,
  internalFirmwareVersion: 0,
  userRole: 'DISTRIBUTOR',
  needDisconnectToast: true,
};

/** What the on-site pages go by. Whoever assigns to it gets an error: pages of the cloud have their device in their parameters. */
export const directConnect: Readonly<DirectConnection> = new Proxy(connection, { set: () => false });

/** Only for what opens, keeps or closes a connection on site. */
export function changeConnection(change: Partial<DirectConnection>) {
  Object.assign(connection, change);
}

// The device goes with its user. How the link stands is still needed, to close it.
onSessionEnd(() => changeConnection({ sn: NO_SN, ODM_SN: '' }));
