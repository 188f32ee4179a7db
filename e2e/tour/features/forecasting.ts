/*
 * Visits the forecast pages and the revenue details of the home site. One visit dates the start of
 * the forecast in the simulator, while the one for a model still being built relies on a parameter
 * instead.
 */
import type { Simulator } from '../../../simulator/simulator';
import { home } from '../../../simulator/sites';
import type { Visits } from '../types';

/**
 * Named prepare so that the visit can take it by shorthand; 'building' leaves it out.
 */
const prepare = ({ sites }: Simulator) => {
  // Falls on the same day as userForecastCreateTime below. Move both together, or simulator and
  // page would disagree on when the forecast began.
  sites[0].forecastSince = Date.parse('2026-06-10T08:00:00Z');
};
const params = { stationId: home.id, userForecastCreateTime: '2026-06-10' };
const sn = home.devices[0].sn;

export default {
  '/forecasting': [
    { prepare, params, shows: 'Next 14 days' },
    { name: 'building', params: { ...params, needBuilding: true }, shows: 'Building your model', staysBusy: true },
  ],
  '/forecasting/disclaimers': { params, shows: 'Switch off the forecast' },
  RevenueDetail: [
    { params: { sn, dateType: 'day' }, shows: 'Profit of the day' },
    { name: 'month', params: { sn, dateType: 'month' }, shows: 'Profit of the month' },
  ],
} satisfies Visits;
