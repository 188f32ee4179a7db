import { currentEdition } from '../../../base/edition';
import { gen2StorageDevice, isJ7PCDevice, isSecondDevice } from '../../identity/deviceTypes';
import { seriesOf } from '../../identity/snLayout';
import { InverterTypeEnum } from '../../identity/snParse';
import {
  CTCheckRoute,
  deviceLogOdm,
  hasAFCIFunc,
  hasBatteryMaintenanceFun,
  hasCTAdaptive,
  hasCustomSwitchFunc,
  hasFeatrueParamsOfGridInverter,
  isSafetySettingV2,
  newAndOldMachines,
} from '../features';
import { getDeviceType } from '../rules/deviceInfo';
import { asNumber, judgeBySnEquation, U7PKPlus } from '../rules/judge';
import type { SettingContext } from '../types';
import { type CategoryItem, inCards } from './menuItems';
import { menuListV2 } from './menuV2';

// The parameter menu of all series but the newest: which entries a kind of device has, for installers and for owners.

interface Entry extends Omit<CategoryItem, 'key'> {
  /** Glyph in the new look. */
  newIcon?: string;
  /** The same, in the owners' menu only. */
  ownerIcon?: string;
}

const entry = (name: string, icon: string, group: number, more?: Partial<Entry>): Entry => ({ name, icon, group, ...more });
const subMenu = (...children: [key: string, name: string][]) => ({
  children: children.map(([key, name]) => ({ key, name: `directConnection.gridControl.${name}`, icon: '', group: 1 })),
});

const BASIC = 'icon_PC_jibencanshu_18';
const POWER = 'icon_PC_gongshuaikongzhi_18';
const FEATURES = 'icon_PC_texingcanshu_18';
const GRID = 'icon_PC_bingwangcanshu_18';

const gridPages: [string, string][] = [
  ['protectionParameter', 'protection'],
  ['gridConnectParameter', 'connection'],
  ['reactivePowerControll', 'controller'],
];

const entries = {
  basicControll: entry('paramsControll.basicParams', BASIC, 1),
  basicControllOwnner: entry('paramsControll.basicParams', BASIC, 1, { ownerIcon: 'icon_app_parameter_basic_24' }),
  smartDeviceParams: entry('paramsControll.basicParams', BASIC, 1),
  communication: entry('directConnection.communication.params', 'icon_app_communication_24', 1),
  powerControll: entry('paramsControll.powerControl', POWER, 1),
  powerControllOwnner: entry('paramsControll.powerControl', POWER, 1),
  powerControllU7PKPlus: entry('paramsControll.powerControl', POWER, 1, { newIcon: 'icon_app_parameter_power_24' }),
  gridControll: entry('paramsControll.gridParameter', GRID, 1, subMenu(...gridPages)),
  featureControll: entry('paramsControll.featureParameter', FEATURES, 1),
  featureControllU7PKPlus: entry('paramsControll.featureParameter', FEATURES, 1),
  featureControllGrid: entry('paramsControll.featureParameter', FEATURES, 1),
  portConfig: entry('device.portSetting', 'icon_app_port', 1),
  loadManagement: entry('paramsControll.loadManagement', 'icon_PC_fuzaiguanli_18', 1, { ownerIcon: 'icon_app_parameter_load_24' }),
  AFCI: entry('afci.params', 'icon_app_AFCI-params_24', 2, { route: '/screens/paramsController/AFCI' }),
  maintenance: entry('directConnection.settingPage.maintenance', 'icon_app_Inverter-maintenance_24', 2, {
    ownerIcon: 'icon_app_parameter_inverter_24',
    route: '/screens/paramsController/deviceMaintain',
  }),
  batteryList: entry('battery.maintenance', 'icon_app_Battery-maintenance_24', 2, {
    newIcon: 'icon_app_parameter_battery_24',
    route: '/screens/paramsController/batteryMaintenance',
  }),
  ctCheck: entry('paramsControll.ctCheck', 'icon_PC_CTjiance_18', 2),
  ctAdaptive: entry('paramsControll.ctAdaptive', 'a-icon_CTzishiying', 2, {
    newIcon: 'a-icon_app_CTAutoadaption_24',
    route: '/screens/paramsController/ctAdaptive',
  }),
  customSwitch: entry('directConnection.customSwitch', 'a-icon_app_customswitch_24', 3),
  deviceLog: entry('deviceLog', 'icon_app_device-log_24', 4, {
    newIcon: 'icon_app_parameter_log_24',
    route: '/screens/paramsController/deviceLog',
  }),
};

const gridParamsMenuV1: CategoryItem = {
  key: 'gridControll',
  ...entry(
    'paramsControll.gridParameter',
    GRID,
    1,
    subMenu(...gridPages, ['voltagePU', 'voltagePU'], ['frequencyFP', 'frequencyFP'], ['LVRT', 'LVRT']),
  ),
};

/** The pages of the grid code: the first set of settings, or the second one where the device has it. */
export function getGridControlMenu(context: SettingContext): CategoryItem {
  const second =
    isSafetySettingV2(context) &&
    menuListV2(context, false)
      .flat()
      .find(({ key }) => key === 'gridControll');
  return second ? { ...second, group: 1 } : gridParamsMenuV1;
}

type Key = keyof typeof entries;

function item(key: Key, look: { isNewUI?: boolean; isOwner?: boolean } = {}, more?: Partial<CategoryItem>): CategoryItem {
  const { newIcon, ownerIcon, ...plain } = entries[key];
  const icon = look.isNewUI && (newIcon ?? (look.isOwner ? ownerIcon : undefined));
  return { ...plain, key, icon: icon || plain.icon, ...more };
}

const loggerMenu: CategoryItem[][] = [
  [item('maintenance', {}, { name: 'directConnection.device.maintenance', group: 1 })],
  [item('deviceLog', {}, { group: 2 })],
];

/** Grid codes under which owners may not change the power that is fed in. */
const FIXED_POWER = [12, 28, 42];
const FIXED_POWER_OF_GRID_INVERTER = [...FIXED_POWER, 40, 41];

function powerEntry(isOwner: boolean, series: string, isLoggerPlus: boolean): Key | false {
  if (series === '20') return !isOwner && isLoggerPlus && 'powerControllU7PKPlus';
  return isOwner ? 'powerControllOwnner' : 'powerControll';
}

/** The entries in the order in which they are shown; what a device lacks is false. */
function offered(context: SettingContext, isOwner: boolean): readonly (Key | CategoryItem | false)[] {
  const { sn, values } = context;
  const series = seriesOf(sn);
  const isLoggerPlus = judgeBySnEquation(sn, U7PKPlus);
  const isSecondGeneration = gen2StorageDevice(sn);
  const gridCode = asNumber(values.safetySetting);

  const power = powerEntry(isOwner, series, isLoggerPlus);
  const log = (!isOwner || deviceLogOdm) && 'deviceLog';
  const battery = hasBatteryMaintenanceFun(context) && 'batteryList';
  const loads = currentEdition.headerKey !== 'DRK' && !(isOwner && newAndOldMachines(context)) && 'loadManagement';
  const ctAdaptive = hasCTAdaptive(context) && 'ctAdaptive';
  const arcFault = hasAFCIFunc(context) && 'AFCI';
  const switches = hasCustomSwitchFunc(context) && 'customSwitch';
  const communication = (isLoggerPlus || ['43', '44'].includes(series)) && 'communication';
  const ctRoute = CTCheckRoute(context, isOwner);
  const ctCheck = ctRoute !== false && item('ctCheck', {}, { route: ctRoute });
  const gridFeatures = isLoggerPlus ? 'featureControllU7PKPlus' : hasFeatrueParamsOfGridInverter(context) && 'featureControllGrid';

  if (isSecondDevice(sn)) {
    return isOwner
      ? ['basicControllOwnner', power, loads, log, battery]
      : ['basicControll', power, 'gridControll', 'featureControll', arcFault, 'maintenance', battery, log];
  }
  const common = () => ['basicControll', communication, power, getGridControlMenu(context)] as const;
  switch (getDeviceType(sn)) {
    case InverterTypeEnum.GRID_INVERTER:
      return isOwner
        ? [!FIXED_POWER_OF_GRID_INVERTER.includes(gridCode) && power, 'maintenance', log]
        : [...common(), gridFeatures, arcFault, 'maintenance', switches, log];
    case InverterTypeEnum.STORAGE_INVERTER: {
      const loadEntry = !isSecondGeneration && loads;
      return isOwner
        ? ['basicControllOwnner', !FIXED_POWER.includes(gridCode) && power, loadEntry, 'maintenance', battery, log, ctAdaptive]
        : ([
            ...[...common(), arcFault, 'maintenance', switches, log],
            ...[isSecondGeneration && 'portConfig', 'featureControll', loadEntry, battery, ctCheck, ctAdaptive],
          ] as const);
    }
    case InverterTypeEnum.SMART_DEVICE_COLLECTOR:
    case InverterTypeEnum.SMART_DEVICE:
    case InverterTypeEnum.SMART_DEVICE_RMM:
    case InverterTypeEnum.SMART_DEVICE_METER:
      return ['smartDeviceParams', log];
    default:
      return [];
  }
}

/** The menu for a device and a viewer: its cards, each a list of entries. Empty for a device without parameters. */
export function getCategoryList(context: SettingContext, isOwner: boolean, isNewUI = false): CategoryItem[][] {
  if (isJ7PCDevice(context.sn)) return loggerMenu;
  // The owners' menu of the second manufacturer's devices keeps the classic glyphs.
  const look = { isNewUI, isOwner: isOwner && !isSecondDevice(context.sn) };
  return inCards(
    offered(context, isOwner).flatMap((entry) => {
      if (!entry) return [];
      return typeof entry === 'string' ? item(entry, look) : entry;
    }),
  );
}
