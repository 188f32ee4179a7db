import { SNParseUtil } from '../../identity/snParse';
import { directConnect } from '../../link/connection';
import type { DeviceValues, SettingContext } from '../types';

/** A version that was never read is 0 in the session. */
const known = (version: number) => version || Number.NaN;

/**
 * The device at the other end of a direct connection, with what a page has read of it.
 * Serial number and firmware come from the session: pages do not read them again.
 */
export function connectedDevice(read: DeviceValues = {}, page: Pick<SettingContext, 'changes' | 'handedBack'> = {}): SettingContext {
  const { sn, deviceRole, armVer, dspVer, firmwareVersion, internalFirmwareVersion } = directConnect;
  const { productType, standardPower, xiang, lu } = SNParseUtil.parse(sn);
  return {
    sn,
    device: { sn, deviceRole, standardPower, productType, deviceType: productType, xiang, phase: xiang, lu },
    versions: { arm: known(armVer), dsp: known(dspVer) },
    // Through the cloud a read brings 900 values: spread after others, they take a browser 100 ms.
    values: Object.assign({ SN: sn, firmwareVersion, internalFirmwareVersion }, read),
    ...page,
  };
}
