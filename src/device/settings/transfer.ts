import { isGiven } from '../../base/values';
import { isSecondDevice } from '../identity/deviceTypes';
import { settingMap } from './catalogue';
import { holdsAllOnes, withoutNeverSet } from './neverSet';
import { PORT_FIELDS, portCompanions } from './portRelations';
import { convertedValues, titleOf, unitOf } from './setting';
import { customSwitchValue, isMpptRoute, isPartOfOverFrequencyType, sharedRegisterItems, splitSharedRegisters } from './sharedRegisters';
import { assignSlopeValues } from './slopes';
import {
  applyConfigV2SocHistoryMigration,
  BATTERY_LIMITS,
  dealRelaxMinSocValue,
  FLOORS,
  migratesProtections,
  type ToUDischarge,
} from './soc';
import type { DeviceValues, SettingContext, SettingDefinition, SettingListItem } from './types';

/** Read by the device itself; shown with two decimals like the slopes beside them. */
const DROOPS = ['OverfrequencySagging', 'UnderfrequencyDroop1', 'UnderfrequencyDroop2'];

function withTwoDecimals(value: unknown): string {
  const [whole, fraction = ''] = String(value).split('.');
  return `${whole}.${fraction.padEnd(2, '0')}`;
}

/** The values of a device as its pages show them, out of what the cloud read: its own units, shared registers and slopes worked out. */
export function shownValues(all: DeviceValues, { sn, ratedPower, device, registers = {} }: Omit<SettingContext, 'values'>): DeviceValues {
  const read = withoutNeverSet(all, settingMap, (code) => holdsAllOnes(code, registers));
  const context = { sn, ratedPower, device, values: read };
  return {
    ...read,
    ...splitSharedRegisters(read, sn),
    ...convertedValues(settingMap, read, context),
    ...Object.fromEntries(DROOPS.filter((code) => isGiven(read[code])).map((code) => [code, withTwoDecimals(read[code])])),
    ...assignSlopeValues(read),
  };
}

/** One item for each change, by the settings of the cloud or of a direct connection. */
export function itemsOfChanges(context: SettingContext, settingOf: (code: string) => SettingDefinition | undefined): SettingListItem[] {
  return Object.entries(context.changes ?? {}).flatMap(([code, change]): SettingListItem[] => {
    if (!change) return [];
    const setting = settingOf(code);
    const { value, valueName = '' } = change;
    const item = { ...setting, settingCode: setting?.settingCode ?? code, value, valueName };
    if (isMpptRoute(code))
      return [{ ...item, title: `directConnection.inverterRoleSetting.${code}`, settingAddress: '25020', dontSend: true }];
    if (isPartOfOverFrequencyType(code)) return [{ ...item, dontSend: true }];
    if (!setting) return [item];
    const text = setting.conversion?.textOf?.(valueName, value);
    const shown = text ? { valueName: text, settingValueUnit: '' } : { settingValueUnit: unitOf(setting, context) };
    return [{ ...item, title: titleOf(setting, context), ...shown }];
  });
}

export const changesFloor = ({ sn, changes }: SettingContext) => !isSecondDevice(sn) && FLOORS.some(([, floor]) => changes?.[floor]);

/** Written with the others, but not listed. */
export const hidden = (settingCode: string, value: number): SettingListItem => ({ settingCode, value, valueName: '', enableFlag: true });

/** Tells the device whether the battery may run low. That is not taken back while a plan or a floor that was not read may need it. */
export function reserveItems(context: SettingContext, plan?: readonly ToUDischarge[]): SettingListItem[] {
  if (!changesFloor(context)) return [];
  const { flag, toUFlag, knowsFloors, knowsPlan } = dealRelaxMinSocValue(context, plan);
  if (!flag || !toUFlag) return [hidden('relaxMinSoc', 1)];
  return knowsFloors && knowsPlan ? [hidden('relaxMinSoc', 0)] : [];
}

/**
 * What is sent for the changes on a page: one item each, one for a register that several of them share,
 * and what must be written together with them. The custom switches travel apart, see `customSwitchValue`.
 */
export function sendListOf(context: SettingContext, plan?: readonly ToUDischarge[]): readonly SettingListItem[] {
  const companions = portCompanions(context);
  const changes = itemsOfChanges(context, (code) => settingMap[code]).filter(
    ({ settingCode }) => !companions.some((item) => item.settingCode === settingCode),
  );
  const list = [
    ...changes,
    ...sharedRegisterItems(context),
    ...companions,
    ...(context.category === 'gridControll' ? [hidden('safeParamsEnable', 1)] : []),
    ...reserveItems(context, plan),
  ];
  return migratesProtections(context) ? applyConfigV2SocHistoryMigration(context.held ?? context.values, list) : list;
}

/** Settings of which one decides what another may be. */
const RELATED = [BATTERY_LIMITS, PORT_FIELDS, ['antiRefluxState', 'upPowerPct', 'upPowerPct2', 'compensate', 'powerFromGrid']];

/**
 * The fields on which it depends what a list holds besides the changes, and whether it may be sent. Others may have changed them since the
 * page was read.
 */
export const basisOf = (context: SettingContext): string[] => [
  ...sharedRegisterItems(context).map(({ settingCode }) => settingCode),
  ...(customSwitchValue(context) === undefined ? [] : ['customSwitch']),
  ...RELATED.filter((codes) => codes.some((code) => context.changes?.[code])).flat(),
];

/** What the user is asked before the changes are sent, in this order. */
export function confirmationsOf(context: SettingContext): string[] {
  const { changes } = context;
  return [
    ...(changesFloor(context) && !dealRelaxMinSocValue(context).flag ? ['RelaxMinSocTips'] : []),
    ...(changes?.MaxOutputPower || changes?.maxACPower ? ['directConnection.powerControl.customACPowerTip'] : []),
  ];
}
