/*
 * Sets up the visits to the pages that show one device's live values, history and basic data. Most
 * take a device of the farm by its name, through paramsOf. A hall inverter with two batteries is
 * added to the farm only for the visit that needs it, and one register is written for the
 * time-of-use chart. The same inner pages are visited both below the inverter's page and below
 * that of smart devices.
 */
import type { Simulator } from '../../../simulator/simulator';
import { farm, serial } from '../../../simulator/sites';
import type { Visits } from '../types';

/**
 * The device is looked up by name so that its place in the farm does not matter. An unknown name
 * does not throw: the empty object stands in, and serial and names come out undefined while
 * stationId is still set.
 */
const paramsOf = (wanted: string) => {
  const { sn, name } = farm.devices.find(({ name }) => name === wanted) ?? {};
  return { sn, name, deviceName: name, stationId: farm.id };
};
const barn = paramsOf('Barn');
/**
 * Not among the farm's devices until withTwoBatteries adds it, so a visit with these parameters
 * has to name that function as its prepare.
 */
const hall = { sn: serial('1', '0', '301', '43', '0'), name: 'Hall', stationId: farm.id };

/**
 * Adds the hall inverter under the serial that the page's parameters carry, because both spread or
 * use the same object. If the farm were not among the sites, nothing would be added and no error
 * raised.
 */
function withTwoBatteries(simulator: Simulator) {
  const site = simulator.sites.find(({ id }) => id === farm.id);
  site?.devices.push({ ...hall, kind: 'STORAGE_INVERTER', model: 'CVH-125K-C2', watts: 125_000, listed: { isCalibrating: true } });
}
/**
 * The register is written on the barn's inverter, the one given to the device page, and a serial
 * that is not found is passed over without an error.
 */
const withTimeOfUse = (simulator: Simulator) => void simulator.devices.get(barn.sn ?? '')?.write({ 50000: '0400' });

/**
 * The export page is given only the first field as chosen, by slice(0, 1), but both as options.
 * The text looked for, 'Voltage PV1 (V)', joins header and unit of the second, so it proves that a
 * field not yet chosen is offered.
 */
const fields = [
  { key: 'Ppv1', header: 'Power PV1', unit: 'kW', group: 0 },
  { key: 'Vpv1', header: 'Voltage PV1', unit: 'V', group: 0 },
];

/**
 * A key with ' > ' names an outer page and the one inside it. '/device/real-time' thus occurs
 * twice, below device and below smartDevice, with different texts.
 */
export default {
  device: { params: barn },
  smartDevice: { params: { ...paramsOf('Meter'), meterType: 'onlineMeter' } },
  'device > /device/real-time': [
    { shows: 'Insulation resistance' },
    { name: 'grid inverter', params: paramsOf('Stable roof'), shows: 'Grid type' },
    { name: 'two batteries', params: hall, prepare: withTwoBatteries, shows: 'Battery #2' },
    { name: 'capacity note', params: paramsOf('Workshop'), steps: [{ tap: 'Help' }], shows: 'Manual correction >' },
  ],
  'smartDevice > /device/real-time': [
    { shows: 'Stable roof' },
    { name: 'collector', params: paramsOf('Collector'), shows: 'No sub-devices found' },
  ],
  'device > /device/history': [
    { shows: 'Export >' },
    { name: 'month', steps: [{ tap: 'Month' }], shows: 'Export >' },
    { name: 'full screen', prepare: withTimeOfUse, steps: [{ tap: 'Full screen' }], shows: 'Time of use' },
  ],
  'smartDevice > /device/history': { shows: 'Export >' },
  '/charging/history': { params: { ...paramsOf('Yard charger'), headerName: 'Historical info' }, shows: 'Export >' },
  'device > /device/base': { shows: 'Rated power' },
  'smartDevice > /device/base': { shows: 'Online meter' },
  '/device/subStatus': { params: { value: 'Waiting', tag: 'S12', instruction: 'The inverter waits for enough sun.' }, shows: 'S12' },
  '/station/device/captureRodsBase': { params: paramsOf('Data logger'), shows: 'Farm-Net' },
  '/station/device/history-export': {
    params: { sn: barn.sn, otherKeys: fields.slice(0, 1), otherParamOptions: [{ group: 0, name: 'PV side', options: fields }] },
    shows: 'Voltage PV1 (V)',
  },
} satisfies Visits;
