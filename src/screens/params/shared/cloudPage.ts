import { isGridInverter, isStorageInverter } from '../../../device/identity/deviceTypes';
import { powerCodeOf, seriesOf } from '../../../device/identity/snLayout';
import { settingMap } from '../../../device/settings/catalogue';
import { getCanSetToU } from '../../../device/settings/deviceOptions';
import { isLoadControlConflictWithQuickSwitch, isParamConfigV2 } from '../../../device/settings/features';
import { slaveCanSettingCodes } from '../../../device/settings/groups';
import { loadControlHasDO1, losesDO1 } from '../../../device/settings/portRelations';
import { ROLE } from '../../../device/settings/role';
import { getLuBySn } from '../../../device/settings/rules/deviceInfo';
import { currentValue, versionsOf } from '../../../device/settings/rules/evaluate';
import { asNumber } from '../../../device/settings/rules/judge';
import { isMpptRoute } from '../../../device/settings/sharedRegisters';
import { afterMigration, type ToUDischarge } from '../../../device/settings/soc';
import { sendListOf } from '../../../device/settings/transfer';
import type { Change, SettingContext, SettingDefinition, SettingGroup, SettingListItem } from '../../../device/settings/types';
import { WORK_MODE } from '../../../device/settings/workModes';
import { scanningSwitches, withAllRows } from './compoundRows';
import type { SettingPage } from './editCycle';
import { RELAY_PERCENTAGES, relayPercentage } from './relayTable';

const scanningSwitch = scanningSwitches(settingMap.MPPTScanning);

export const isSlave = ({ values }: SettingContext) => asNumber(values.deviceRole) === ROLE.slave;

function offersAutoTest(context: SettingContext): boolean {
  const { sn } = context;
  const series = seriesOf(sn);
  const { arm } = versionsOf(context);
  if (isSlave(context)) return false;
  if (isGridInverter(sn)) return arm >= 2 && !(series === '20' && ['3', '4'].includes(powerCodeOf(sn)));
  if (!isStorageInverter(sn)) return false;
  return ['30', '31', '32'].includes(series) ? arm >= 1.22 : ['40', '41', '42', '43', '44', '46'].includes(series);
}

/** A setting of the catalogue as a row; nothing where this device has no such row. */
export function cloudSetting(code: string, context: SettingContext): SettingDefinition | undefined {
  if (isMpptRoute(code)) return scanningSwitch(code, Number(getLuBySn(context.sn) ?? 1));
  if (RELAY_PERCENTAGES.includes(code)) return relayPercentage(code, settingMap.RCRMode, context);
  if (code === 'autoTest' && !offersAutoTest(context)) return undefined;
  if (code === 'toUManager' && !getCanSetToU(context)) return undefined;
  return settingMap[code];
}

/** These cards of the catalogue for a device that was read through the cloud. */
export function cloudPage(groups: readonly SettingGroup[], read: SettingContext): SettingPage {
  const device = afterMigration(read);
  const hasTabs = isParamConfigV2(device.sn);
  return {
    groups: withAllRows(groups),
    settingOf: cloudSetting,
    keeps: hasTabs ? ['workMode'] : [],
    contextOf(changes) {
      const context = { ...device, changes };
      if (!hasTabs) return context;
      return { ...context, workModeTab: asNumber(currentValue(context, 'workMode')) === WORK_MODE.timeOfUse ? 'timeOfUse' : 'traditional' };
    },
  };
}

/** Whether the device itself keeps a row from being edited. */
export function isLocked(setting: SettingDefinition, context: SettingContext): boolean {
  if (setting.showOnly || setting.disabled?.(context)) return true;
  return isSlave(context) && !slaveCanSettingCodes.includes(setting.settingCode ?? setting.key);
}

/** What to ask before a change takes the first digital output from another function. */
export function questionAbout(code: string, { value }: Change, context: SettingContext): string | undefined {
  if (asNumber(context.values[code]) > 0 || !(asNumber(value) > 0)) return undefined;
  if (code === 'quickSwitch' && loadControlHasDO1(context) && isLoadControlConflictWithQuickSwitch(context))
    return 'paramsController.oldMachineQuickSwitchInfo';
  const loser = code === 'LoadControlMode' && losesDO1(context);
  if (!loser) return undefined;
  return loser === 'diesel' ? 'paramsController.conflictWithDgParams' : 'paramsController.oldMachineLoadManageInfo';
}

/** What is sent for the changes, in the order of the page. `plan` is the time-of-use plan, if it could be read. */
export function cloudSendList({ groups }: SettingPage, context: SettingContext, plan?: readonly ToUDischarge[]): SettingListItem[] {
  const order = groups.flatMap(({ options }) => options.flat());
  return [...sendListOf(context, plan)].sort((one, other) => order.indexOf(one.settingCode) - order.indexOf(other.settingCode));
}
