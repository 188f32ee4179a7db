import { accessPortOf } from '../../../device/settings/local/diesel';
import { readWithoutNeverSet } from '../../../device/settings/neverSet';
import { asNumber } from '../../../device/settings/rules/judge';
import type { DeviceValues } from '../../../device/settings/types';
import { i18nFormat } from '../../../i18n';
import { ACCESS, accessNames } from '../settings/generator';

/** A half goes up, also below zero. Worked on thousandths, which is what the registers hold: 12.345 is no exact binary number. */
export function rounded(value: unknown, decimals: number) {
  const thousandths = Math.round(asNumber(value) * 1000);
  const step = 10 ** (3 - decimals);
  return Number.isNaN(thousandths) ? undefined : (Math.floor((thousandths + step / 2) / step) / 10 ** decimals).toFixed(decimals);
}

type Row = [field: string, label: string, decimals: number, unit?: string];

const rated: Row = ['DieselNameplatePower', 'dg.ratedPower', 1, 'kVA'];
const figures: Row[] = [
  ['DieselFrequency', 'dg.frequency', 0, 'Hz'],
  ['DieselTotalPF', 'dg.powerFactor', 3],
  ['DieselTotalActivePower', 'dg.currentPower', 2, 'kW'],
  ['DieselEday', 'dg.dayGe', 2, 'kWh'],
  ['DieselEtotal', 'dg.totalGe', 2, 'kWh'],
  ['DieselDaliyRuntime', 'dg.dailyRunningTime', 0, 'h'],
  ['DieselAccumulatedRuntime', 'dg.totalRunningTime', 0, 'h'],
];

const phases = ['L1', 'L2', 'L3'];
const table: [prefix: string, label: string, decimals: number, columns: string[]][] = [
  ['DieselPhaseV', 'dg.voltage', 1, phases],
  ['DieselPhaseA', 'dg.current', 1, phases],
  ['DieselApparentPower', 'dg.power', 2, phases],
  ['DieselLineV', 'dg.LL', 1, ['L1L2', 'L2L3', 'L3L1']],
];

export const liveFields = [
  ...['DieselRuntimeStatus', 'Do1Value', 'Do2Value', ACCESS],
  ...[rated, ...figures].map(([field]) => field),
  ...table.flatMap(([prefix, , , columns]) => columns.map((column) => prefix + column)),
];

export function onSiteValues(read: DeviceValues) {
  const values = readWithoutNeverSet(read);
  const figure = ([field, label, decimals, unit]: Row) => ({ label: i18nFormat(label), value: rounded(values[field], decimals), unit });
  const port = accessPortOf(values);
  const knowsPort = !Number.isNaN(asNumber(values.Do1Value));
  const access = accessNames[asNumber(values[ACCESS])];
  const lines = table.map(([prefix, label, decimals, columns]) => ({
    label: i18nFormat(label),
    values: columns.map((column) => rounded(values[prefix + column], decimals)),
  }));
  return {
    basics: [
      figure(rated),
      { label: i18nFormat('device.port.choose'), value: port ? `DO_${port}` : knowsPort ? i18nFormat('base.close') : undefined },
      { label: i18nFormat('diesel.accessMethod'), value: access && i18nFormat(access) },
      ...figures.map(figure),
    ],
    phases: lines.slice(0, 3),
    lines: lines[3],
  };
}
