import { dieselGenerator_ODM } from '../../../base/brandFeatures';
import { AppManifest, Config } from '../../../base/config';
import type { RouteName } from '../../../base/routes';
import { moduleVersionNumber, parseCommunicationMode, registerText } from '../../../device/identity/communicationModule';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { charsAt, seriesOf } from '../../../device/identity/snLayout';
import { directConnect } from '../../../device/link/connection';
import { hasCustomSwitchFunc, hasFeatrueParamsOfGridInverter, judeDOBySnAndVersionAndArmDsp } from '../../../device/settings/features';
import { ROLE, roleOf } from '../../../device/settings/role';
import { arm, dsp } from '../../../device/settings/rules/conditions';
import { isAllowed, versionsOf } from '../../../device/settings/rules/evaluate';
import { judgeBySnEquation, U7PKPlus } from '../../../device/settings/rules/judge';
import type { SettingContext } from '../../../device/settings/types';
import { AppTheme } from '../../../theme';
import { hasInverterLan } from '../home/facts';
import { isLoggerItself } from '../session';
import { apnCarrierOptions } from './apnCarrierOptions';

export interface SettingMenuRow {
  /** Translation key. */
  name: string;
  icon: string;
  /** The page that a press opens; without one the row only shows something. */
  route?: RouteName;
  /** What the page shows, where it can show several things. */
  key?: string;
  params?: object;
  /** At the end of the row. */
  value?: string;
}

/** Who logged in to the device. */
type Viewer = 'OWNER' | 'DISTRIBUTOR' | 'ALL';

export interface SettingMenuSection {
  visiable: Viewer;
  cardList: SettingMenuRow[];
}

/** What the menu reads; an energy module is not read at all. */
export const menuFields = [
  ...['SN', 'deviceRole', 'firmwareVersion', 'CommunicationModule', 'APNName'],
  ...['ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner', 'HardwareVersion1'],
];

const isPlusLogger = (sn: string) => judgeBySnEquation(sn, U7PKPlus);

/** Whether a generator can be connected to this device. */
function showsGenerator(device: SettingContext): boolean {
  if (charsAt(device.sn, 3) !== '1' || roleOf(device) === ROLE.slave) return false;
  const { arm: armVersion, dsp: dspVersion } = versionsOf(device);
  const has = (leastArm: number, leastDsp: number) => armVersion >= leastArm && dspVersion >= leastDsp;
  switch (seriesOf(device.sn)) {
    case '32':
      return has(3.13, 2.79);
    case '30':
      return has(5.33, 3.5);
    case '31':
      return has(5.33, 2.09);
    case '43':
      return isAllowed({ prejudgement: [arm(8), dsp('1.12')] }, device);
    case '40':
    case '41':
      return judeDOBySnAndVersionAndArmDsp(device, { machineTypes: ['40', '41'], hardwareVersionRule: 'high.lowBit_8 < 1.02' });
    default:
      return false;
  }
}

const page = (name: string, icon: string, route: RouteName, more?: Partial<SettingMenuRow>): SettingMenuRow => ({
  name,
  icon,
  route,
  ...more,
});
const parameters = 'directConnection/paramSetting';
const basicPage = (name: string, icon: string, key: string) => page(name, icon, `${parameters}/basicControll`, { key });

const icons = {
  basic: 'icon_app_parameter_basic_24',
  communication: 'icon_app_parameter_communication_24',
  power: 'icon_app_parameter_power_24',
  grid: 'icon_app_parameter_grid_24',
  feature: 'icon_app_parameter_feature_24',
  custom: 'icon_app_parameter_custom_24',
};
const texts = {
  basic: 'directConnection.params.basicParams',
  power: 'directConnection.settingPage.powerControl',
  feature: 'directConnection.settingPage.featureParameter',
};

/** The pages that an installer sets the device up with. */
function parameterRows(device: SettingContext): SettingMenuRow[] {
  const { sn } = device;
  const isPlus = isPlusLogger(sn);
  const rows: (SettingMenuRow | false)[] = [
    basicPage(texts.basic, icons.basic, 'basicControll'),
    (['43', '44'].includes(seriesOf(sn)) || isPlus) &&
      basicPage('directConnection.communication.params', icons.communication, 'communication'),
    isPlus && basicPage(texts.power, icons.power, 'powerControllU7PKPlus'),
    !isLoggerItself(sn) && page(texts.power, icons.power, `${parameters}/powerControll`),
    page('directConnection.settingPage.gridParameter', icons.grid, `${parameters}/gridControll`),
    isPlus
      ? basicPage(texts.feature, icons.feature, 'featureControllU7PKPlus')
      : hasFeatrueParamsOfGridInverter(device) && basicPage(texts.feature, icons.feature, 'featureControllGrid'),
    charsAt(sn, 3) === '1' && page(texts.feature, icons.feature, `${parameters}/featureControll`),
    page('directConnection.settingPage.maintenance', 'icon_app_parameter', `${parameters}/deviceControll`),
  ];
  return rows.filter((row) => row !== false);
}

/** The older, short menu: the same pages for every device. */
export const shortMenu: SettingMenuRow[] = [
  page(texts.basic, icons.basic, `${parameters}/basicControll`),
  page(texts.power, icons.power, `${parameters}/powerControll`),
  page('directConnection.settingPage.gridParameter', icons.grid, `${parameters}/gridControll`),
  page(texts.feature, icons.feature, `${parameters}/featureControll`),
  page('directConnection.settingPage.maintenance', 'icon_app_parameter', `${parameters}/deviceControll`),
  page('ctTest', icons.communication, '/screens/paramsController/ctCheck'),
];

function networkRows({ sn, values }: SettingContext): SettingMenuRow[] {
  const moduleVersion = moduleVersionNumber(values.ModuleFirmwareVersionMain, values.ModuleFirmwareVersionInner);
  const device = directConnect.device ?? { name: sn };
  const lan = { isFromDirect: true, lanTarget: 'inverter', device };
  return [
    directConnect.isTcp
      ? page('directConnection.settingPage.WiFiSetting', 'icon_app_WiFi_24', 'directConnection/wifiSetting')
      : page('captureRods.internetConfiguration', 'icon_app_WiFi_24', 'directConnection/netSetting'),
    ...(hasInverterLan(sn, moduleVersion)
      ? [
          page('directConnection.settingPage.inverterLANConfig', 'icon_app_LAN_24', '/directConnection/captureRodsLanSetting', {
            params: lan,
          }),
        ]
      : []),
  ];
}

const DEFAULT_APN = apnCarrierOptions[apnCarrierOptions.length - 1].allName;

function accessPointRow(values: SettingContext['values'], readAgain: () => void): SettingMenuRow {
  const title = 'directConnection.communication.APN';
  const name = registerText(values.APNName);
  const chosen = { optionList: apnCarrierOptions, valueKey: 'name', defaultValue: { name: name || DEFAULT_APN } };
  return page(title, icons.communication, 'directConnection/apnSetting', {
    key: 'APNName',
    value: name,
    params: { ...chosen, title, settingCode: 'APNName', handleType: 'preparae16Cmd', pageCallBack: readAgain },
  });
}

/** The setting menu of the connected device, for everybody; `menuFor` keeps what a user sees. */
function sections(device: SettingContext, readAgain: () => void): (SettingMenuSection | false)[] {
  const { sn, values } = device;
  if (isTBQDirectDevice(sn)) {
    return [{ visiable: 'ALL', cardList: [page('captureRods.internetConfiguration', 'icon_app_WiFi_24', 'directConnection/netSetting')] }];
  }
  const isLocal = !directConnect.httpLogin;
  const hasSim = parseCommunicationMode(values.CommunicationModule) === '4G';
  const showsQuickSetting = isLocal && roleOf(device) !== ROLE.slave && !(isLoggerItself(sn) && !isPlusLogger(sn));
  const version = `V${Config.VERSION_NAME}-(${AppManifest.updates.version})`;
  return [
    showsQuickSetting && {
      visiable: 'DISTRIBUTOR',
      cardList: [page('directConnection.settingPage.quickSetting', 'icon_app_button_setting', 'directConnection/quickSetting/stepByStep')],
    },
    { visiable: 'OWNER', cardList: [page(texts.basic, icons.basic, `${parameters}/ownerControll`)] },
    isLocal && !hasSim && { visiable: 'ALL', cardList: networkRows(device) },
    isLocal && hasSim && { visiable: 'DISTRIBUTOR', cardList: [accessPointRow(values, readAgain)] },
    { visiable: 'DISTRIBUTOR', cardList: parameterRows(device) },
    hasCustomSwitchFunc(device) && {
      visiable: 'DISTRIBUTOR',
      cardList: [basicPage('directConnection.customSwitch', icons.custom, 'customSwitch')],
    },
    dieselGenerator_ODM.includes(AppTheme.headerKey) &&
      showsGenerator(device) && {
        visiable: 'ALL',
        cardList: [page('directConnection.settingPage.dgControl', 'a-icon_app_Dieselgenerator_74', 'directConnection/dgRealTimeInfo')],
      },
    isLocal && { visiable: 'ALL', cardList: [{ name: 'ApplicationVersion', icon: 'icon_app_info', value: version }] },
  ];
}

const hides = (visiable: Viewer, role: string) =>
  (visiable === 'OWNER' && role === 'DISTRIBUTOR') || (visiable === 'DISTRIBUTOR' && role === 'OWNER');

export const menuFor = (role: string, device: SettingContext, readAgain: () => void): SettingMenuSection[] =>
  sections(device, readAgain).filter((section) => section !== false && !hides(section.visiable, role)) as SettingMenuSection[];
