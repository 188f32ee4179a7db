/*
 * Visits the diesel generator's pages in two ways: through the cloud, with the serial as a
 * parameter, and over a direct connection, with the serial as the connected device.
 */
import { island } from '../../../simulator/sites';
import type { Visits } from '../types';

const sn = island.devices[0].sn;
const seed = 'stations';
/**
 * Seed and device go together: both ways into the generator's pages use the 'stations' seed with
 * the island's first device. The direct pages get no parameters, so the connection alone says
 * which device is meant.
 */
const onSite = { seed, device: sn } as const;

export default {
  '/deviceDg/real-time-dg': { seed, params: { sn, name: 'Generator' }, shows: 'Operating values' },
  '/deviceDg/history-dg': { seed, params: { sn, name: 'Generator' }, shows: 'Running parameters' },
  '/screens/paramsController/diesel': { seed, params: { sn }, shows: 'Stop SOC' },
  '/screens/paramsController/accessMethod': { params: { value: 2, choices: [0, 1, 2, 3], takesOutput: false }, shows: 'Grid port' },
  'directConnection/dgRealTimeInfo': { ...onSite, shows: 'DO_1' },
  'directConnection/dgSetting': { ...onSite, shows: 'Stop SOC' },
} satisfies Visits;
