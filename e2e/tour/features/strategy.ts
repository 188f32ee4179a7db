/*
 * Describes the tour's visits to the pages that set how a device runs: time plans, charge and load
 * groups, and running by price. The functions at the top serve as `prepare` hooks and bring the
 * simulator into the state that a page needs: a plan, the price mode, price settings or device
 * registers. Register writes go to the device `sn` and site changes to the first site, so a visit
 * that relies on both needs the two to belong together. Visits without a hook, such as "empty" and
 * "no prices", meet the scene without these additions.
 */
import { priceSettingsOf } from '../../../simulator/cloud/prices';
import { give } from '../../../simulator/commands';
import type { Simulator } from '../../../simulator/simulator';
import { MODE, planGroups, planOrder } from '../../../simulator/strategy';
import type { Step, Visit, Visits } from '../types';

/**
 * A number that the simulator does not have raises no error in the register writes below, since
 * `?.` skips them.
 */
const sn = 'A112407001230037';
const params = { sn };

/**
 * Times are minutes of the day: 60 to 300 is the 01:00-05:00 that the manager shows, and 600 to
 * 840 the 10:00-14:00 that is tapped on the way to the time range. Whoever moves a period must
 * change those texts too.
 */
const withPlan = (simulator: Simulator) => {
  const groups = planGroups([
    { mode: MODE.charge, start: 60, end: 300, watts: 5000, endSoc: 90 },
    { mode: MODE.feedIn, start: 600, end: 840, watts: 0, endSoc: 0 },
    { mode: MODE.discharge, start: 1080, end: 1440, watts: 3500, endSoc: 20 },
  ]);
  simulator.devices.get(sn)?.write({ 50000: '0400' });
  // `sn` and `at` stand after the spread, so they replace fields of the same name in the order.
  give(simulator.sites[0], { ...planOrder(groups, 30), sn, at: 0 });
};
/**
 * Switches the mode of the first site only and leaves the clock alone, unlike `withTodaysPrices`.
 */
const withPrices = ({ sites }: Simulator) => {
  sites[0].intelligentMode = true;
};
/** The curve is that of the phone's day, and the tour with the phone's components runs on the real clock. */
const withTodaysPrices = (simulator: Simulator) => {
  withPrices(simulator);
  // The later time wins, so the simulator is not set back: at 12:00 against a real 12:05 it moves
  // to 12:05, and at 12:10 it stays there.
  simulator.setTime(Math.max(simulator.now(), Date.now()));
};
/**
 * Gives back a hook: the changes are fixed when this module loads, and applied anew to the
 * simulator of each visit.
 */
const withSettings = (basic: object, advanced?: object) => (simulator: Simulator) => {
  withTodaysPrices(simulator);
  const stored = priceSettingsOf(simulator, simulator.sites[0], sn);
  stored.earlier = [];
  // Merged over what is stored, so a visit names only the fields that differ. An empty object
  // changes nothing, as in the "fixed" visit, which sets 0.41235 and -0.05 in the advanced
  // settings alone.
  Object.assign(stored.basic, basic);
  // `Object.assign` ignores an undefined source, so `advanced` may be left out, as `withQuarters`
  // does.
  Object.assign(stored.advanced, advanced);
};
const withQuarters = withSettings({ timeIntervalType: 'MINUTE_15' });
/**
 * Writes register 50000, as `withPlan` does, so of the two hooks the later one would overwrite the
 * other's value.
 */
const economic = (simulator: Simulator) => simulator.devices.get(sn)?.write({ 50000: '0102', 53006: '0003' });
/**
 * The visits look for 08:00 - 12:30 on the list and 12:30 on the edit page, so these values and
 * those texts change together.
 */
const withLoadGroups = (simulator: Simulator) => simulator.devices.get(sn)?.write({ 21071: '0001', 21072: '08000C1E0003007F' });

/** The pages above the manager get their plan from it. */
const fromManager = (shows: string, ...taps: string[]): Visit => ({
  prepare: withPlan,
  before: [{ open: '/screens/paramsController/toUManager', params }, ...taps.map((tap): Step => ({ tap }))],
  arrives: true,
  shows,
});

/**
 * The visits made by `fromManager` are not opened by route: their last tap must land on the page.
 * The time range takes two taps, first the period 10:00-14:00 and then its row.
 */
export default {
  '/screens/paramsController/systemStrategy': [
    { params, prepare: withPlan, shows: 'Period Settings' },
    {
      name: 'intelligent',
      params,
      // A visit has room for one hook, so this one calls two. They touch different state, the
      // site's mode and the device's registers.
      prepare(simulator) {
        withPrices(simulator);
        economic(simulator);
      },
      shows: 'Custom',
    },
    { name: 'sent', params, steps: [{ tap: 'Time of use' }, { tap: 'Confirm' }], shows: 'Progress', staysBusy: true },
  ],
  '/screens/paramsController/workModel': [
    { params: { sn, settingCode: 'workMode', defaultValue: { value: 257 } }, shows: 'General Mode' },
    { name: 'EMS', params: { sn, isEmsDispatchMode: true, defaultValue: { value: 769 } }, shows: 'EMS AC dispatch mode' },
  ],
  '/screens/paramsController/toUManager': [
    { params, prepare: withPlan, shows: '01:00-05:00' },
    { name: 'empty', params, shows: 'Time interval' },
  ],
  '/screens/paramsController/toUManager/edit': fromManager('Charging power', '01:00-05:00'),
  '/screens/paramsController/toUManager/timeRange': fromManager('Selected time', '10:00-14:00', 'Time range'),
  '/screens/paramsController/toUManager/list': fromManager('Select all', 'Manage'),
  '/screens/paramsController/chargeManager/list': { params, prepare: economic, shows: '02:00 - 05:00' },
  '/screens/paramsController/chargeManager/edit': { params: { sn, timeGroupIndex: 0 }, shows: '02:00' },
  '/screens/paramsController/loadManageTimeControll': [
    { params, prepare: withLoadGroups, shows: '08:00 - 12:30' },
    { name: 'wheels', looks: ['new'], params, prepare: withLoadGroups, steps: [{ tap: '08:00 - 12:30' }], shows: 'Start time' },
  ],
  '/screens/paramsController/loadManageTimeControll/edit': { params: { sn, timeGroupIndex: 0 }, prepare: withLoadGroups, shows: '12:30' },
  '/station/overview/InstantManualControl': [
    { params, prepare: withPrices, shows: 'General Mode' },
    { name: 'wheels', params: { sn, dynamicInterval: 'MINUTE_15' }, steps: [{ tap: 'Time range' }], shows: 'Price interval 15 min' },
  ],
  '/screens/paramsController/dynamicTime': [
    { params, prepare: withTodaysPrices, shows: 'Battery charging' },
    { name: 'no prices', params, steps: [{ tap: '00 : 00-24 : 00' }], shows: 'Market price' },
    { name: 'quarters', params, prepare: withQuarters, shows: '15 min' },
    { name: 'other brand', edition: 'QKS', params, prepare: withTodaysPrices, shows: 'Battery charging' },
    { name: 'menu', params, prepare: withTodaysPrices, steps: [{ tap: 'More' }], shows: 'Basic settings' },
    { name: 'interval', params, prepare: withTodaysPrices, steps: [{ tap: '60 min' }], shows: '15 min' },
    { name: 'refused run', params, steps: [{ tap: 'Run' }], shows: 'Sending failed' },
    { name: 'full screen', params, prepare: withQuarters, steps: [{ tap: 'Full screen' }], shows: 'Market price' },
    {
      name: 'other brand in full',
      edition: 'QKS',
      params,
      prepare: withTodaysPrices,
      steps: [{ tap: 'Full screen' }],
      shows: 'Market price',
    },
  ],
  '/screens/paramsController/IntelligentMode/StepByStep': [
    { params: { sn, showAllStep: false }, shows: 'Bidding zone' },
    { name: 'fees', params: { sn, showAllStep: false }, prepare: withPrices, steps: [{ tap: 'Next' }], shows: 'Actual export price' },
  ],
  '/screens/paramsController/IntelligentMode/BasicSetting': { params, prepare: withPrices, shows: 'DE-LU' },
  '/common/AIModeRegionOrTimeZone': { params: { isRegion: true, value: 'config.station.country.171' }, shows: 'Sweden' },
  '/screens/paramsController/IntelligentMode/AdvancedExtraCharge': { params, shows: 'Actual export price' },
  '/screens/paramsController/IntelligentMode/AdvancedSetting': [
    { params, prepare: withPrices, shows: 'High-price hours' },
    { name: 'wheel', params, prepare: withPrices, steps: [{ tap: 'The dearest of the day' }], shows: 'Cancel' },
    { name: 'percentage', params, prepare: withSettings({}, { ctrlType: 'PERCENTAGE' }), steps: [{ tap: 'More' }], shows: 'In between' },
    {
      name: 'fixed',
      params,
      prepare: withSettings({}, { ctrlType: 'FIXED', abovePrice: 0.41235, belowPrice: -0.05 }),
      shows: 'In between',
    },
  ],
  '/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice': {
    params: { sn, price: '0.3', unit: '€/kWh' },
    shows: 'Above',
  },
  '/screens/paramsController/IntelligentMode/ErrorLog': { params, prepare: withPrices, shows: 'The prices came late' },
  '/screens/paramsController/IntelligentMode/ErrorLog/Detail': {
    params: { content: { logDetail: 'The prices came late', type: 'INTELLIGENT_MODE_SOURCE', dataSource: 'NORDPOOL', bzn: 'SE3' } },
    shows: 'The prices came late',
  },
} satisfies Visits;
