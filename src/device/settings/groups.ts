import { BatteyConnectionMethods, isParamConfigV2, isSafetySettingV2 } from './features';
import { getGroupConfigV2 } from './menus/menuV2';
import { bySeries, since } from './rules/bySeries';
import { arm, is, isNot, keyVersion, series } from './rules/conditions';
import { isAllowed } from './rules/evaluate';
import { hasBattery, hasBattery2, isStorage, notSlave } from './shownWhen';
import type { DeviceValues, SettingContext, SettingGroup } from './types';

// The cards of the parameter pages of a device in the cloud, and those that are the same on site. The others on site: local/groups.ts.
// A category is opened by its key; those of the grid code by a pair of keys.

const separateBatteries = is('batteryConnectionMethod', BatteyConnectionMethods.SERIES);
const secondBattery = [series('43', '44'), hasBattery, isStorage, separateBatteries, isNot('batterySettingSync', 1), hasBattery2];
const secondGeneration = [series('40', '41', '42', '43', '44', '46'), isStorage];
const reconnection = since('1.18', is('ReconnectionLimitEnable', 1));
const independentOperation = bySeries({ '30 31 32': [arm('6.23')], '40 41': [arm(6)], '42 44 46': [] });

/** Bits of the register `customSwitch`, bit 0 first. */
export const customSwitchCodes = [
  'backUpDelay',
  'selfCheck',
  'backupBox',
  'outputDelay',
  'balancing',
  'GFCI',
  'activeIsland',
  'parallel',
] as const;

const card = (settings: string, more?: Partial<SettingGroup>): SettingGroup => ({ options: settings.split(' '), ...more });

const limitCodes = ['chargedEndSoc', 'jointProtect', 'joinStopSOC', 'leaveSOCProtect', 'leaveStopSOC'];
const limitCodes2 = limitCodes.map((code) => `${code}2`);

/** How far the first or the second battery is charged and emptied. */
export const batteryLimits = (battery: 1 | 2, prejudgement?: SettingGroup['prejudgement']): SettingGroup => ({
  options: battery === 1 ? limitCodes : limitCodes2,
  title: 'socProtectSetting',
  title_suffix: `#${battery}`,
  prejudgement,
});

/** Fields of one time-of-use period. */
export const toUGroup = card(
  'timeRange toUWorkMode toUPowerChargeLimit toUOutputTargetPower toUGridChargingEndSoc toUDischargeEndSoc toUChargingEndSoc toUDischargingEndSoc toUPVForbidden toUUpPower MaxPeakPower',
);
/** The same for manual control at once, which has no time. */
export const toUGroupForInstant: SettingGroup = { options: toUGroup.options.filter((code) => code !== 'timeRange') };

/** The pages that have the same cards through the cloud and on site. */
export const commonGroups = {
  communication: [card('modbusAddress baudRate')],
  customSwitch: [
    card('backUpDelay selfCheck backupBox outputDelay outputDelayTime balancing GFCI activeIsland parallel', {
      fromSameRegisterOptions: customSwitchCodes,
    }),
  ],
  powerControll: [
    card('antiRefluxState upPowerPct upPowerPct2 compensate powerFromGrid controlModel'),
    card(
      'antiRefluxMode antiRefluxSelect thirdPowerMonitorSelect ctRate MaxOutputPower maxACPower DemandControlMode GridChargingSettings MaxPeakPower BackupPowerSOC DIPortSetting',
    ),
    card('RCRMode'),
    card('Switch_14a'),
  ],
  powerControllU7PKPlus: [card('antiRefluxState upPowerPct'), card('ctRate')],
  featureControllU7PKPlus: [card('commsWatchDog EMSFallbackMode EmergencyStop')],
  featureControllGrid: [card('MPPTConnection EmergencyStop')],
} satisfies Record<string, SettingGroup[]>;

/** Limits at which an inverter leaves the grid. */
export const protectionCards: SettingGroup[] = [
  card('tenMinutesOvervoltageSwitch tenMinThreshold'),
  card(
    'undervoltageLimitValue undervoltageProtectionTime overvoltageLimitValue overvoltageProtectionTime secondundervoltagevalue secondundervoltagetime secondovervoltagevalue secondovervoltagetime',
    { title: 'directConnection.ProtectionParameters.OverVSettings' },
  ),
  card(
    'underfrequencyLimitValue underfrequencyProtectionTime overfrequencyLimitValue overfrequencyProtectionTime secondunderfrequencyvalue secondunderfrequencytime secondoverfrequencyvalue secondoverfrequencytime',
    { title: 'directConnection.ProtectionParameters.OverPSettings' },
  ),
];

export const generatorCards: SettingGroup[] = [
  {
    options: ['DieselControlModel', 'DieselStart', ['DieselStartSOC', 'DieselStopSOC'], 'DieselEngineOutputMode'],
    preOptions: ['genPortFuncConfig'],
  },
  card('DieselNameplatePower DieselMaxGeneratorPowerLimit DieselStartDelay DieselStopDelay'),
];

const groupConfig: Record<string, SettingGroup[]> = {
  ...commonGroups,
  toUWorkModeControll: [card('workMode chargeManager toUManager')],
  basicControll: [
    card('safetySetting autoTest workMode chargeManager toUManager joinNetType'),
    card('batteryConnectionMethod batteryMode BatteryChargingPowerControl BatteryDischargePowerControl BatteryForceChargeMaxCurrent', {
      prejudgement: [isStorage],
    }),
    batteryLimits(1, [hasBattery]),
    card('batterySettingSync batteryMode2', { prejudgement: [isStorage, separateBatteries, hasBattery] }),
    batteryLimits(2, secondBattery),
  ],
  portConfig: [
    card('DIPortSetting RCRMode Switch_14a', { prejudgement: secondGeneration, cardTopTitle: 'device.DIPort' }),
    card('Do1Value Do2Value', {
      prejudgement: [...secondGeneration, notSlave],
      cardTopTitle: 'device.DOPort',
      imgDesc: 'device.portDiagram',
      groupTips: 'paramSetting.do.edit.tip',
      cardImgTop: 'ports',
    }),
    card('genPortFuncConfig', { prejudgement: [...secondGeneration, notSlave], cardTopTitle: 'device.gen' }),
  ],
  featureControll: [
    card(
      'inverterLanguage deviceRole OffGridParallelNumber OffGridParallelAddress commsWatchDog commsWatchDogDelay EMSFallbackMode allowSwitch MPPTConnection MPPTScanning connectionUnbalanceOut delay OffGridVoltageSet quickSwitch EmergencyStop GridPhaseSequence genPortFuncConfig',
    ),
  ],
  loadManagement: [
    card('genPortFuncConfig smartLoad smartLoadTip LoadControlMode'),
    card('ManualModeRelayStatus', { prejudgement: [is('LoadControlMode', 1)] }),
    card(
      'ControlTypeMode3 ExportPowerThresholdMode3 StartSocMode3 OnceRunTimeMinMode3 OnedayRunTimeMaxMode3 ImportPowerThresholdMode3 RecoverySocMode3',
      { prejudgement: [is('LoadControlMode', 2)] },
    ),
    card('TimingControll', { prejudgement: [is('LoadControlMode', 2)] }),
  ],
  basicControllOwnner: [
    card('workMode chargeManager toUManager'),
    card('batteryConnectionMethod BatteryChargingPowerControl BatteryDischargePowerControl BatteryForceChargeMaxCurrent', {
      prejudgement: [hasBattery],
    }),
    batteryLimits(1, [hasBattery, isStorage]),
    card('batterySettingSync', { prejudgement: [isStorage, separateBatteries, hasBattery] }),
    batteryLimits(2, secondBattery),
  ],
  powerControllOwnner: [
    card('antiRefluxState upPowerPct upPowerPct2 compensate powerFromGrid'),
    card('DemandControlMode GridChargingSettings MaxPeakPower BackupPowerSOC'),
  ],
  smartDeviceParams: [card('c_antiRefluxState c_upPowerPct inverterCount c_ctRate PowerGridType PowerGridFrequency')],
  chargingParams: [
    card('cpmainbreakercurrentlimit'),
    card('cpmaxchargepowerlimit', { title: 'charging.fastEcoMode' }),
    card('abnormalChargeRunStrategy independentOperateModeTip chargeAloneRunPower', {
      prejudgement: independentOperation,
      stepVersionCheck: false,
    }),
    card('cpProhibitDischarging'),
  ],
  IntelligentMode: [card('antiRefluxState upPowerPct upPowerPct2'), card('compensate powerFromGrid')],
  dieselParams: generatorCards,
  loadControll: [
    card('smartLoad smartLoadTip LoadControlMode'),
    card('ManualModeRelayStatus', { prejudgement: [is('LoadControlMode', 1)] }),
    card(
      'ControlTypeMode3 ExportPowerThresholdMode3 StartSocMode3 OnceRunTimeMinMode3 OnedayRunTimeMaxMode3 ImportPowerThresholdMode3 RecoverySocMode3',
      { prejudgement: [is('LoadControlMode', 2)] },
    ),
    card('TimingControll', { prejudgement: [is('LoadControlMode', 2)], desc: 'paramSetting.timeControll.desc' }),
  ],
};

const gridControll: Record<string, SettingGroup[]> = {
  protectionParameter: protectionCards,
  gridConnectParameter: [
    card('ReconnectionLimitEnable SlowLoadRate'),
    card(
      'VoltageLowerThresholdForNoFault VoltageUpperThresholdForNoFault FrequencyLowerThresholdForNoFault FrequencyUpperThresholdForNoFault WaitingTimeForNoFault',
      { prejudgement: reconnection, title: 'normallyOnGridTitle' },
    ),
    card(
      'VoltageLowerThresholdForFault VoltageUpperThresholdForFault FrequencyLowerThresholdForFault FrequencyUpperThresholdForFault WaitingTimeForFault',
      { prejudgement: reconnection, title: 'faultReconnectTitle' },
    ),
  ],
  reactivePowerControll: [
    card('noPowerControlModel'),
    card(
      'pfFactor qParam pfPwoerA powerAPf pfPwoerB powerBPf pfPwoerC powerCPf quCurveSwitch quParams quPoint1voltage quPoint1NoPowerPercent quPoint2voltage quPoint2NoPowerPercent quPoint3voltage quPoint3NoPowerPercent quPoint4voltage quPoint4NoPowerPercent quMinPfLimit quTimeConstant InQUPowerThreshold OutQUPowerThreshold',
      { prejudgement: [is('noPowerControlModel', 1, 2, 3, 4)] },
    ),
  ],
  voltagePU: [
    card('OvervoltageLoadReductionEnable Voltage3ForPUCurve Power3ForPUCurve Voltage4ForPUCurve Power4ForPUCurve PUTimeConstant'),
  ],
  frequencyFP: [
    card(
      'OverFrequencyLoadReductionEnableForFP OverFrequencyLoadReductionStartFrequencyForFP OverFrequencyLoadReductionStartFrequencyPowerForFP OverFrequencyLoadReductionEndFrequencyForFP OverFrequencyLoadReductionEndFrequencyPowerForFP OvershootSlope OverfrequencySagging RecoveryPowerFrequencyThresholdForFPOverFrequencyLoadReduction PowerRecoveryWaitingTimeForFPOverFrequencyLoadReduction PowerRecoverySlowLoadRateForFPOverFrequencyLoadReduction OverfrequencyEnteringReferencePower OverfrequencyResponseDelayTime OverfrequencyRecoveryType PowerRecoveryWaitingTimeForFPPower',
      { title: 'frequencyFPTitle' },
    ),
    card(
      'UnderfrequencyFPCurveSwitch UnderfrequencyInputreferencePower UnderfrequencyStartingFrequency UnderfrequencyStartingPower UnderfrequencyMidpointFrequency UnderfrequencyMidpointPower UnderfrequencyEndpointFrequency UnderfrequencyEndpointPower UnderfrequencySlope1 UnderfrequencyDroop1 UnderfrequencySlope2 UnderfrequencyDroop2 SlowlyRestoreSwitch UnderfrequencyRecoveryType UnderfrequencyRecoveryPointFrequency UnderfrequencyRecoveryWaitingTime SlowRecoveryOfPowerUnderFrequency UnderfrequencyPowerRecoveryRate UnderfrequencyResponseDelayTime',
      {
        prejudgement: [series('41', '42', '43', '46', '44'), keyVersion('firmwareVersion', 'bit_8 >= 6')],
        title: 'directConnection.Underfrequency',
      },
    ),
  ],
  LVRT: [
    card(
      'LowThroughEnable LowThroughEntryVoltage LowThroughVoltage1 ProtectionTimeForLowThroughVoltage1 LowThroughVoltage2 ProtectionTimeForLowThroughVoltage2 LowThroughVoltage3 ProtectionTimeForLowThroughVoltage3 LowThroughVoltage4 ProtectionTimeForLowThroughVoltage4 LowThroughVoltage5 ProtectionTimeForLowThroughVoltage5',
    ),
  ],
};

/** A category, or a page of a menu within the menu, such as ['gridControll', 'voltagePU']. */
export type CategoryKey = string | readonly [string, string];

/** The cards of a category. The newest series has some categories of its own, which differ for owners. */
export function groupsFor(
  category: CategoryKey,
  { sn, isOwner, values = {} }: { sn: string; isOwner: boolean; values?: DeviceValues },
): readonly SettingGroup[] {
  const isNewest = isParamConfigV2(sn);
  const ownOfSeries = getGroupConfigV2(isOwner);
  if (typeof category === 'string') return (isNewest && ownOfSeries[category]) || groupConfig[category] || [];
  const [parent, page] = category;
  if (isNewest) return ownOfSeries[page] ?? [];
  if (parent !== 'gridControll') return [];
  return (isSafetySettingV2({ sn, values }) ? ownOfSeries[page] : gridControll[page]) ?? [];
}

/** Whether the list of grid-code pages offers this one. */
export const isGridPageOffered = (page: string, context: SettingContext) =>
  page !== 'reactivePowerControll' || isAllowed({ prejudgement: [arm('0.1')] }, context);

/** What may still be changed on a slave device, whichever way. */
export const commonSlaveSettings: readonly string[] = [
  ...['batteryMode', 'batteryMode2', 'batterySettingSync', 'batteryConnectionMethod', 'BatteryForceChargeMaxCurrent'],
  ...limitCodes,
  ...limitCodes2,
  ...['deviceRole', 'OffGridParallelAddress', 'OffGridParallelNumber', 'MaxOutputPower', 'maxACPower', 'inverterLanguage'],
  ...['outputDelayTime', ...customSwitchCodes],
];

/** The same through the cloud, which offers more. */
export const slaveCanSettingCodes: readonly string[] = [
  ...commonSlaveSettings,
  ...['BatteryChargingPowerControl', 'BatteryDischargePowerControl', 'BatteryGridChargingPowerLimit'],
  ...['connectionUnbalanceOut', 'modbusAddress', 'baudRate', 'customSwitch'],
];

/** The settings of a charger, which its master keeps. */
export const chargerGroups = groupConfig.chargingParams;
