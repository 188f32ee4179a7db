import { i18nFormat } from '../../i18n';
import { gen1StorageDevice, gen2StorageDevice } from '../identity/deviceTypes';
import { seriesOf } from '../identity/snLayout';
import { hasSmartLoad, isLoadControlConflictWithDieselMachine, isLoadControlConflictWithQuickSwitch } from './features';
import { currentValue } from './rules/evaluate';
import { asNumber } from './rules/judge';
import type { SettingContext, SettingListItem } from './types';

// Ports and relays serve one function at a time. A change that takes one from another function is refused,
// or switches that function off in the same write.

const DO1 = { quickSwitch: 1, loadControl: 2, diesel: 3 };
const GEN = { off: 0, diesel: 1, smartLoad: 2 };
const ACCESS = { none: 0, gen: 1, ats: 2 };
const DRM = 1;
const SMART_LOAD_ON_GEN = 2;

/** The new value of a setting that the user changes; NaN when it stays. */
function changedTo({ changes, values }: SettingContext, code: string): number {
  const value = asNumber(changes?.[code]?.value);
  return value === asNumber(values[code]) ? Number.NaN : value;
}
const read = ({ values }: SettingContext, code: string) => asNumber(values[code]);
const now = (context: SettingContext, code: string) => asNumber(currentValue(context, code));

const isFirstGeneration = ({ sn }: SettingContext) => gen1StorageDevice(sn);
/** Series 43 has neither the switch nor the port. */
const hasControlPorts = (context: SettingContext) =>
  isFirstGeneration(context) || ['40', '41', '42', '44', '46'].includes(seriesOf(context.sn));

/** Remote control by the switch, by DRM and by the generator's transfer switch exclude each other. */
function remoteControlConflict(context: SettingContext): string | undefined {
  const hasAts = isFirstGeneration(context) && now(context, 'DieselSelectionOfAccessMethod') === ACCESS.ats;
  const hasDrm = hasControlPorts(context) && now(context, 'DIPortSetting') === DRM;
  const hasSwitch = hasControlPorts(context) && now(context, 'Switch_14a') === 1;
  if (changedTo(context, 'Switch_14a') === 1) {
    if (hasAts) return 'Switch14aOnWithATSTips';
    if (hasDrm) return isFirstGeneration(context) ? 'Switch14aOnWithDRMTips' : 'Switch14aOnWithDRMTips.V2';
  }
  if (changedTo(context, 'DIPortSetting') === DRM) {
    if (hasAts) return 'DRMWithATSOnTips';
    if (hasSwitch) return isFirstGeneration(context) ? 'DRMWithSwitch14aOnTips' : 'DRMWithSwitch14aOnTips.V2';
  }
  if (isFirstGeneration(context) && changedTo(context, 'DieselSelectionOfAccessMethod') === ACCESS.ats) {
    if (hasDrm) return 'ATSWithDRMOnTips';
    if (hasSwitch) return 'ATSWithSwitch14aOnTips';
  }
  return undefined;
}

/** The GEN port takes a generator or feeds the smart load. */
function genPortConflict(context: SettingContext): string | undefined {
  if (!hasSmartLoad(context)) return undefined;
  const [from, to] = [read(context, 'genPortFuncConfig'), changedTo(context, 'genPortFuncConfig')];
  if (from === GEN.diesel && to === GEN.smartLoad && read(context, 'DieselSelectionOfAccessMethod') === ACCESS.gen) {
    return 'smartLoad.portConfigConflictTip';
  }
  if (from === GEN.smartLoad && to === GEN.diesel && now(context, 'smartLoad') === SMART_LOAD_ON_GEN)
    return 'smartLoad.portFuncConflictTip';
  const connectsGenerator =
    read(context, 'DieselSelectionOfAccessMethod') === ACCESS.none && changedTo(context, 'DieselSelectionOfAccessMethod') > 0;
  return connectsGenerator && read(context, 'smartLoad') === SMART_LOAD_ON_GEN ? 'smartLoad.portFuncConflictTip' : undefined;
}

/** What `refusalOf` looks at, together. */
export const PORT_FIELDS = ['Switch_14a', 'DIPortSetting', 'DieselSelectionOfAccessMethod', 'genPortFuncConfig', 'smartLoad'];

/** Why the changes on a page must not be sent: the key of the notice, or nothing. */
export const refusalOf = (context: SettingContext): string | undefined => remoteControlConflict(context) ?? genPortConflict(context);

const giveDO1 = (value: number): SettingListItem => ({ settingCode: 'Do1Value', value, valueName: '', enableFlag: true });
const switchOff = (settingCode: string, title: string, text: string): SettingListItem => ({
  settingCode,
  title,
  value: 0,
  valueName: i18nFormat(text),
  standsAlone: true,
});
const loadControlOff = () => switchOff('LoadControlMode', 'LoadControlMode', 'LoadControlMode.Off');
const generatorOff = () => switchOff('DieselSelectionOfAccessMethod', 'diesel.accessMethod', 'noAccess');
const quickSwitchOff = () => switchOff('quickSwitch', 'directConnection.inverterRoleSetting.quickSwitch', 'paramsSetting.switchOff');

/** Whether a function has the first digital output. Where nobody told whose it is, each that is on may have it. */
function hasDO1(context: SettingContext, user: keyof typeof DO1, code: string): boolean {
  const value = read(context, 'Do1Value');
  return Number.isNaN(value) ? read(context, code) > 0 : value === DO1[user];
}
export const loadControlHasDO1 = (context: SettingContext) => hasDO1(context, 'loadControl', 'LoadControlMode');

/** From whom load control takes the first digital output when it is switched on. */
export function losesDO1(context: SettingContext): 'quickSwitch' | 'diesel' | undefined {
  if (hasDO1(context, 'quickSwitch', 'quickSwitch') && isLoadControlConflictWithQuickSwitch(context)) return 'quickSwitch';
  const hasGenerator = hasDO1(context, 'diesel', 'DieselSelectionOfAccessMethod');
  return hasGenerator && isLoadControlConflictWithDieselMachine(context) ? 'diesel' : undefined;
}

/** What is written with load control when it is switched on. */
export function getLoadControlConflictParams(context: SettingContext): SettingListItem[] {
  const isSwitchedOn = !(read(context, 'LoadControlMode') > 0) && changedTo(context, 'LoadControlMode') > 0;
  if (!isSwitchedOn || gen2StorageDevice(context.sn)) return [];
  const loser = losesDO1(context);
  if (loser) return [loser === 'diesel' ? generatorOff() : quickSwitchOff(), giveDO1(DO1.loadControl)];
  return hasSmartLoad(context) ? [] : [giveDO1(DO1.loadControl)];
}

/** The same for the other functions that take the output. */
export function takeDO1(context: SettingContext): SettingListItem[] {
  const fromLoadControl = loadControlHasDO1(context) ? [loadControlOff()] : [];
  if (changedTo(context, 'quickSwitch') === 1 && isLoadControlConflictWithQuickSwitch(context)) {
    return [...fromLoadControl, giveDO1(DO1.quickSwitch)];
  }
  if (changedTo(context, 'DieselSelectionOfAccessMethod') > 0 && isLoadControlConflictWithDieselMachine(context)) {
    return [...fromLoadControl, giveDO1(DO1.diesel)];
  }
  return [];
}

/** What loses its port when the GEN port changes. */
function leaveGenPort(context: SettingContext): SettingListItem[] {
  const [from, to] = [read(context, 'genPortFuncConfig'), changedTo(context, 'genPortFuncConfig')];
  if (!hasSmartLoad(context) || Number.isNaN(to)) return [];
  const losesSmartLoad = from === GEN.smartLoad && to === GEN.off && now(context, 'smartLoad') === SMART_LOAD_ON_GEN;
  return [
    ...(losesSmartLoad ? [switchOff('smartLoad', 'smartLoad.select', 'smartLoad.disabled')] : []),
    ...(losesSmartLoad || changedTo(context, 'smartLoad') === 0 ? [loadControlOff()] : []),
    ...(from === GEN.diesel && to === GEN.off && read(context, 'DieselSelectionOfAccessMethod') === ACCESS.gen ? [generatorOff()] : []),
  ];
}

/** Everything that must be written together with the changes on a page. */
export const portCompanions = (context: SettingContext): SettingListItem[] => [
  ...leaveGenPort(context),
  ...getLoadControlConflictParams(context),
  ...takeDO1(context),
];
