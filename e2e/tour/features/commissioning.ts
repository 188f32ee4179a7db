/*
 * Covers the pages that test an installation: arc faults, current transformers and meter. The
 * visits choose between two inverters, one for which the checks go well and one for which they
 * find something, and taps carry each test as far as the text to be seen. Where a page depends on
 * a device's settings, prepare writes registers in the simulator first.
 */
import type { Simulator } from '../../../simulator/simulator';
import { farm, homeInverter } from '../../../simulator/sites';
import type { Visits } from '../types';

/**
 * This and the next constant differ only in the inverter. The arc test, for one, is run on the
 * farm's first device and must end with 'The test found a fault'.
 */
const right = { account: 'installer', params: { sn: homeInverter } };
const wrong = { account: 'installer', params: { sn: farm.devices[0].sn } };
const series44 = 'A112407030744077';
/**
 * The optional chaining passes over a serial that the simulator does not have. Nothing is reported
 * then, and the page opens without the setting.
 */
const withTransformers = (simulator: Simulator) => void simulator.devices.get(series44)?.write({ 25124: '0001' });
/**
 * Both visits take the same prepare function from here, so openAlike can match them; they part
 * only in the taps.
 */
const adaptation = { seed: 'miswired', params: { sn: series44 }, prepare: withTransformers } as const;

/**
 * The three visits to ctCheckAuto halt at successive points of one path: before any tap, after
 * Next, and after 'Start CT check'.
 */
export default {
  '/screens/paramsController/ctAdaptive': [
    { ...adaptation, shows: 'Before you start, make sure that:' },
    { ...adaptation, name: 'running', steps: [{ tap: 'Confirm' }, { tap: 'Start' }], shows: 'Adapting the CTs' },
  ],
  '/screens/paramsController/AFCI': {
    ...right,
    // The serial must be the one in right, which is spread just above, or the register would
    // change on a device that the page does not open.
    prepare: (simulator) => void simulator.devices.get(homeInverter)?.write({ 21300: '0001' }),
    shows: 'Clear AFCI fault',
  },
  '/screens/paramsController/AFCITest': {
    ...wrong,
    steps: [{ tap: 'Start test' }],
    shows: 'The test found a fault',
    givesUpAfter: 130_000,
  },
  '/screens/paramsController/autoTest': right,
  '/screens/paramsController/ctCheck': { ...right, steps: [{ tap: 'Check' }], shows: 'The inverter is generating.' },
  '/screens/paramsController/meterDetecResult': {
    ...wrong,
    shows: 'CT phase',
    noRetry: 'A test that has ended keeps its verdict, whichever it is. The page starts a new one when it is opened again.',
  },
  '/screens/paramsController/ctCheckAuto': [
    { ...right, shows: 'The inverter must be generating.' },
    { ...right, name: 'wiring', steps: [{ tap: 'Check' }, { tap: 'Next' }], shows: 'Wiring of the meter' },
    { ...wrong, name: 'result', steps: [{ tap: 'Check' }, { tap: 'Next' }, { tap: 'Start CT check' }], shows: 'Meter current' },
  ],
} satisfies Visits;
