/*
 * Describes how the tour reaches the pages that put a data logger on a network. Some visits scan
 * and tap the logger, so the connection is made on the way; others pass the device as a parameter
 * and open the page at once. The last ones belong to a device that is connected directly.
 */
import { labels } from '../../../simulator/seeds/labels';
import type { Step, Visits } from '../types';

/**
 * The fifth label by position; reordering the labels would change the logger in both the scan and
 * the parameters.
 */
const logger = labels[4].sn;
const params = { stationId: '1001', from: 'owner/device' };
/**
 * The scanner must be opened first, since the serial to tap appears in its list. The LAN page adds
 * one more tap to this way.
 */
const connected: Step[] = [{ open: '/station/device/scanCaptureRods', params }, { tap: logger }];
/**
 * Skips the scan by giving the page what it needs to know of the device: the id is 'ble-' followed
 * by the serial, and the name is the serial alone.
 */
const linked = { params: { ...params, device: { id: `ble-${logger}`, name: logger } } };

export default {
  '/station/device/scanCaptureRods': [
    { params, shows: logger },
    {
      name: 'location off',
      params,
      // Both fields are set on the phone before the scan page opens; a scan already under way
      // would have begun with location on.
      prepare: ({ phone }) => Object.assign(phone, { apiLevel: 30, location: 'off' }),
      browserOnly: 'The phone of the tests has no Android version.',
      shows: "Switch on your phone's location. Without it Android finds no Bluetooth devices.",
    },
  ],
  '/station/device/communicationMethod': { before: connected, arrives: true, shows: 'LAN' },
  '/station/device/captureRodsWiFiSetting': { ...linked, shows: 'Set up later' },
  '/common/wifiList': { ...linked, shows: 'Networks nearby', staysBusy: true },
  '/station/device/captureRodsLanSetting': { before: [...connected, { tap: 'LAN' }], arrives: true, shows: 'Subnet mask' },
  '/station/device/internetConfiguration': { ...linked, shows: logger, staysBusy: true },
  'directConnection/netSetting': { shows: 'LAN' },
  '/directConnection/captureRodsWiFiSetting': { params: { isFromDirect: true }, shows: 'Password' },
  '/directConnection/captureRodsLanSetting': { params: { isFromDirect: true, lanTarget: 'inverter' }, shows: 'Subnet mask' },
  'directConnection/netSetting/progress': { shows: 'Keep your phone close to the device.', staysBusy: true },
} satisfies Visits;
