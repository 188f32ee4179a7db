import { brandCodeOf, seriesOf } from '../../identity/snLayout';
import { button, choices, num, pick, toggle } from '../builders';
import { getSmartControlModeList } from '../deviceOptions';
import { digitalInputUses, digitalOutputUses, generatorPortUses, relayLogics } from '../optionSets';
import { between, range } from '../range';
import { arm, is, isNot, never, type PrejudgementRule, series } from '../rules/conditions';
import { currentNumber, readValue } from '../rules/evaluate';
import { asNumber, judgeBySnEquation, secondDeviceSNRule } from '../rules/judge';
import { withMinimumVersion } from '../rules/versions';
import { isStorage } from '../shownWhen';
import type { DeviceValues, SettingContext, SettingDefinition, ValueRule } from '../types';

/** By the value of `smartLoad`: an inverter has one channel for all its loads. */
const CONTROLLED_PORTS = [undefined, 'DO_1', 'GEN'];

/** The port that load control switches, where the inverter tells one. */
export const loadControlPort = ({ smartLoad }: DeviceValues) => CONTROLLED_PORTS[Number(smartLoad ?? 0)];

const smartMode = is('LoadControlMode', 2);
const byPowerOrSoc = [smartMode, is('ControlTypeMode3', 1, 2)];

const percentage = range('[0, 100]', ': 0-100', '[0, 100]');

function loadControlShown({ sn }: SettingContext): readonly PrejudgementRule[] {
  const machine = seriesOf(sn);
  if (['30', '31'].includes(machine) && brandCodeOf(sn) === 'BA') return never;
  if (machine === '41') return [isNot('smartLoad', 0)];
  return ['42', '43', '44', '46'].includes(machine) ? [] : [isStorage, arm('1.22')];
}

/** The most that the two registers of a power hold. */
const MOST_W = 0xffffffff;

/** Up to the rated power in W. */
function powerThreshold(context: SettingContext) {
  const capacity = asNumber(readValue(context, 'capacity'));
  return Number.isNaN(capacity) ? { ...between(0, MOST_W, 0), text: '', msgValue: '' } : between(0, capacity, 0);
}

/** A run time that is 0 or unknown bounds nothing. */
const runTime = (context: SettingContext, code: string) => currentNumber(context, code) || Number.NaN;
const runTimeRule = (invalidCheck: ValueRule['invalidCheck']): ValueRule[] => [
  { invalidCheck, msg: 'OnceRunTimeMinMode3.OnedayRunTimeMaxMode3' },
];

/** Switching ports and load control. */
export const portSettings: SettingDefinition[] = [
  pick('DIPortSetting', 21029, 'DIPortSetting', digitalInputUses),
  toggle('Switch_14a', 21400, 'Switch_14a', {
    extraDesc: 'swicth14aTips',
    prejudgement: withMinimumVersion('Switch_14a', isStorage, series('30', '32', '41', '42', '46', '44')),
    stepVersionCheck: false,
  }),
  pick('RCRMode', 21410, 'RCRMode', relayLogics, {
    type: 'RCRMode_picker',
    prejudgement: withMinimumVersion('RCRMode', is('DIPortSetting', 2), isStorage),
    stepVersionCheck: false,
  }),
  num('RCRPercentDefault', 21411, 'diesel.defalut', '%', percentage, { type: '' }),
  num('RCRPercentK1', 21412, 'K1', '%', percentage, { type: '' }),
  num('RCRPercentK2', 21413, 'K2', '%', percentage, { type: '' }),
  num('RCRPercentK3', 21414, 'K3', '%', percentage, { type: '' }),
  num('RCRPercentK4', 21415, 'K4', '%', percentage, { type: '' }),
  pick('Do1Value', 21034, 'device.DOPort1.func', digitalOutputUses, { disabled: () => true }),
  pick('Do2Value', 21035, 'device.DOPort2.func', digitalOutputUses, { disabled: () => true }),
  pick(
    'genPortFuncConfig',
    25034,
    ({ category }) => (category && category !== 'featureControll' ? 'gen.inverterPortFuncDefine' : 'gen.portFuncDefine'),
    generatorPortUses,
    {
      extraDesc: 'gen.portFuncDefine.tip',
      prejudgement: withMinimumVersion('genPortFuncConfig', series('41')),
      stepVersionCheck: false,
      disabled: ({ sn }) => judgeBySnEquation(sn, secondDeviceSNRule),
    },
  ),
  pick(
    'smartLoad',
    25035,
    'smartLoad.select',
    [
      { value: 0, text: 'smartLoad.disabled' },
      { value: 1, text: 'smartLoad.DO1', disabledConditions: [is('Do1Value', 3)] },
      { value: 2, text: 'device.gen', disabledConditions: [isNot('genPortFuncConfig', 2)] },
    ],
    { prejudgement: withMinimumVersion('smartLoad', series('41')) },
  ),
  {
    key: 'smartLoadTip',
    title: '',
    type: 'desc',
    desc: 'smartLoad.tip',
    prejudgement: withMinimumVersion('smartLoad', series('41')),
  },
  pick(
    'LoadControlMode',
    21037,
    'LoadControlMode',
    choices([0, 'LoadControlMode.Off'], [1, 'LoadControlMode.ManualMode'], [2, 'LoadControlMode.SmartMode']),
    { extraDesc: 'LoadControlMode.settingValueDesc', prejudgement: loadControlShown },
  ),
  pick(
    'ManualModeRelayStatus',
    21038,
    'ManualModeRelayStatus',
    choices([0, 'LoadControlMode.Off', 'LoadControlMode.Off.desc'], [1, 'LoadControlMode.On', 'LoadControlMode.On.desc']),
    { prejudgement: [is('LoadControlMode', 1)] },
  ),
  pick('ControlTypeMode3', 21045, 'ControlTypeMode3', getSmartControlModeList, { prejudgement: [smartMode] }),
  num('ExportPowerThresholdMode3', 21046, 'ExportPowerThresholdMode3', 'W', powerThreshold, {
    prejudgement: [smartMode, is('ControlTypeMode3', 1)],
  }),
  num('ImportPowerThresholdMode3', 21048, 'ImportPowerThresholdMode3', 'W', powerThreshold, {
    extraDesc: 'ImportPowerThresholdMode3Desc',
    prejudgement: byPowerOrSoc,
  }),
  num('StartSocMode3', 21050, 'StartSocMode3', '%', range('[0.00, 100.00]'), {
    prejudgement: [smartMode, is('ControlTypeMode3', 2)],
  }),
  num('RecoverySocMode3', 21051, 'RecoverySocMode3', '%', range('[0.00, 100.00]'), {
    extraDesc: 'RecoverySocMode3Desc',
    prejudgement: byPowerOrSoc,
  }),
  num('OnceRunTimeMinMode3', 21042, 'OnceRunTimeMinMode3', 'min', range('[0, 120]'), {
    extraDesc: 'OnceRunTimeMinMode3Desc',
    prejudgement: byPowerOrSoc,
    settingValueRule: runTimeRule((once, context) => once >= runTime(context, 'OnedayRunTimeMaxMode3')),
  }),
  num('OnedayRunTimeMaxMode3', 21044, 'OnedayRunTimeMaxMode3', 'min', range('[1, 1440]'), {
    extraDesc: 'OnedayRunTimeMaxMode3Desc',
    prejudgement: byPowerOrSoc,
    settingValueRule: runTimeRule((day, context) => day <= runTime(context, 'OnceRunTimeMinMode3')),
  }),
  button('TimingControll', null, 'TimingControll', {
    extraDesc: 'TimingControllDesc',
    route: '/screens/paramsController/loadManageTimeControll',
    prejudgement: [smartMode, isNot('ControlTypeMode3', 3)],
  }),
];
