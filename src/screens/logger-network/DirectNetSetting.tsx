import type { ScreenProps } from '../../base/routes';
import { getCurrentDevice } from '../../device/link/ble';
import { MethodChoice } from './MethodChoice';

/** How the logger of a direct connection will reach the internet. */
export default function DirectNetSetting({ navigation }: ScreenProps) {
  const params = { device: getCurrentDevice(), isFromDirect: true };
  return (
    <MethodChoice
      params={params}
      onWifi={() => navigation.navigate('/directConnection/captureRodsWiFiSetting', params)}
      onLan={() => navigation.navigate('/directConnection/captureRodsLanSetting', params)}
    />
  );
}
