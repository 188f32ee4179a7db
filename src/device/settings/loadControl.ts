import { i18nFormat } from '../../i18n';
import { gen2StorageDevice } from '../identity/deviceTypes';
import { hasSmartLoad, isLoadControlConflictWithDieselMachine, isLoadControlConflictWithQuickSwitch } from './features';
import type { SettingContext, SettingListItem } from './types';

/** What the first digital output drives. */
const DO1 = { quickSwitch: 1, loadControl: 2, diesel: 3 };

const takeDO1: SettingListItem = { settingCode: 'Do1Value', value: DO1.loadControl, valueName: '', enableFlag: true };

/** What must be written with load control when it is switched on: it takes the first digital output from whoever has it. */
export function getLoadControlConflictParams(context: SettingContext): SettingListItem[] {
  const change = context.changes?.LoadControlMode;
  const isSwitchedOn = !!change && context.values.LoadControlMode === 0 && Number(change.value) !== 0;
  if (!isSwitchedOn || gen2StorageDevice(context.sn)) return [];
  const user = context.values.Do1Value;
  if (user === DO1.quickSwitch && isLoadControlConflictWithQuickSwitch(context)) {
    return [
      {
        settingCode: 'quickSwitch',
        title: 'directConnection.inverterRoleSetting.quickSwitch',
        value: 0,
        valueName: i18nFormat('paramsSetting.switchOff'),
      },
      takeDO1,
    ];
  }
  if (user === DO1.diesel && isLoadControlConflictWithDieselMachine(context)) {
    return [
      { settingCode: 'DieselSelectionOfAccessMethod', title: 'diesel.accessMethod', value: 0, valueName: i18nFormat('noAccess') },
      takeDO1,
    ];
  }
  return hasSmartLoad(context) ? [] : [takeDO1];
}
