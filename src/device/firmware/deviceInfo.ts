import type { ReadResult } from '../link/link';

const INFO_FIELDS = [
  'SN',
  'DeviceSN',
  'firmwareVersion',
  'internalFirmwareVersion',
  'protocolVersion',
  'ModuleFirmwareVersionMain',
  'ModuleFirmwareVersionInner',
] as const;

export type InfoField = (typeof INFO_FIELDS)[number];

/** What `checkNeedUpgrade` needs, asked of a device through `read`. Rejects when it does not answer; a refused field is null. */
export async function checkDeviceInfo(
  read: (fields: InfoField[]) => Promise<ReadResult>,
  fields: readonly InfoField[] = INFO_FIELDS,
): Promise<Partial<Record<InfoField | 'sn', unknown>>> {
  const { values, failure } = await read([...fields]);
  if (failure && failure !== 'refused') throw new Error('获取设备信息失败');
  return { ...values, sn: values.SN };
}
