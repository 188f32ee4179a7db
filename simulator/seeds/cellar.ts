import { home, type Site } from '../sites';
import { labels } from './labels';

const [hybrid, cellular, , meter, logger, , , cabinet, , series20, cellularLogger, cabinetLogger] = labels;

/** Devices that are switched on and in reach over Bluetooth, and that the cloud does not list yet. */
export const cellar: Site = {
  ...home,
  id: 'cellar',
  devices: [hybrid, logger, series20, cellular, cellularLogger, meter, cabinet, cabinetLogger].map((device) => ({
    ...device,
    settings: { CaptureRodsWifiName: '', ...device.settings },
  })),
};
