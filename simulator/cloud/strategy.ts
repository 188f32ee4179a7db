import type { RelayApi } from '../../src/core/cloud/relayApi';
import type { DynamicPriceSetting } from '../../src/core/cloud/stationRecords';
import { type Call, type Feature, type ReplyOf, refuse } from '../cloud';
import { give } from '../commands';
import { followsPrices, planAt, planOrder } from '../strategy';

type Push = { status: 'SUCCESS' | 'FAILED'; arrivesAt: number };

/** So long a plan is on its way to the device. On a stopped clock it is there at once, unless the device has the fault "late". */
const ON_ITS_WAY = 1000;

const pushes = ({ simulator }: Call) => simulator.memory('plan pushes', () => new Map<string, Push>());

const siteOf = ({ simulator }: Call, sn: string) =>
  simulator.sites.find(({ devices }) => devices.some((device) => device.sn === sn)) ?? refuse('There is no such device.');

function sendPlan(call: Call) {
  const { simulator } = call;
  const { sn, params, interval } = call.body;
  const site = siteOf(call, sn);
  const device = simulator.devices.get(sn) ?? refuse('The device is not online.');
  const late = device.faults.find(({ kind }) => kind === 'late');
  const takes = late?.ms ?? (late || !simulator.isClockStopped() ? ON_ITS_WAY : 0);
  const isTaken = device.write({ '53070': '0001' });
  if (isTaken) give(site, { ...planOrder(params, interval), sn, at: simulator.now() });
  pushes(call).set(sn, { status: isTaken ? 'SUCCESS' : 'FAILED', arrivesAt: Date.now() + takes });
  return null;
}

export default {
  'GET /tou/cmd/:sn': (call): ReplyOf<typeof RelayApi.plan> => {
    const { sn } = call.params;
    const { groups, interval } = planAt(siteOf(call, sn), { sn }, call.simulator.now());
    return { params: groups, interval };
  },
  'POST /tou/cmd': sendPlan,
  'POST /dynamic/manual_control/send_command': sendPlan,
  'GET /tou/cmd/status/:sn': (call): ReplyOf<typeof RelayApi.planStatus> => {
    const push = pushes(call).get(call.params.sn);
    return push && Date.now() >= push.arrivesAt ? push.status : 'PENDING';
  },

  'GET /dynamic_elec_price/user_settings/:sn': (call): DynamicPriceSetting => {
    const { sn } = call.params;
    const site = siteOf(call, sn);
    const using = followsPrices(site, { sn }, call.simulator.now());
    return { using, hasCfg: !!site.intelligentMode, online: !site.offlineSince, source: 'ENTSOE', timeIntervalType: 'MINUTE_60' };
  },
  'GET /dynamic_elec_price/setting/using/:sn/:flag': (call) => {
    const { sn, flag } = call.params;
    give(siteOf(call, sn), { kind: 'prices', isOn: flag === '1', sn, at: call.simulator.now() });
    return true;
  },
} satisfies Feature;
