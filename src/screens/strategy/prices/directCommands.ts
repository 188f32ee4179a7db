import { post, read, readByPost } from '../../../core/cloud/calls';
import { asIs } from '../../../core/cloud/shape';

// Raw commands through the cloud. The pages use the relay (`device/link/relay`), which also waits for the result.

/** `cmd` is hex text. */
export const sendCmd = (cmdId: string, cmd: string) => post('control', '/iot/direct/sendCmd', undefined, { params: { cmdId, cmd } });

/** A text while the device has not answered. */
export const monitorResult = (cmdId: string) => read(asIs, 'server/receive', { cmdId });

/** The key is repeated for each name. */
export function queryParams(array: readonly string[], sn: string) {
  const query = [`sn=${encodeURIComponent(sn)}`, ...array.map((name) => `array=${encodeURIComponent(name)}`)];
  return readByPost(asIs, `/iot/direct/queryParams?${query.join('&')}`);
}
