/*
 * Joins `useProgress`, which follows the logger, to `ProgressPage`, which shows it, for the set-up
 * of a station.
 */
import type { ScreenProps } from '../../../base/routes';
import { SetupLater } from '../parts';
import { finishWifiQuickAccess } from '../shared/useLoggerLink';
import { ProgressPage } from './ProgressPage';
import { useProgress } from './useProgress';

/** Waits for a station's logger to get online, then leads to the devices behind it. */
export default function InternetConfiguration({ navigation, route }: ScreenProps<'/station/device/internetConfiguration'>) {
  const params = route.params ?? {};
  const { device, stationId, from, wifiQuickAccess } = params;
  // Runs on a press of the button or at the end of the countdown. Quick access ends here, while
  // the normal way goes on to add devices.
  const run = useProgress(params, () => {
    if (wifiQuickAccess) finishWifiQuickAccess(navigation, stationId);
    else navigation.navigate('/station/device/addCaptureRods', { device, stationId, from });
  });
  const { step, failure } = run.progress;
  return (
    <ProgressPage
      {...run}
      sn={device?.name}
      rows={wifiQuickAccess ? 2 : 3}
      canGoBack={!!failure || step === 'online'}
      wayOut={<SetupLater params={params} />}
    />
  );
}
