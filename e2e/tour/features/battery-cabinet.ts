/*
 * Describes the visits to the battery pages: cabinets, their packs, charts and maintenance. Some
 * visits rely on serials that the simulator's sites already have, others first put a cabinet or an
 * inverter with two batteries into the simulator through prepare. In those the serial that is
 * added and the one in the page's parameters have to be the same. The packs helper builds the
 * visits that differ in little more than cabinet and number of packs.
 */
import { addCabinet, addTwoBatteries, CABINETS, TWO_BATTERIES } from '../../../simulator/seeds/cabinets';
import { farm, homeInverter } from '../../../simulator/sites';
import type { Visit, Visits } from '../types';

/**
 * Picked by position, as the farm's seventh device. A device put in before it would quietly move
 * these visits to another one.
 */
const sn = farm.devices[6].sn;
/**
 * The four visits to the pack overview share these parameters, so they open the same scene and
 * part only in the taps that follow.
 */
const pack = { sn, packIndex: 2 };
/**
 * The count is used twice, so simulator and page agree: packs('cabinet', CABINETS.cabinet, 5) adds
 * a cabinet with 5 and passes batteryPackCount 5. Without an appearance that parameter is
 * undefined, and JSON.stringify leaves it out when openAlike compares the params.
 */
const packs = (name: string, of: string, count: number, appearance?: string): Visit => ({
  name,
  params: { sn: of, appearance, batteryPackCount: count },
  // Each call of packs makes a new function here, and openAlike compares prepare by identity. Two
  // visits built by packs therefore do not open alike, even if their arguments are equal.
  prepare: (simulator) => addCabinet(simulator, of, count),
  shows: 'Battery pack #01',
});

/**
 * Here satisfies checks the entries against Visits and still keeps the exact type of the object,
 * so a wrong field name is an error at this place.
 */
export default {
  batteryCabinet: { params: { sn, name: 'Cabinet' } },
  '/batteryCabinet/overview': [
    { params: { sn, name: 'Cabinet' }, shows: 'Present power' },
    {
      name: 'stack',
      params: { sn: CABINETS.stack, name: 'Stack' },
      // The serial repeats the one in params. Were they to differ, the page would open for a
      // device other than the one just added.
      prepare: (simulator) => addCabinet(simulator, CABINETS.stack, 3),
      shows: 'Battery voltage',
    },
  ],
  '/batteryCabinet/BatteryMajorChartView': [
    { params: { sn, name: 'Cabinet' }, shows: 'Battery power' },
    { name: 'full screen', params: { sn, name: 'Cabinet' }, steps: [{ tap: 'Full screen' }], shows: 'Battery power' },
  ],
  '/batteryCabinet/batterPack/detail': [
    packs('cabinet', CABINETS.cabinet, 5),
    packs('overfull rack', CABINETS.cabinet, 9, 'RACK'),
    packs('largest', CABINETS.largest, 11),
    packs('stack', CABINETS.stack, 6),
    packs('small stack', CABINETS.stack, 1),
  ],
  '/batteryCabinet/batterPack/overview': [
    { params: pack, shows: 'Lowest cell voltage' },
    { name: 'cells', params: pack, steps: [{ tap: 'Real-time Info' }], shows: 'Temperature' },
    { name: 'history', params: pack, steps: [{ tap: 'Historical info' }], shows: 'Voltage' },
    { name: 'full screen', params: pack, steps: [{ tap: 'Historical info' }, { tap: 'Full screen' }], shows: '#04' },
  ],
  '/station/device/real-time/batteryInfoList': {
    params: {
      sn: homeInverter,
      batteryList_125k: [{ key: 'batteryCapacity', label: 'Capacity', value: '10.24', unit: 'kWh', isNum: true }],
    },
    shows: 'Capacity',
  },
  '/screens/paramsController/batteryMaintenance': [
    { params: { sn: homeInverter }, shows: 'Reset SOC' },
    {
      name: 'two batteries',
      account: 'installer',
      looks: ['classic'],
      params: { sn: TWO_BATTERIES },
      prepare: addTwoBatteries,
      shows: 'Close the charging relay',
    },
  ],
  '/screens/paramsController/socAdjustment': { params: { sn: homeInverter, option: 'DAYS_7' }, shows: 'Every 7 days' },
  '/screens/paramsController/batteryCapcity': { params: { inverterSn: homeInverter, batNum: 'First', batSn: '' }, shows: 'Reported value' },
  '/common/cabinetAppearance': [
    { params: { cabinetType: { value: 'RACK' } }, shows: 'Rack' },
    { name: 'own finish', edition: 'YRV', looks: ['classic'], shows: 'Rack' },
  ],
  '/station/device/batteryBarCodeScanner': [
    { params: { fieldName: 'SN' }, shows: 'Where is the bar code?' },
    { name: 'help', params: { fieldName: 'SN' }, steps: [{ tap: 'Where is the bar code?' }] },
  ],
} satisfies Visits;
