import { isWexMor } from '../../../base/brandFeatures';
import { isGiven } from '../../../base/values';
import {
  type CommunicationLabel,
  getCommunicationMode,
  getHighByte,
  getTBQCommunicationModule,
  moduleVersionNumber,
  normalizeRegisterSn,
  registerText,
  versionConverse,
  versionConverseHigherTBQ,
} from '../../../device/identity/communicationModule';
import { seriesOf } from '../../../device/identity/snLayout';
import { InverterTypeEnum, SNParseUtil } from '../../../device/identity/snParse';
import { isValidIP } from '../../../device/identity/validators';
import { directConnect } from '../../../device/link/connection';
import { numberToAddress } from '../../../device/link/ipAddress';
import { getBatteryModelList } from '../../../device/settings/batteryModels';
import { getSafeSettingList } from '../../../device/settings/deviceOptions';
import { JudgeBatteryNum } from '../../../device/settings/features';
import { exportLimitCode, exportLimitTitle, exportLimitUnit } from '../../../device/settings/local/exportLimit';
import { localValues } from '../../../device/settings/local/localSetting';
import { ROLE, roleOf } from '../../../device/settings/role';
import type { DeviceValues, SettingContext } from '../../../device/settings/types';
import { WifiSignal, wifiBars } from '../../../ui/shared/icons/WifiSignal';
import type { InfoListOption } from '../../../ui/shared/lists/infoRows';
import { workModeName } from './workModeName';

type Translate = (key: string) => string;

/** A row that is shown; the lists leave out what a device does not have. */
type Row = Omit<InfoListOption, 'isShown'>;
const rowsOf = (rows: (Row | false)[]): InfoListOption[] => rows.flatMap((row) => (row ? { ...row, isShown: true } : []));

const textOf = (value: unknown) => (isGiven(value) ? registerText(value) : undefined);

const bytesOf = (value: unknown, count: number) => {
  const hex = BigInt(Number(value))
    .toString(16)
    .padStart(2 * count, '0');
  return Array.from({ length: count }, (_, i) => hex.slice(2 * i, 2 * i + 2));
};
const toAddress = (value: unknown) => numberToAddress(Number(value));
const macArrayToHex = (value: unknown) => (Number(value) ? bytesOf(value, 6).join(':') : undefined);

/** The device's own address in the network; only some report it, and only where it is not known already. */
function inverterLanAddress({ sn, values }: SettingContext): string | undefined {
  const { InverterIP, ModuleFirmwareVersionMain, ModuleFirmwareVersionInner } = values;
  if (!hasInverterLan(sn, moduleVersionNumber(ModuleFirmwareVersionMain, ModuleFirmwareVersionInner)) || !(Number(InverterIP) >= 255)) {
    return undefined;
  }
  const address = toAddress(InverterIP);
  return isValidIP(address) ? address : undefined;
}

/** Whether the device has a network plug of its own that can be set up over this link. */
export const hasInverterLan = (sn: string, moduleVersion: number) =>
  ['43', '44', '46'].includes(seriesOf(sn)) && directConnect.armVer >= 8 && moduleVersion >= 2332 && !directConnect.isTcp;

const shape = ({ device }: SettingContext) => {
  const isStorage = device?.deviceType === InverterTypeEnum.STORAGE_INVERTER;
  const isGrid = device?.deviceType === InverterTypeEnum.GRID_INVERTER;
  const isThreePhase = Number(device?.xiang) === 3;
  return { isStorage, isGrid, isThreePhase };
};
const isLimited = () => Number(directConnect.antiRefluxState) !== 0;

/** What the card of the inverter needs. */
export function inverterFields(device: SettingContext): string[] {
  const { isStorage, isGrid, isThreePhase } = shape(device);
  const isSlave = roleOf(device) === ROLE.slave;
  return [
    'safetySetting',
    'systemRatedPower',
    ...(isStorage ? ['workMode', 'batteryMode', 'batteryCommState', 'batteryConnectionMethod', 'batteryMode2', 'batterySettingSync'] : []),
    ...(isStorage && !isSlave ? ['MeterStatus'] : []),
    ...(isStorage && isThreePhase ? ['connectionUnbalanceOut'] : []),
    ...(isLimited() && !isSlave ? [exportLimitCode(device)] : []),
    ...(isGrid ? [isThreePhase ? 'joinNetType' : 'ctRate'] : []),
    'InverterIP',
  ];
}

export const batteryCount = (device: SettingContext) => JudgeBatteryNum(device, true);

export function inverterRows(device: SettingContext, t: Translate): InfoListOption[] {
  const { sn, values } = device;
  const { isStorage, isGrid, isThreePhase } = shape(device);
  const isSlave = roleOf(device) === ROLE.slave;
  const shownSn = isWexMor ? directConnect.ODM_SN : sn;
  const { subBrand } = SNParseUtil.parse(shownSn);
  const state = (value: unknown, text: (value: number) => string) => (isGiven(value) ? t(text(Number(value))) : undefined);
  const isWell = (isFine: boolean) => (isFine ? 'device.normal' : 'station.fail');
  const onOff = (isOn: boolean) => (isOn ? 'directConnection.index.open' : 'base.close');
  const batteryState = (battery: 0 | 1) => state(values.batteryCommState, (word) => isWell(((word >>> (16 * battery)) & 1) === 0));
  const model = getBatteryModelList(device).find(({ value }) => value === Number(values.batteryMode))?.text;
  const grid = getSafeSettingList(device).find(({ value }) => value === Number(values.safetySetting))?.text;
  const limit = localValues(values, device)[exportLimitCode(device)];
  const address = inverterLanAddress(device);
  return rowsOf([
    { key: 'sn', title: 'SN', value: shownSn, canCopy: true },
    {
      key: 'safetySetting',
      title: t('directConnection.index.safetyCode'),
      value: grid ?? (isGiven(values.safetySetting) ? 'Safety Null' : ''),
    },
    isStorage && { key: 'workMode', title: t('inverter.workMode'), value: t(workModeName(values.workMode, device)) },
    { key: 'inverterType', title: t('directConnection.index.inverterModel'), value: subBrand },
    {
      key: 'standardPower',
      title: t('directConnection.index.standardPower'),
      value: device.device?.standardPower as string,
      type: 'inputNumber',
    },
    isStorage && { key: 'batteryMode', title: t('inverter.batteryMode'), value: model ?? textOf(values.batteryMode) },
    isStorage && { key: 'batteryCommState', title: t('directConnection.index.BMSStatus'), value: batteryState(0) },
    isStorage &&
      batteryCount(device) === 2 && { key: 'batteryCommState2', title: t('directConnection.index.BMSStatus'), value: batteryState(1) },
    isStorage &&
      !isSlave && {
        key: 'MeterStatus',
        title: t('directConnection.index.meterStatus'),
        value: state(values.MeterStatus, (status) => isWell(status === 1)),
      },
    isStorage &&
      isThreePhase && {
        key: 'connectionUnbalanceOut',
        title: t('directConnection.index.OnGridUnbalancedOutput'),
        value: state(values.connectionUnbalanceOut, (status) => onOff(status === 1)),
      },
    !isSlave && { key: 'antiRefluxState', title: t('directConnection.index.exportLimit'), value: t(onOff(isLimited())) },
    !isSlave &&
      isLimited() && {
        key: 'upPowerPct',
        title: t(exportLimitTitle(device)),
        value: isGiven(limit) ? `${limit}${exportLimitUnit(device)}` : undefined,
        type: 'inputNumber',
      },
    isGrid &&
      !isThreePhase && {
        key: 'ctRate',
        title: t('directConnection.index.CTratio'),
        value: isGiven(values.ctRate) ? `${values.ctRate}:1` : undefined,
      },
    isGrid &&
      isThreePhase && {
        key: 'joinNetType',
        title: t('directConnection.index.gridType'),
        value: state(values.joinNetType, (type) => `directConnection.index.${type === 1 ? 'Delta' : 'Wye'}`),
      },
    !!address && { key: 'inverterIp', title: t('realtime.rmd.addressIP'), value: address },
  ]);
}

const snField = isWexMor ? 'Communication_ODM_SN' : 'DeviceSN';

export const moduleFields = [
  snField,
  ...['DeviceCheckCode', 'CommunicationModule', 'CaptureRodsIP', 'CaptureRodsIPHigher', 'BleMac', 'ModuleFirmwareVersionMain'],
  ...['ModuleFirmwareVersionInner', 'IMEIOrWIFIMac', 'APNName', 'CaptureRodsWifiName', 'RSSI'],
];
export const energyModuleFields = [
  ...['DeviceSN', 'DeviceCheckCode', 'CommunicationModule', 'ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner'],
  ...['CaptureRodsIPHigher', 'IMEIOrWIFIMac', 'CaptureRodsWifiName', 'RSSI'],
];

const hardwareAddress: Record<CommunicationLabel, string> = { '4G': 'IMEI', WIFI: 'STAMAC', LAN: 'ETHMAC', '--': '' };

/** The register counts in half dBm. */
const strengthOf = (rssi: unknown) => Math.ceil(Number(rssi) * 0.5) || -100;

const wifiRow = ({ CaptureRodsWifiName, RSSI }: DeviceValues, t: Translate): Row => ({
  key: 'CaptureRodsWifiName',
  title: t('realtime.rmd.routerName'),
  value: textOf(CaptureRodsWifiName),
  suffixIcon: <WifiSignal bars={wifiBars(strengthOf(RSSI))} />,
});

/** The communication module of an inverter. */
export function moduleRows(values: DeviceValues, t: Translate): InfoListOption[] {
  const { ModuleFirmwareVersionMain: main, ModuleFirmwareVersionInner: inner } = values;
  const label = getCommunicationMode(values.CommunicationModule);
  const sn = normalizeRegisterSn(values[snField]);
  const address = Number(main) >= 3 ? textOf(values.CaptureRodsIPHigher) : isGiven(values.CaptureRodsIP) && toAddress(values.CaptureRodsIP);
  return rowsOf([
    { key: 'deviceSn', title: 'SN', value: sn, canCopy: true },
    !isWexMor && { key: 'DeviceCheckCode', title: t('device.checkCode'), value: textOf(values.DeviceCheckCode) },
    { key: 'deviceModel', title: t('directConnection.pdf.deviceModelText'), value: SNParseUtil.parse(sn).parentBrand },
    { key: 'CommunicationModule', title: t('inverter.baseInfo.commMode'), value: label },
    label === 'WIFI' && wifiRow(values, t),
    { key: 'CaptureRodsIP', title: label === '4G' ? 'SIMCCID' : t('realtime.rmd.addressIP'), value: address },
    { key: 'IMEIOrWIFIMac', title: hardwareAddress[label], value: textOf(values.IMEIOrWIFIMac) },
    { key: 'BleMac', title: t('realtime.rmd.addressMAC'), value: macArrayToHex(values.BleMac) },
    directConnect.userRole === 'DISTRIBUTOR' && label === '4G' && { key: 'APNName', title: 'APN', value: textOf(values.APNName) },
    {
      key: 'ModuleFirmwareVersion',
      title: t('directConnection.params.assistantFirmwareVersion'),
      value: isGiven(main) ? versionConverse(main, inner ?? 0) : undefined,
    },
  ]);
}

/** An energy module that is connected itself. */
export function energyModuleRows(values: DeviceValues, t: Translate): InfoListOption[] {
  const { ModuleFirmwareVersionMain: main, ModuleFirmwareVersionInner: inner } = values;
  const label = getCommunicationMode(values.CommunicationModule);
  const isExtended = getHighByte(main) > 0;
  const sn = normalizeRegisterSn(values.DeviceSN) || directConnect.sn;
  const version = isExtended ? versionConverseHigherTBQ : versionConverse;
  return rowsOf([
    { key: 'DeviceSN', title: 'SN', value: sn, canCopy: true },
    !isWexMor && { key: 'DeviceCheckCode', title: t('device.checkCode'), value: textOf(values.DeviceCheckCode) },
    { key: 'deviceModel', title: t('directConnection.pdf.deviceModelText'), value: SNParseUtil.parse(sn).parentBrand },
    {
      key: 'CommunicationModule',
      title: t('inverter.baseInfo.commMode'),
      value: isGiven(values.CommunicationModule) ? getTBQCommunicationModule(values.CommunicationModule) : undefined,
    },
    {
      key: 'ModuleFirmwareVersion',
      title: t('directConnection.params.assistantFirmwareVersion'),
      value: isGiven(main) ? version(main, inner ?? 0) : undefined,
    },
    label === 'WIFI' && wifiRow(values, t),
    isExtended && { key: 'CaptureRodsIPHigher', title: t('realtime.rmd.addressIP'), value: textOf(values.CaptureRodsIPHigher) },
    isExtended && { key: 'IMEIOrWIFIMac', title: hardwareAddress[label], value: textOf(values.IMEIOrWIFIMac) },
  ]);
}
