import { hasBreakPoint, hasTwoBatteries } from '../../../device/identity/deviceTypes';
import { charsAt, seriesOf } from '../../../device/identity/snLayout';
import { InverterTypeEnum } from '../../../device/identity/snParse';
import type { FieldValues } from '../../../device/link/plan';
import { isReadCut, type RegisterValue, toRegisterNumber, toShownNumber } from '../../../device/link/units';
import { toggle } from '../../../device/settings/builders';
import { BATTERY_MODE, BatteyConnectionMethods } from '../../../device/settings/features';
import { exportLimitCode } from '../../../device/settings/local/exportLimit';
import { localMessage, localSetting } from '../../../device/settings/local/localSetting';
import { readsAllOnes } from '../../../device/settings/neverSet';
import { ROLE, roleOf } from '../../../device/settings/role';
import { ofSeries } from '../../../device/settings/rules/bySeries';
import { currentValue, versionsOf } from '../../../device/settings/rules/evaluate';
import { asNumber, judgeBySnEquation, U7PKPlus } from '../../../device/settings/rules/judge';
import type { DeviceValues, SettingContext, SettingDefinition } from '../../../device/settings/types';
import { messageAt } from '../../params/shared/editCycle';

export type StepName = 'safetySetting' | 'preventBackflow' | 'batterySelect' | 'workMode';

export const stepTitles: Record<StepName, string> = {
  safetySetting: 'directConnection.quickSetting.safety',
  preventBackflow: 'directConnection.params.basicParams',
  batterySelect: 'directConnection.quickSetting.battery',
  workMode: 'inverter.workMode',
};

const isStorage = ({ device }: SettingContext) => device?.deviceType === InverterTypeEnum.STORAGE_INVERTER;
const isNewerThan = (device: SettingContext, arm: number, dsp: number) => versionsOf(device).arm >= arm && versionsOf(device).dsp >= dsp;

/** In a parallel system the older devices leave the mode to another page. */
function setsWorkMode(device: SettingContext): boolean {
  const role = roleOf(device);
  if (role !== ROLE.master) return role === ROLE.independent;
  return ofSeries({ '40 41 42 43 44 46': true, 32: isNewerThan(device, 5, 5) }, device.sn) ?? false;
}

export function stepsOf(device: SettingContext): StepName[] {
  if (charsAt(device.sn, 3) !== '1') return ['safetySetting', 'preventBackflow'];
  return ['safetySetting', 'preventBackflow', 'batterySelect', ...(setsWorkMode(device) ? (['workMode'] as const) : [])];
}

const isSinglePhase = ({ device }: SettingContext) => Number(device?.xiang) === 1;
const hasCt = (device: SettingContext) =>
  isSinglePhase(device) && (!isStorage(device) || (seriesOf(device.sn) === '40' && roleOf(device) !== ROLE.slave));

function hasImportLimit(device: SettingContext): boolean {
  const since = (arm: number, dsp: number) => isNewerThan(device, arm, dsp);
  const ofRole: Record<number, Record<string, boolean>> = {
    [ROLE.independent]: { 32: since(3.15, 2.79), 30: since(3.15, 2.36), 31: since(3.15, 2), '40 41 42 46': true },
    [ROLE.master]: { '40 41 42 46': true, 32: since(5, 5) },
  };
  return ofSeries(ofRole[roleOf(device)] ?? {}, device.sn) ?? false;
}

const isPlusLogger = ({ sn }: SettingContext) => judgeBySnEquation(sn, U7PKPlus);

/** The fields that a step writes. */
export function codesOf(step: StepName, device: SettingContext): string[] {
  switch (step) {
    case 'safetySetting':
      return ['safetySetting'];
    case 'preventBackflow':
      return [
        ...['antiRefluxState', exportLimitCode(device), 'compensate', 'powerFromGrid'],
        ...(isPlusLogger(device) ? ['modbusAddress', 'baudRate'] : []),
        ...(hasCt(device) ? ['ctRate'] : []),
        ...(hasBreakPoint(device.sn) ? ['breakPoint'] : []),
      ];
    case 'batterySelect':
      return ['batteryMode', ...(hasTwoBatteries(device.sn) ? ['batteryConnectionMethod', 'batteryMode2', 'batterySettingSync'] : [])];
    case 'workMode':
      return ['workMode'];
  }
}

/** Not on a parameter page: it belongs to the maintenance of the device. */
const breakPoint = toggle('breakPoint', 20004, 'device.breakpoint');

/** A setting as the set-up shows it, without the links of the parameter pages. */
export function settingOf(code: string, context: SettingContext): SettingDefinition | undefined {
  if (code === breakPoint.key) return breakPoint;
  const setting = localSetting(code, context, 'powerControll');
  return setting && typeof setting.extraDesc === 'object' ? { ...setting, extraDesc: undefined } : setting;
}

/** The rows of a step, card by card. The steps with one long list have none. */
export function rowsOf(step: StepName, context: SettingContext): SettingDefinition[][] {
  const is = (code: string, value: number) => asNumber(currentValue(context, code)) === value;
  const isOn = (code: string) => asNumber(currentValue(context, code)) > 0;
  const isSlave = roleOf(context) === ROLE.slave;
  const cards: Partial<Record<StepName, (string | false)[][]>> = {
    preventBackflow: [
      [
        !isSlave && 'antiRefluxState',
        !isSlave && isOn('antiRefluxState') && exportLimitCode(context),
        hasImportLimit(context) && 'compensate',
        hasImportLimit(context) && isOn('compensate') && 'powerFromGrid',
        hasCt(context) && 'ctRate',
      ],
      isPlusLogger(context) ? ['modbusAddress', 'baudRate'] : [],
      [hasBreakPoint(context.sn) && 'breakPoint'],
    ],
    batterySelect: hasTwoBatteries(context.sn)
      ? [
          ['batteryConnectionMethod', 'batteryMode'],
          hasSecondBattery(context) ? ['batterySettingSync', !is('batterySettingSync', 1) && 'batteryMode2'] : [],
        ]
      : [],
    workMode: [['workMode', is('workMode', 258) && 'chargeManager']],
  };
  const settings = (cards[step] ?? []).map((codes) => codes.flatMap((code) => (code && settingOf(code, context)) || []));
  return settings.filter((card) => card.length > 0);
}

export const hasSecondBattery = (context: SettingContext) =>
  hasTwoBatteries(context.sn) &&
  asNumber(currentValue(context, 'batteryConnectionMethod')) !== BatteyConnectionMethods.PARALLEL &&
  asNumber(currentValue(context, 'batteryMode')) !== BATTERY_MODE.NO_BATTERY;

/** The message under a row. An empty one is left out of the write, so there is nothing to complain about. */
export function messageOf(setting: SettingDefinition, context: SettingContext): string {
  const isEmptied = context.changes?.[setting.key]?.valueName === '';
  return setting.type === 'float' && !isEmptied ? messageAt(setting, context, localMessage) : '';
}

/** A row that is hidden again may hold a wrong text, which nobody sees. */
function isWrong(code: string, context: SettingContext): boolean {
  const setting = settingOf(code, context);
  return !!setting && messageOf(setting, context) !== '';
}

/** What the device holds after a write, as a read would tell it. */
export const asRead = (written: FieldValues): DeviceValues =>
  Object.fromEntries(Object.entries(written).map(([code, value]) => [code, toShownNumber(code, Number(value))]));

/**
 * What a step writes: its changes, and the rest as the device holds it, to the digit. `read` is what the device answered; a register that
 * holds 0, was never set or is read without its last digits is left alone.
 */
export function valuesToWrite(step: StepName, context: SettingContext, read: DeviceValues): FieldValues {
  const entries = codesOf(step, context).flatMap((code): [string, RegisterValue][] => {
    const change = context.changes?.[code];
    if (change && !isWrong(code, context)) return change.valueName === '' || (change.value ?? '') === '' ? [] : [[code, change.value]];
    const held = toRegisterNumber(code, read[code]);
    return held && !readsAllOnes(code, read[code]) && !isReadCut(code) ? [[code, held]] : [];
  });
  return Object.fromEntries(entries);
}
