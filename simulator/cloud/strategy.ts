import type { RelayApi } from '../../src/core/cloud/relayApi';
import { type Call, type Feature, type ReplyOf, refuse } from '../cloud';
import { give, type PlanGroup } from '../commands';
import { planAt, planOrder } from '../strategy';
import { reached } from './relay';

type Push = { status: 'SUCCESS' | 'FAILED'; arrivesAt: number };

/** So long a plan is on its way to the device. On a stopped clock it is there at once, unless the device has the fault "late". */
const ON_ITS_WAY = 1000;

const pushes = ({ simulator }: Call) => simulator.memory('plan pushes', () => new Map<string, Push>());

export const siteOf = ({ simulator }: Call, sn: string) =>
  simulator.sites.find(({ devices }) => devices.some((device) => device.sn === sn)) ?? refuse('There is no such device.');

/** Sends a plan to a device. Whether it was taken is told by the status call. */
export function pushPlan(call: Call, sn: string, params: PlanGroup[], interval: number) {
  const { simulator } = call;
  const site = siteOf(call, sn);
  const device = reached(call, sn);
  const late = device.faults.find(({ kind }) => kind === 'late');
  const takes = late?.ms ?? (late || !simulator.isClockStopped() ? ON_ITS_WAY : 0);
  const isTaken = device.write({ '53070': '0001' });
  if (isTaken) give(site, { ...planOrder(params, interval), sn, at: simulator.now() });
  pushes(call).set(sn, { status: isTaken ? 'SUCCESS' : 'FAILED', arrivesAt: Date.now() + takes });
  return isTaken;
}

function sendPlan(call: Call) {
  pushPlan(call, call.body.sn, call.body.params, call.body.interval);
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
} satisfies Feature;
