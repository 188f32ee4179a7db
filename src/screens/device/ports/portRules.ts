import { listOf, type MaybeList } from '../../../base/lists';
import type { OutputPort } from '../../../core/cloud/deviceRecords';
import type { StationDeviceNode } from '../../../core/cloud/stationDeviceRecords';
import type { SendItem } from '../../../device/send/types';
import { type DeviceListRecord, isOnPort } from '../shared/deviceRecord';

type Use = [value: number, valueName: string];
type PortSetting = { settingCode: string; title: string; uses: Record<string, Use | undefined> & { OFF: Use } };

const DRY_CONTACT: PortSetting['uses'] = {
  OFF: [0, 'paramsSetting.switchOff'],
  SMART_LOAD: [2, 'device.smartLoad'],
  DIESEL_GENERATOR: [3, 'device.dieselGenerator'],
};

/** In the order in which they are offered. */
const PORTS = new Map<string | null | undefined, PortSetting>([
  ['DO_1', { settingCode: 'Do1Value', title: 'device.DOPort1.func', uses: DRY_CONTACT }],
  ['DO_2', { settingCode: 'Do2Value', title: 'device.DOPort2.func', uses: DRY_CONTACT }],
  [
    'GEN',
    {
      settingCode: 'genPortFuncConfig',
      title: 'gen.portFuncDefine',
      uses: { OFF: [0, 'gen.disabled'], DIESEL_GENERATOR: [1, 'gen.dieselInput'], SMART_LOAD: [2, 'gen.smartLoad'] },
    },
  ],
]);

/** What tells an inverter that a kind of device, or none, hangs on a port. Nothing for a port without a setting. */
export function portItems(port: string | null | undefined, deviceType = 'OFF'): SendItem[] {
  const setting = PORTS.get(port);
  if (!setting) return [];
  const [value, valueName] = setting.uses[deviceType] ?? setting.uses.OFF;
  return [{ settingCode: setting.settingCode, title: setting.title, type: 'switch', value, valueName }];
}

/** Whether a device is listed for what a register says of its port. A register that is about no port, or says "none", lacks none. */
export function isListed(settingCode: string, value: unknown, masterSn: string, devices: readonly DeviceListRecord[]): boolean {
  const [port, setting] = [...PORTS].find(([, one]) => one.settingCode === settingCode) ?? [];
  const kind = Object.entries(setting?.uses ?? {}).find(([, use]) => use?.[0] === value)?.[0];
  if (!kind || kind === 'OFF') return true;
  return devices.some((device) => device.deviceType === kind && getTripleMasterSn(device) === masterSn && portOf(device) === port);
}

export const getTripleMasterSn = (device: DeviceListRecord) =>
  device.smartLoadMasterSn || device.dieselMasterSn || device.deviceRealSn || '';
export const portOf = (device: Pick<DeviceListRecord, 'port' | 'accessPort'>) => device.port || device.accessPort || undefined;

/** The devices that are listed at a port of an inverter. */
export const listedAt = (devices: readonly DeviceListRecord[], masterSn: string, port: string | undefined) =>
  devices.filter((device) => !!port && isOnPort(device) && getTripleMasterSn(device) === masterSn && portOf(device) === port);

export type HeldPorts = { masterSn: string; ports: string[]; hasGenerator: boolean; hasLoad: boolean };

/** The ports that generators and smart loads among these nodes hold, for each inverter. */
export function heldPorts(nodes: MaybeList<StationDeviceNode>): HeldPorts[] {
  const groups = new Map<string, HeldPorts>();
  for (const { deviceData, deviceListType } of listOf(nodes)) {
    const device = deviceData ?? {};
    const kind = deviceListType || device.deviceListType;
    const [masterSn, port] = [getTripleMasterSn(device), portOf(device)];
    if ((kind !== 'DIESEL_GENERATOR' && kind !== 'SMART_LOAD') || !masterSn || !port || !PORTS.has(port)) continue;
    const group = groups.get(masterSn) ?? { masterSn, ports: [], hasGenerator: false, hasLoad: false };
    group.ports.push(port);
    group[kind === 'SMART_LOAD' ? 'hasLoad' : 'hasGenerator'] = true;
    groups.set(masterSn, group);
  }
  return [...groups.values()];
}

export type PortOption = OutputPort & { label: string; value: string; occupy: boolean };

/**
 * The ports of an inverter that can take this kind of device. When a device is edited, its own port is free; while that is not known,
 * any port that its kind holds may be it.
 */
export function portOptions(ports: MaybeList<OutputPort>, deviceType: string, edited?: { port?: string }): PortOption[] {
  const order = [...PORTS.keys()];
  const place = ({ value }: PortOption) => (order.includes(value) ? order.indexOf(value) : order.length);
  const isOwn = ({ port, currentDeviceType }: OutputPort) =>
    !!edited && (edited.port ? port === edited.port : currentDeviceType === deviceType);
  return listOf(ports)
    .flatMap((entry) =>
      entry.port && listOf(entry.allowedTypes).includes(deviceType)
        ? [{ ...entry, label: entry.port, value: entry.port, occupy: !!entry.currentDeviceType && !isOwn(entry) }]
        : [],
    )
    .sort((a, b) => place(a) - place(b));
}

/** The port that the form holds: the user's choice while this inverter offers it free, or the only port when it needs no command. */
export function effectivePort(options: PortOption[], chosen: string | undefined) {
  if (options.some(({ value, occupy }) => value === chosen && !occupy)) return chosen;
  const [only] = options;
  return options.length === 1 && !only.occupy && !only.needSendCommand ? only.value : undefined;
}
