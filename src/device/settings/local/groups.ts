import { gen2StorageDevice } from '../../identity/deviceTypes';
import { charsAt } from '../../identity/snLayout';
import { InverterTypeEnum } from '../../identity/snParse';
import { BatteyConnectionMethods } from '../features';
import { batteryLimits, commonGroups, generatorCards, protectionCards } from '../groups';
import { is, isNot, series } from '../rules/conditions';
import { hasBattery, hasBattery2, isStorage } from '../shownWhen';
import type { SettingGroup } from '../types';

// The cards of the pages of a direct connection.

const card = (settings: string, more?: Partial<SettingGroup>): SettingGroup => ({ options: settings.split(' '), ...more });

const separateBatteries = isNot('batteryConnectionMethod', BatteyConnectionMethods.PARALLEL);
const secondChannel = { prejudgement: [isStorage, separateBatteries, hasBattery] };
const ownSecondBattery = [series('43', '44'), hasBattery, isStorage, separateBatteries, isNot('batterySettingSync', 1), hasBattery2];

/** Grid inverters under G98 and G99: owners may not change the power that is fed in. */
const FIXED_EXPORT = [40, 41] as const;

export const groupConfig = {
  ...commonGroups,
  basicControll: [
    card('safetySetting workMode'),
    card('chargeManager batteryConnectionMethod batteryMode BatteryForceChargeMaxCurrent'),
    batteryLimits(1),
    card('batterySettingSync batteryMode2', secondChannel),
    batteryLimits(2, ownSecondBattery),
    card('joinNetType'),
  ],
  featureControll: [
    card(
      'inverterLanguage deviceRole OffGridParallelNumber OffGridParallelAddress commsWatchDog EMSFallbackMode allowSwitch MPPTConnection MPPTScanning connectionUnbalanceOut delay OffGridVoltageSet quickSwitch EmergencyStop GridPhaseSequence genPortFuncConfig',
    ),
  ],
  /** First tab of the grid page. */
  protection: protectionCards,
  /** Second tab of the grid page. */
  controller: [
    card(
      'noPowerControlModel pfFactor qParam pfPwoerA pfPwoerB pfPwoerC powerAPf powerBPf powerCPf quCurveSwitch quParams quPoint1voltage quPoint1NoPowerPercent quPoint2voltage quPoint2NoPowerPercent quPoint3voltage quPoint3NoPowerPercent quPoint4voltage quPoint4NoPowerPercent quMinPfLimit quTimeConstant',
    ),
  ],
  paramControll: [
    card('antiRefluxState upPowerPct upPowerPct2 compensate powerFromGrid', {
      prejudgement: ({ sn }) => (charsAt(sn, 3) === '0' ? [isNot('safetySetting', ...FIXED_EXPORT)] : []),
    }),
    card('workMode chargeManager', { prejudgement: [isStorage, is('deviceRole', 0)] }),
    card('BatteryForceChargeMaxCurrent'),
    batteryLimits(1),
    card('batterySettingSync', secondChannel),
    batteryLimits(2, ownSecondBattery),
    card('DemandControlMode GridChargingSettings MaxPeakPower BackupPowerSOC'),
  ],
  wifiControll: [card('wifiName wifiPassword'), card('wifiState')],
  dieselParams: [card('dieselAccessPort', { prejudgement: [isStorage, series('40', '41', '42', '43', '44', '46')] }), ...generatorCards],
} satisfies Record<string, SettingGroup[]>;

/** A page of the direct connection, by what it shows. */
export type LocalPage = keyof typeof groupConfig;
export const groupsOf = (page: LocalPage): readonly SettingGroup[] => groupConfig[page];

/** A storage inverter of the second generation: its generator is switched by a digital output. */
export const checkIsSecondGenStorage = (sn: string, productType: unknown) =>
  gen2StorageDevice(sn) && Number(productType) === InverterTypeEnum.STORAGE_INVERTER;
