import type { ScreenProps } from '../../base/routes';
import { useLook } from '../../ui/look/look';
import { MethodChoice } from './MethodChoice';

/** How a logger that was just connected will reach the internet. The page below owns the link. */
export default function CommunicationMethod({ navigation, route }: ScreenProps<'/station/device/communicationMethod'>) {
  const params = route.params ?? {};
  // The new look asks for the password on the list of networks.
  const wifiPage = useLook() === 'new' ? '/common/wifiList' : '/station/device/captureRodsWiFiSetting';
  return (
    <MethodChoice
      params={params}
      onWifi={() => navigation.navigate(wifiPage, params)}
      onLan={() => navigation.navigate('/station/device/captureRodsLanSetting', params)}
    />
  );
}
