import type { FromCloud } from '../../base/fromCloud';
import { apiPath } from './apiPath';
import { post, read, readByPost } from './calls';
import { asIs } from './shape';

/** Register contents in hex, by address. */
export type RegisterHexMap = FromCloud<Record<string, string>>;

export interface ParamListItem {
  registerStart: number;
  registerEnd: number;
  value: string;
}

type PlanReply = FromCloud<{
  params: (RegisterHexMap | null)[];
  /** Minutes that a period's times are a multiple of. */
  interval: number;
}>;

type PlanCommand = { cmdId: string; sn: string; params: RegisterHexMap[]; interval: number; '53070': string };

/** What the cloud passes on to a device. Pages go through `device/link/relay`, which also waits for the result and looks at the device. */
export const RelayApi = {
  query: (sn: string, addresses: string[]) => readByPost<RegisterHexMap | null>(asIs, apiPath`/pc/remote/query/params?sn=${sn}`, addresses),
  send: (command: { cmdId: string; paramList: ParamListItem[]; sn: string }) => post('control', '/iot/direct/sendCmd', command),
  /** The result of each register; a text while the device has not answered. The send sheet tells what a failed question leaves open. */
  result: (cmdId: string, sn: string) =>
    read<FromCloud<Record<string, number | string>> | string | null>(asIs, apiPath`/iot/direct/recvCmdResult?cmdId=${cmdId}&sn=${sn}`, {
      notShowError: true,
    }),

  plan: (sn: string) => read<PlanReply | null>(asIs, apiPath`/tou/cmd/${sn}`),
  sendPlan: (command: PlanCommand) => post('control', '/tou/cmd', command),
  sendManualControl: (command: PlanCommand) => post('control', '/dynamic/manual_control/send_command', command),
  planStatus: (sn: string) => read<string | null>(asIs, apiPath`/tou/cmd/status/${sn}`),

  /** Truthy: accepted. */
  resetSoc: (command: { deviceSN: string; option: unknown }) => post('control', '/bat_charge/send', command, { changes: false }),
};
