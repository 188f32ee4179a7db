/*
 * Draws the history of one device for both the device and the charging route, titled with the
 * route's `headerName` or, failing that, the device's name.
 */
import type { ScreenProps } from '../../base/routes';
import { useHeader } from './header';
import { DeviceHistoryView } from './shared/DeviceHistoryView';
import { usePageDevice } from './shared/usePageDevice';

export default function DeviceHistory({ route }: ScreenProps<'/device/history' | '/charging/history'>) {
  const { sn, name, stationId } = usePageDevice();
  const { headerName }: { headerName?: string } = route.params ?? {};
  useHeader(headerName ?? name);
  return <DeviceHistoryView sn={sn} stationId={stationId} />;
}
