import NetInfo from '@react-native-community/netinfo';
import Wifi from 'react-native-wifi-reborn';
import { state } from '.';

/** The request for a Wi-Fi that has just gone is never answered. */
const BIND_PATIENCE = 2000;
/** A socket exists at once, but tells nothing until it has connected. */
const MAKE_PATIENCE = 1000;

let makers = 0;

const bind = (toWifi: boolean) => Wifi.forceWifiUsageWithOptions(toWifi, { noInternet: true }).catch(() => {});
const unbindWhenIdle = () => (makers === 0 ? bind(false) : undefined);
const after = (ms: number) => new Promise((done) => setTimeout(done, ms));

async function isWifiPassedOver() {
  const [{ type }, byDefault] = await Promise.all([state(), NetInfo.fetch()]);
  return type === 'wifi' && byDefault.type !== 'wifi';
}

/**
 * Lets `make` create a socket in the Wi-Fi while Android prefers mobile data; it calls `made` when the socket exists. A socket stays in
 * the network in which it was created. The whole process is bound meanwhile and cannot reach the cloud, so this lasts a moment only.
 * The TCP library's own `interface: 'wifi'` would bind the process for good.
 */
export async function overWifi(make: (made: () => void) => void): Promise<void> {
  if (!(await isWifiPassedOver().catch(() => false))) return make(() => {});
  makers++;
  try {
    // A binding that comes after we gave up is undone too.
    await Promise.race([bind(true).then(unbindWhenIdle), after(BIND_PATIENCE)]);
    await Promise.race([new Promise<void>(make), after(MAKE_PATIENCE)]);
  } finally {
    makers--;
    unbindWhenIdle();
  }
}
