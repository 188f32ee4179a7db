import type { ParamListItem, RelayApi } from '../../src/core/cloud/relayApi';
import { siteTime } from '../alarms';
import type { Call, Feature, ReplyOf } from '../cloud';
import { refuse } from '../cloud';
import { statusOf } from '../deviceLists';
import { logWrite, placeOf } from '../operationLog';

type Command = { sentAt: number; result: Record<string, 0 | 1> };

/** Until then the device has not told the cloud what became of a write. */
const ON_ITS_WAY = 1000;

const deviceOf = ({ simulator }: Call, sn: string) => simulator.devices.get(sn) ?? refuse('The device is not online.');
/** The device that the cloud is to reach: it keeps nothing for one that is offline. */
export function reached(call: Call, sn: string) {
  const place = placeOf(call.simulator, sn);
  return place && statusOf(place.site, place.device) === 'OFFLINE' ? refuse('The device is offline.') : deviceOf(call, sn);
}
const commands = ({ simulator }: Call) => simulator.memory('relay commands', () => new Map<string, Command>());
const socResets = ({ simulator }: Call) => simulator.memory('SOC resets', () => new Map<string, { option: number; at: number }>());

export default {
  // The cloud tells all it knows of a device, whatever was asked.
  'POST /pc/remote/query/params': (call): ReplyOf<typeof RelayApi.query> => deviceOf(call, call.query.sn).image(),
  'POST /iot/direct/sendCmd': (call) => {
    const { cmdId, sn, paramList } = call.body as { cmdId: string; sn: string; paramList: ParamListItem[] };
    // A command is carried out once, however often it arrives.
    if (commands(call).has(cmdId)) return null;
    const device = reached(call, sn);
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
  'POST /bat_charge/send': (call) => {
    const { sn } = reached(call, call.body.deviceSN);
    socResets(call).set(sn, { option: call.body.option, at: call.simulator.now() });
    return sn;
  },
  'GET /bat_charge/search/:sn': (call) => {
    const reset = socResets(call).get(call.params.sn);
    if (!reset) return null;
    const { text, utc } = siteTime(placeOf(call.simulator, call.params.sn)?.site.timeZone ?? 'UTC', reset.at);
    return { option: reset.option, initTime: text, recentRunTime: null, stationUTC: utc };
  },
} satisfies Feature;
