/*
 * Keeps the log of changed settings, newest entry first. The log starts as a made-up history,
 * built when it is first asked for and held in the simulator's memory. A write then finds the
 * device's rated watts, turns each raw register value into the number a user would see, and puts
 * one entry at the front of that same array. Readers and writers must therefore share the array
 * that the simulator holds.
 */
import { getRegisterByAddress } from '../src/device/link/registers/table';
import { decodeValue, fromHex } from '../src/device/link/values';
import type { Call } from './cloud';
import type { Simulator } from './simulator';
import { homeInverter } from './sites';

export type LogEntry = {
  id: number;
  sn: string;
  at: number;
  operator: string;
  logType: string;
  logTypeEnum: string;
  content: { address: number | string; value: number | string; needTranslate: boolean }[];
  /** What only the detail tells. */
  detail?: object;
};

const HOUR = 3_600_000;
const EXPORT_SHARE = 25103;
/** Travels unseen with the battery's settings. The list shows an entry's first line, which should be what the user changed. */
const COMPANION = 50012;
/** Trip times count periods of the grid. */
const IN_PERIODS = /^((under|over)(voltage|frequency)ProtectionTime|second\w+time)2?$|^rocofTime$/;

/**
 * The first device with this serial number wins; an unknown number gives undefined, which callers
 * have to handle.
 */
export function placeOf({ sites }: Simulator, sn: string) {
  for (const site of sites) for (const device of site.devices) if (device.sn === sn) return { site, device };
}

/** What a register holds, in the unit of its setting. */
export function shownValue(address: number, hex: string, watts: number): number | string {
  const register = getRegisterByAddress(address);
  const value = register && decodeValue(register.type, fromHex(hex));
  // Text loses its NUL padding. A register missing from the table, or a value that cannot be
  // decoded, is shown as the raw hex.
  if (!register || typeof value !== 'number') return String(value ?? hex).replaceAll('\0', '');
  // The register holds thousandths of the rated power, and the result is in kilowatts: 450 on a
  // 10,000 W device gives 450 × 10,000 / 1,000,000 = 4.5.
  if (address === EXPORT_SHARE) return (value * watts) / 1_000_000;
  // One period at 50 Hz lasts 20 ms, so a trip time of 10 is shown as 200. Other numbers are
  // divided by the gain of their register.
  return IN_PERIODS.test(register.name ?? '') ? value * 20 : value / register.gain;
}

const setting = { logType: 'Parameter setting', logTypeEnum: 'DEVICE_CONFIG' };
/**
 * Takes the value as it is to be shown, since these entries do not pass through shownValue.
 */
const change = (address: number, value: number) => ({ ...setting, content: [{ address, value, needTranslate: true }] });
const period = {
  ...{ TOUWorkMode: '0406', TOUStartTime: '1500', TOUEndTime: '173B', TOUParameter1: 'FFFFEC78', TOUParameter3: '00FA' },
  ...{ TOUParameter4: '0064', TOUParameter5: '0028', TOUParameter6: '0384', TOUParameter7: '00C8' },
};

/** Three pages of history for the inverter at home, with every kind of entry. */
function history(now: number): LogEntry[] {
  const kinds = [
    change(52503, 20),
    { logType: 'Time-of-use plan', logTypeEnum: 'TOU', content: [], detail: { attachment: { params: [period] }, showMaxPeakPower: true } },
    {
      logType: 'Firmware upgrade',
      logTypeEnum: 'UPGRADE',
      content: [],
      detail: { jsonDetail: { preVersion: 'V9.12', afterVersion: 'V9.15' } },
    },
    change(50000, 257),
    change(25006, 0x200020),
    change(25008, 257),
    change(25000, 12),
    change(25103, 4.5),
  ];
  // The eight kinds repeat in turn. Ids fall from 25 to 1, and entries lie 31 hours apart, the
  // newest 31 hours before now.
  return Array.from({ length: 25 }, (_, index) => ({
    ...kinds[index % kinds.length],
    id: 25 - index,
    sn: homeInverter,
    at: now - (index + 1) * 31 * HOUR,
    operator: index % 3 ? 'installer@example.com' : 'owner@example.com',
  }));
}

/** Newest first. */
export const operationLog = (simulator: Simulator) => simulator.memory('operation log', () => history(simulator.now()));

/** Notes the registers that a device has taken. */
export function logWrite({ simulator, user }: Call, sn: string, items: { registerStart: number; value: string }[]) {
  if (items.length === 0) return;
  const watts = placeOf(simulator, sn)?.device.watts ?? 0;
  // Sorts a copy, so the caller's list keeps its order. The sort is stable: 50012, 25103, 25006
  // becomes 25103, 25006, 50012.
  const chosenFirst = [...items].sort((a, b) => Number(a.registerStart === COMPANION) - Number(b.registerStart === COMPANION));
  const content = chosenFirst.map(({ registerStart: address, value }) => ({
    address,
    value: shownValue(address, value, watts),
    needTranslate: true,
  }));
  const log = operationLog(simulator);
  // The id is taken before the entry goes in, so the first write after the 25 made-up entries gets
  // 26. This stays unique as long as nothing is removed from the log.
  log.unshift({ ...setting, id: log.length + 1, sn, at: simulator.now(), operator: user.account, content });
}
