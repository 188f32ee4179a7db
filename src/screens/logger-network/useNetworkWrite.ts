/*
 * Writes a Wi-Fi or LAN configuration to the logger and leads on to the progress page. Both
 * writers share one path: the values go out under the busy flag, then the focus is checked, and
 * the result decides between an error toast and the next route.
 */
import { useNavigation } from '@react-navigation/native';
import { navigate } from '../../base/navigationRef';
import { useBusy } from '../../core/hooks/useBusy';
import { nameToWrite } from '../../device/link/networkName';
import type { FieldValues } from '../../device/link/plan';
import { useI18nFormat } from '../../i18n';
import { useToast } from '../../ui/look/useToast';
import { useLoggerRegisters } from './registers';
import { isLinked, writeLogger } from './shared/loggerLink';
import type { NetworkParams } from './shared/params';
import { noteWritten, type WifiNetwork } from './wifi/recentWifi';

/** Gives the logger its network. The progress page opens only when the logger has taken it; a failure is toasted, and the page stays. */
export function useNetworkWrite(params: NetworkParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const registers = useLoggerRegisters(params);
  const [isWriting, run] = useBusy();
  const { device, isFromDirect } = params;

  const write = (values: FieldValues, network?: WifiNetwork) =>
    run(async () => {
      const isTaken = await writeLogger(device, values);
      // The write can outlast the page. Once the user has gone elsewhere, neither a toast nor a
      // navigation may follow, even if the logger took the values.
      if (!navigation.isFocused()) return;
      // A link that is still up means that at least one field was not confirmed; otherwise the
      // lost link is named as the reason.
      if (!isTaken) return toast(t(isLinked(device) ? 'operate.fail' : 'direct.bluetooth.disconnected'), 'error');
      noteWritten(network);
      // A LAN write has no `network`, so the name is undefined there.
      const next = { ...params, CaptureRodsWifiName: network?.name };
      if (isFromDirect) navigate('directConnection/netSetting/progress', next);
      else navigate('/station/device/internetConfiguration', next);
    });

  return {
    isWriting,
    writeLan: (values: FieldValues) => write(values),
    writeWifi: (network: WifiNetwork) => write({ [registers.name]: nameToWrite(network), [registers.password]: network.password }, network),
  };
}
