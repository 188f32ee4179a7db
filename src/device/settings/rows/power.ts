import { gen2StorageDevice } from '../../identity/deviceTypes';
import { seriesOf } from '../../identity/snLayout';
import { InverterTypeEnum } from '../../identity/snParse';
import { choices, num, pick, toggle } from '../builders';
import { getAntiRefluxOptionList, getMaxOutputPowerList, getThirdPowerMonitorOptionList } from '../deviceOptions';
import {
  dealUpPowerPctRange,
  exportLimitRules,
  exportLimitTitle,
  exportLimitUnit,
  getStandardPower,
  importLimitRules,
  MOST_SHARE,
  shareOfPower,
} from '../local/exportLimit';
import { demandControlModes, exportControls, exportLimitModes, gridTypes } from '../optionSets';
import { getUpPowerPctRange, ratedPowerOrAny } from '../power';
import { between } from '../range';
import { ROLE, type RoleOf, readRole, roleOf } from '../role';
import { bySeries } from '../rules/bySeries';
import { arm, dsp, is, never, type PrejudgementRule, series } from '../rules/conditions';
import { currentNumber, currentValue, ratedPowerOf } from '../rules/evaluate';
import { asNumber } from '../rules/judge';
import { withMinimumVersion } from '../rules/versions';
import { holdsExportLimitAsShare, holdsExportLimitInWatts, isStorage, notSlave } from '../shownWhen';
import type { Conversion, SettingContext, SettingDefinition, ValueRule } from '../types';

const logger = is('deviceType', InverterTypeEnum.SMART_DEVICE_COLLECTOR);
const meter = is('deviceType', InverterTypeEnum.SMART_DEVICE_METER);
const peakShaving = is('DemandControlMode', 1);
const peakShavingOf30 = [peakShaving, arm(8), dsp(4)];

/** A slave has no import limit, nor has a device whose role is unknown. */
const importLimitShown = new Map([
  [
    ROLE.independent,
    bySeries({
      32: [arm('3.15'), dsp('2.79')],
      30: [arm('3.15'), dsp('2.36')],
      31: [arm('3.15'), dsp('2.0')],
      '40 41 42 43 44 46': [],
    }),
  ],
  [ROLE.master, bySeries({ 32: [arm(5), dsp(5)], '40 41 42 43 44 46': [] })],
]);
/** The intelligent mode always asks for it. */
const importLimitFor = (role: RoleOf) => (context: SettingContext) =>
  context.category === 'IntelligentMode' ? [] : (importLimitShown.get(role(context))?.(context) ?? never);
const importPowerFor = (role: RoleOf) => (context: SettingContext) => [is('compensate', 1), ...importLimitFor(role)(context)];

const mostPower = (isLarge: boolean) => between(0, isLarge ? 6500 : 650, 1);
const importPower = ({ sn }: SettingContext) => mostPower(gen2StorageDevice(sn));
const peakPower = (role: RoleOf) => (context: SettingContext) =>
  mostPower(gen2StorageDevice(context.sn) || role(context) !== ROLE.independent);

/** The export limit asks for more power from the grid than the import limit leaves. */
function importsAgainstExportLimit(value: number, context: SettingContext): boolean {
  if (asNumber(currentValue(context, 'antiRefluxState')) !== 1) return false;
  const limits = [currentNumber(context, 'upPowerPct2'), currentNumber(context, 'upPowerPct')];
  return -value > (limits.find((limit) => !Number.isNaN(limit)) ?? Number.NaN);
}
const exportRules: ValueRule[] = [
  {
    invalidCheck: (value, context) =>
      asNumber(currentValue(context, 'compensate')) === 1 && value < -currentNumber(context, 'powerFromGrid'),
    msg: 'AIMode.gridPowerConflict',
  },
];

function exportPower(context: SettingContext) {
  const { start, end } = getUpPowerPctRange(context.sn, ratedPowerOrAny(context));
  return between(start, end, 1);
}

/** Without a rated power the share cannot be told, so the limit is not offered. */
const exportShareShown = (context: SettingContext): readonly PrejudgementRule[] =>
  ratedPowerOf(context) === undefined ? never : [is('antiRefluxState', 1), notSlave, holdsExportLimitAsShare];

/** What the register holds at most. */
const MOST_KW = 655.35;

/** kW on the page, tenths of a per cent of the rated power in the register. */
const shareOfRatedPower: Conversion = {
  toRegister(kW, context) {
    const rated = ratedPowerOf(context);
    return rated === undefined ? null : Math.max(-MOST_SHARE, Math.min(MOST_SHARE, Math.round((kW / rated) * 1000)));
  },
  toShown(share, context) {
    const rated = ratedPowerOf(context);
    return rated === undefined ? null : (share * rated) / 1000;
  },
};

/** Up to 1.1 times the rated power. */
const maxACPower = (whenUnknown: number) => (context: SettingContext) => {
  const rated = ratedPowerOf(context);
  return between(1, rated === undefined ? whenUnknown : Number((rated * 1.1).toFixed(2)), 2, { blank: false });
};

const ctOfStorage = [isStorage, notSlave, is('antiRefluxSelect', 1)];
const ctRateShown = bySeries({ '42 43 44 46': ctOfStorage, 40: [...ctOfStorage, is('phase', 1)] }, [
  is('deviceType', InverterTypeEnum.GRID_INVERTER),
  is('phase', 1),
]);
const ctRatio = (most: number) => between(1, most, 0, { blank: false });

/** Power to and from the grid. */
export const powerSettings: SettingDefinition[] = [
  toggle('compensate', 50007, 'AIMode.importLimit', {
    prejudgement: importLimitFor(readRole),
    onSite: { prejudgement: importLimitFor(roleOf) },
  }),
  num('powerFromGrid', 50009, 'AIMode.powerFromGrid', 'kW', importPower, {
    prejudgement: importPowerFor(readRole),
    extraDesc: { route: '/screens/paramsController/IntelligentMode/PowerGridExplain' },
    settingValueRule: [{ invalidCheck: importsAgainstExportLimit, msg: 'AIMode.gridPowerConflict' }],
    onSite: {
      prejudgement: importPowerFor(roleOf),
      range: ({ sn }) => mostPower(['42', '46'].includes(seriesOf(sn))),
      settingValueRule: importLimitRules,
    },
  }),
  pick('antiRefluxMode', 25123, 'directConnection.powerControl.exportLimitMode', exportLimitModes, {
    prejudgement: bySeries({
      30: [arm('8.08'), dsp('4.00'), notSlave],
      31: [arm('8.08'), dsp('2.20'), notSlave],
      40: [arm('8.20'), dsp('2.20'), notSlave],
      42: [arm('8.20'), notSlave],
      '43 44': [arm('8.20'), dsp('1.10'), notSlave],
    }),
    stepVersionCheck: false,
  }),
  pick('antiRefluxSelect', 25124, 'directConnection.antiReflux.device', getAntiRefluxOptionList, {
    prejudgement: bySeries({ '40 42 43 44 46': [arm(8), notSlave], '30 31 32': [arm(9), notSlave] }),
  }),
  pick('thirdPowerMonitorSelect', 25125, 'ac.3rdparty.meter', getThirdPowerMonitorOptionList, {
    prejudgement: bySeries({
      '30 31 32': [arm(9), is('antiRefluxSelect', 3), notSlave],
      '40 42 43 44 46': [arm(8), is('antiRefluxSelect', 1), notSlave],
    }),
  }),
  toggle('antiRefluxState', 25100, 'directConnection.index.exportLimit', { prejudgement: [notSlave] }),
  num('upPowerPct', 25103, 'inverter.upPowerPct', 'kW', exportPower, {
    extraDesc: 'PowerToGrid.Tips',
    prejudgement: exportShareShown,
    settingValueRule: exportRules,
    conversion: shareOfRatedPower,
    onSite: {
      title: exportLimitTitle,
      settingValueUnit: exportLimitUnit,
      range: dealUpPowerPctRange,
      prejudgement: [is('antiRefluxState', 1), notSlave, holdsExportLimitAsShare],
      settingValueRule: exportLimitRules,
      conversion: shareOfPower,
    },
  }),
  num('upPowerPct2', 25101, 'inverter.upPowerPct', 'kW', exportPower, {
    extraDesc: 'PowerToGrid.Tips',
    prejudgement: [is('antiRefluxState', 1), notSlave, holdsExportLimitInWatts],
    settingValueRule: exportRules,
    hideOnTou: true,
    onSite: { range: dealUpPowerPctRange, settingValueRule: exportLimitRules },
  }),
  pick('controlModel', 25016, 'directConnection.powerControl.exportControl', exportControls, {
    extraDesc: 'directConnection.powerControl.exportControlDesc',
    prejudgement: [notSlave, is('antiRefluxState', 1)],
  }),
  num('ctRate', 25010, 'directConnection.index.CTratio', ':1', ({ sn }) => ctRatio(gen2StorageDevice(sn) ? 50000 : 6000), {
    prejudgement: ctRateShown,
    onSite: { range: ({ sn }) => ctRatio(['43', '44'].includes(seriesOf(sn)) ? 10000 : 6000) },
  }),
  pick('MaxOutputPower', 25015, 'directConnection.powerControl.maxOutputPower', getMaxOutputPowerList, {
    extraDesc: 'directConnection.powerControl.maxOutputPowerDesc',
  }),
  num('maxACPower', 25011, 'directConnection.powerControl.maxACPower', 'kW', maxACPower(MOST_KW), {
    prejudgement: withMinimumVersion('maxACPower', series('30', '31', '32', '40', '41', '43', '44'), is('MaxOutputPower', 3)),
    onSite: { range: maxACPower(100) },
  }),
  pick('DemandControlMode', 50022, 'directConnection.demandControlMode', demandControlModes, {
    prejudgement: bySeries({ 30: [arm(8), dsp(4)], 44: [] }),
    onSite: { prejudgement: bySeries({ 30: [arm(8), dsp(4)] }) },
  }),
  num(
    'GridChargingSettings',
    50018,
    'directConnection.gridChargingSettings',
    'kW',
    (context) => between(0, ratedPowerOf(context) ?? 1, 1),
    {
      extraDesc: 'directConnection.gridChargingSettings.tip',
      prejudgement: bySeries({ 30: peakShavingOf30, 44: [] }),
      onSite: {
        range: (context) => between(0, getStandardPower(context) ?? ratedPowerOf(context) ?? 10, 1),
        prejudgement: bySeries({ 30: peakShavingOf30 }),
      },
    },
  ),
  num('MaxPeakPower', 50016, 'directConnection.maxPeakPower', 'kW', peakPower(readRole), {
    extraDesc: 'directConnection.maxPeakPower.tip',
    prejudgement: bySeries({ 30: peakShavingOf30, 44: [peakShaving] }),
    stepVersionCheck: false,
    hideOnTou: true,
    onSite: { range: peakPower(roleOf), prejudgement: bySeries({ 30: peakShavingOf30 }), stepVersionCheck: undefined },
  }),
  toggle('c_antiRefluxState', 62007, 'directConnection.index.exportLimit', { prejudgement: [logger] }),
  num('c_upPowerPct', 62009, 'inverter.upPowerPct', 'kW', '[-2100.000, 2100.000]', {
    // The register has no gain: it counts watts.
    settingValueCoeff: 1000,
    prejudgement: [logger, is('c_antiRefluxState', 1)],
  }),
  num('inverterCount', 62006, 'inverter.count', ':1', '[0, 30]', { extraDesc: 'inverter.count.tips', prejudgement: [logger] }),
  num('c_ctRate', 62012, 'directConnection.index.CTratio', ':1', '[1, 6000]', { prejudgement: [meter, is('modelType', 'TBQ-5A(3P)')] }),
  pick('PowerGridType', 62014, 'directConnection.index.gridType', gridTypes, {
    prejudgement: [meter, is('modelType', 'TBQ-MA(3P)', 'TBQ-5A(3P)', 'QW-MA(3P)', 'QW-5A(3P)')],
  }),
  pick('PowerGridFrequency', 62013, 'directConnection.params.gridFrequency', choices([0, '50Hz'], [1, '60Hz']), {
    prejudgement: [
      meter,
      is('modelType', 'TBQ-MA(1P)', 'TBQ-MA(2P)', 'TBQ-MA(3P)', 'TBQ-5A(3P)', 'QW-MA(1P)', 'QW-MA(2P)', 'QW-MA(3P)', 'QW-5A(3P)'),
    ],
  }),
];
