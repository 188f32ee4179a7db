/*
 * Provides the visits to the parameter pages: the start page, the categories, and the pages for
 * logs, maintenance and export. The category helper builds the many visits to one route, and small
 * shared pieces add the installer account, the workshop seed or an accepted statement. Visits to
 * the three series in the workshop need that seed to go with their serials. Registers that a page
 * depends on are written in the simulator before it opens.
 */
import type { Simulator } from '../../../simulator/simulator';
import type { Visit, Visits } from '../types';

const sn = 'A112407001230037';
const logger = 'A1L24071012000A7';
/**
 * Taken apart by position, so the order of names and serials must match. Each visit with one of
 * these serials also spreads workshop.
 */
const [series41, series43, series44] = ['A112407030341017', 'A112407030143077', 'A112407030744077'];

/**
 * Applies to all accounts, so it works whichever one the visit signs in with.
 */
const agreed = (simulator: Simulator) => {
  // Makes a new detail from the old one, so its other fields stay and an object that is shared
  // elsewhere is not changed.
  for (const account of simulator.accounts) account.detail = { ...account.detail, statementDeny: true };
};
/**
 * The 'dispatched' visit opens the same category as 'work mode' and expects the same text; it
 * differs by this register and the installer's account and look.
 */
const dispatched = (simulator: Simulator) => simulator.devices.get(series44)?.write({ 50000: '0301' });
const installer = { account: 'installer', looks: ['classic'] } satisfies Visit;
/**
 * Puts the three fields that each category visit needs first and spreads more last, so more can
 * add to them or override them. category('work mode', ..., workshop) gives name, params, shows and
 * seed 'workshop'.
 */
const category = (name: string, params: object, shows: string, more?: Visit): Visit => ({ name, params, shows, ...more });
const workshop = { seed: 'workshop' } satisfies Visit;

/**
 * The first two visits to the start page differ in agreed alone. Of the categories, 'low floor'
 * and 'password' enter a number and tap Confirm, and expect a dialogue's text; 'wrong number'
 * stops after the field. Its '1e2' is a text that Number would read as 100 although it is not made
 * of digits only.
 */
export default {
  '/screens/paramsController/index': [
    { params: { sn }, prepare: agreed, shows: 'Disclaimer' },
    { name: 'statement', params: { sn }, shows: 'Disclaimer' },
    { name: 'series 44', ...installer, ...workshop, params: { sn: series44 }, prepare: agreed, shows: 'Work Mode' },
  ],
  '/screens/paramsController/paramsSubCategories': {
    params: { sn, categoryKey: 'gridControll', children: [{ key: 'LVRT', name: 'frequencyFPTitle', icon: '', group: 1 }] },
  },
  '/screens/paramsController/paramsCategories': [
    category('basic', { sn, categoryKey: 'basicControllOwnner' }, 'Work Mode'),
    category('work mode', { sn: series44, categoryKey: 'workMode' }, 'Standard control', workshop),
    category('two batteries', { sn: series43, categoryKey: 'basicControll' }, 'Work Mode', { ...installer, ...workshop }),
    category('protection', { sn, categoryKey: ['gridControll', 'protectionParameter'] }, 'Confirm', installer),
    category('password', { sn, categoryKey: ['gridControll', 'protectionParameter'], australiaDevice: true }, 'Password check', {
      ...installer,
      steps: [{ fill: '10-minute over-voltage limit', text: '254' }, { tap: 'Confirm' }],
    }),
    category('low floor', { sn, categoryKey: 'basicControllOwnner' }, 'Cancel', {
      steps: [{ fill: 'Off-Grid End SOC', text: '5' }, { tap: 'Confirm' }],
    }),
    category('wrong number', { sn, categoryKey: 'basicControllOwnner' }, 'Work Mode', { steps: [{ fill: 'Charge end SOC', text: '1e2' }] }),
    category('charger', { sn: 'A1A2407010510017', categoryKey: 'chargingParams' }, 'Disclaimer', { prepare: agreed }),
    category('dispatched', { sn: series44, categoryKey: 'workMode' }, 'Standard control', {
      ...installer,
      ...workshop,
      prepare: dispatched,
    }),
    category('developer', { sn: series44, categoryKey: ['maintenance', 'developerDebug'] }, 'Warning', { ...installer, ...workshop }),
    category('ports', { sn: series41, categoryKey: 'portConfig' }, 'Percentage', {
      ...workshop,
      // Runs before the page opens, on the serial in this visit's params; 'Percentage' is the text
      // expected once the register is set.
      prepare: (simulator) => simulator.devices.get(series41)?.write({ 21029: '0002' }),
    }),
  ],
  '/screens/paramsController/pageList': { params: { sn, settingCode: 'safetySetting', defaultValue: { value: 12 } }, shows: 'Italy' },
  '/screens/paramsController/deviceLog': { params: { sn }, shows: 'Time-of-use plan' },
  '/screens/paramsController/deviceLog/detail': { params: { sn, logId: 24, logTypeEnum: 'TOU' }, shows: '21:00-23:59' },
  '/screens/paramsController/deviceMaintain': [
    { params: { sn }, shows: 'Restart' },
    {
      name: 'logger',
      ...installer,
      params: { sn: logger },
      // Written on the logger itself, the device in params, and not on the inverter that the visit
      // above opens.
      prepare: (simulator) => simulator.devices.get(logger)?.write({ 60010: '0019' }),
      shows: 'Hotspot',
    },
  ],
  '/screens/paramsController/exportSettingDoc': { params: { deviceSn: sn }, shows: 'Download', givesUpAfter: 60_000 },
} satisfies Visits;
