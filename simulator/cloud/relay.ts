import type { ParamListItem, RelayApi } from '../../src/core/cloud/relayApi';
import type { Call, Feature, ReplyOf } from '../cloud';
import { refuse } from '../cloud';
import { logWrite } from '../operationLog';

type Command = { sentAt: number; result: Record<string, 0 | 1> };
type Plan = { params: Record<string, string>[]; interval: number; status: string; arrivesAt: number };

/** Until then the device has not told the cloud what became of a write. */
const ON_ITS_WAY = 1000;

const deviceOf = ({ simulator }: Call, sn: string) => simulator.devices.get(sn) ?? refuse('The device is not online.');
const commands = ({ simulator }: Call) => simulator.memory('relay commands', () => new Map<string, Command>());
const plans = ({ simulator }: Call) => simulator.memory('relay plans', () => new Map<string, Plan>());

function sendPlan(call: Call) {
  const { sn, params, interval } = call.body;
  const device = deviceOf(call, sn);
  // The app asks again only after 20 s, so a plan is pending only for a device with the fault "late".
  const late = device.faults.find(({ kind }) => kind === 'late');
  const arrivesAt = Date.now() + (late ? (late.ms ?? ON_ITS_WAY) : 0);
  const taken = device.write({ '53070': '0001' });
  const before = plans(call).get(sn) ?? { params: [], interval };
  plans(call).set(sn, taken ? { params, interval, status: 'SUCCESS', arrivesAt } : { ...before, status: 'FAILED', arrivesAt });
  return null;
}

export default {
  // The cloud tells all it knows of a device, whatever was asked.
  'POST /pc/remote/query/params': (call): ReplyOf<typeof RelayApi.query> => deviceOf(call, call.query.sn).image(),
  'POST /iot/direct/sendCmd': (call) => {
    const { cmdId, sn, paramList } = call.body as { cmdId: string; sn: string; paramList: ParamListItem[] };
    // A command is carried out once, however often it arrives.
    if (commands(call).has(cmdId)) return null;
    const device = deviceOf(call, sn);
    const result = Object.fromEntries(
      paramList.map(({ registerStart, value }) => [registerStart, device.write({ [registerStart]: value }) ? (1 as const) : (0 as const)]),
    );
    logWrite(
      call,
      sn,
      paramList.filter(({ registerStart }) => result[registerStart]),
    );
    commands(call).set(cmdId, { sentAt: Date.now(), result });
    return null;
  },
  'GET /iot/direct/recvCmdResult': (call): ReplyOf<typeof RelayApi.result> => {
    const command = commands(call).get(call.query.cmdId);
    return command && Date.now() - command.sentAt >= ON_ITS_WAY ? command.result : 'PENDING';
  },
  'POST /bat_charge/send': (call) => deviceOf(call, call.body.deviceSN).sn,
  'GET /tou/cmd/:sn': (call): ReplyOf<typeof RelayApi.plan> => {
    const { params, interval } = plans(call).get(call.params.sn) ?? { params: [], interval: 30 };
    return { params, interval };
  },
  'POST /tou/cmd': sendPlan,
  'POST /dynamic/manual_control/send_command': sendPlan,
  'GET /tou/cmd/status/:sn': (call): ReplyOf<typeof RelayApi.planStatus> => {
    const plan = plans(call).get(call.params.sn);
    return plan && Date.now() >= plan.arrivesAt ? plan.status : 'PENDING';
  },
} satisfies Feature;
