/*
 * Takes the device from the shared `directConnect` state instead of route params and leaves the
 * choice to MethodChoice. The same params, with `isFromDirect` set, go on to either network page.
 */
import type { ScreenProps } from '../../base/routes';
import { directConnect } from '../../device/link/connection';
import { MethodChoice } from './MethodChoice';

/** How the logger of a direct connection will reach the internet. */
export default function DirectNetSetting({ navigation }: ScreenProps) {
  const params = { device: directConnect.device, isFromDirect: true };
  return (
    <MethodChoice
      params={params}
      onWifi={() => navigation.navigate('/directConnection/captureRodsWiFiSetting', params)}
      onLan={() => navigation.navigate('/directConnection/captureRodsLanSetting', params)}
    />
  );
}
