/*
 * Sets out the visits to the charger pages, nearly all for one yard charger. The states of the
 * home page come from the state helper, which overwrites parts of the charger's staged reply in
 * the simulator before the page opens and pairs them with the text they should lead to. A few
 * entries also give a reason why a failed call may pass in silence or cannot be repeated.
 */
import { chargerStaging } from '../../../simulator/cloud/charging';
import type { ChargerState } from '../../../src/core/cloud/deviceRecords';
import type { Visit, Visits } from '../types';

const sn = 'A1A2407010510017';
const params = { sn, name: 'Yard charger' };
/**
 * The charging time and the text expected of the 'green' state belong together: 125 minutes are 2
 * × 60 + 5, hence '2 hr 5 min'. Change one and the other has to follow.
 */
const running = { chargerStatus: 'CHARGING', cpCurrentCharge: 3.25, cpCurrentChargeTime: 125, cpChargerOutputPTotal: 7.4 };
/**
 * Given as the reason for both failsQuietly and noRetry. The checks in faults.ts only ask whether
 * these are set, so the wording is for people and its presence is what switches the complaint off.
 */
const TEXT_SUFFICES = 'Only the drawing is fetched, and the text says the same.';

const state = (name: string, reply: ChargerState, shows: string, more?: Visit): Visit => ({
  name,
  params,
  shows,
  // Object.assign writes into the staged reply itself, so fields that a state does not name keep
  // their values. 'stand-alone' changes operationMode and nothing else.
  prepare: (simulator) => Object.assign(chargerStaging(simulator, sn).reply, reply),
  ...more,
});

/**
 * The history of charges opens a different charger, with the 'stations' seed beside it; the shared
 * params would lead to the yard charger instead.
 */
export default {
  '/charging/home': [
    { params, shows: 'Ready to charge' },
    state('green', { ...running, csRunControlModelEnum: 'GREEN_CHARGE', warnType: 'WARNING' }, '2 hr 5 min'),
    state('scheduled', { chargerStatus: 'SCHEDULE', csRunControlModelEnum: 'SCHEDULE_CHARGE' }, 'Cancel schedule'),
    state('fault', { chargerStatus: 'FAULT', warnType: 'ERROR' }, 'Charge now'),
    state('stand-alone', { operationMode: 'StandAlone' }, 'Start charging'),
  ],
  '/charging/device': [
    { params, shows: 'Latest charges', noRetry: 'A master whose version cannot be read counts as old: the tab shows the history.' },
    { name: 'history', seed: 'stations', params: { sn: 'A1A2407020510017', name: 'Charger' }, shows: 'Running parameters' },
  ],
  '/charging/base': { params, shows: 'Type 2' },
  '/charging/record/list': [
    { params, shows: 'Started by' },
    {
      name: 'filter',
      params,
      steps: [{ tap: 'Filter' }],
      shows: 'Scheduled charging',
      browserOnly: 'the panel opens where its row is measured',
    },
  ],
  '/charging/modedes': { params: { mode: 'Green' }, shows: 'Green charging', failsQuietly: TEXT_SUFFICES, noRetry: TEXT_SUFFICES },
  '/charging/timecontrol': { params, shows: '22:00' },
  '/charging/timecontrollEdit': { params: { sn, groupIndex: 0 }, shows: 'Green charging', looks: ['classic'] },
  '/charging/advanceSetting': { params, shows: 'Independent operation' },
} satisfies Visits;
