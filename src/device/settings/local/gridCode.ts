import { num, pick, toggle } from '../builders';
import { gridPeriods } from '../gridPeriods';
import { reactivePowerModes, reactivePowerReferences } from '../optionSets';
import { range } from '../range';
import { is, sn } from '../rules/conditions';
import type { SettingDefinition } from '../types';

/** The second manufacturer's devices have one level of protection. */
const ownBrand = [sn("[1,14] ∉ ['50','Z1','70','84']")];

const reactivePowerBy = (mode: number) => ({ prejudgement: [is('noPowerControlModel', mode)] });
const fixedPf = reactivePowerBy(1);
const fixedQ = reactivePowerBy(2);
const pfByPower = reactivePowerBy(3);
const qByVoltage = reactivePowerBy(4);

/** Limits at which an inverter leaves the grid. The ten-minute limit is shown on every device, also while it is off. */
const protection: SettingDefinition[] = [
  toggle('tenMinutesOvervoltageSwitch', 28101, 'directConnection.ProtectionParameters.10minOVProtection'),
  num('tenMinThreshold', 28102, 'directConnection.ProtectionParameters.10minOVThreshold', 'V', range('[0.0, 300.0]', ': 0.0-300.0')),
  num(
    'undervoltageLimitValue',
    28004,
    'directConnection.ProtectionParameters.undervoltageLimitValue',
    'V',
    range('[0.0, 300.0]', ': 0.0-300.0'),
  ),
  num('undervoltageProtectionTime', 28005, 'directConnection.ProtectionParameters.undervoltageProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  num(
    'overvoltageLimitValue',
    28006,
    'directConnection.ProtectionParameters.overvoltageLimitValue',
    'V',
    range('[0.0, 300.0]', ': 0.0-300.0'),
  ),
  num(
    'overvoltageProtectionTime',
    28007,
    'directConnection.ProtectionParameters.overvoltageProtectionTime',
    'ms',
    range('[0, 600000]', ': [0, 600000] '),
    { conversion: gridPeriods },
  ),
  num('secondundervoltagevalue', 28008, 'directConnection.ProtectionParameters.secondundervoltagevalue', 'V', '[0.0, 300.0]', {
    prejudgement: ownBrand,
  }),
  num('secondundervoltagetime', 28009, 'directConnection.ProtectionParameters.secondundervoltagetime', 'ms', '[0, 600000] ', {
    prejudgement: ownBrand,
    conversion: gridPeriods,
  }),
  num('secondovervoltagevalue', 28010, 'directConnection.ProtectionParameters.secondovervoltagevalue', 'V', '[0.0, 320.0]', {
    prejudgement: ownBrand,
  }),
  num('secondovervoltagetime', 28011, 'directConnection.ProtectionParameters.secondovervoltagetime', 'ms', '[0, 600000] ', {
    prejudgement: ownBrand,
    conversion: gridPeriods,
  }),
  num(
    'underfrequencyLimitValue',
    28012,
    'directConnection.ProtectionParameters.underfrequencyLimitValue',
    'Hz',
    range('[45.00, 65.00]', ': 45.00-65.00'),
  ),
  num('underfrequencyProtectionTime', 28013, 'directConnection.ProtectionParameters.underfrequencyProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  num(
    'overfrequencyLimitValue',
    28014,
    'directConnection.ProtectionParameters.overfrequencyLimitValue',
    'Hz',
    range('[45.00, 65.00]', ': 45.00-65.00'),
  ),
  num('overfrequencyProtectionTime', 28015, 'directConnection.ProtectionParameters.overfrequencyProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  num('secondunderfrequencyvalue', 28016, 'directConnection.ProtectionParameters.secondunderfrequencyvalue', 'Hz', '[45.00, 65.00]', {
    prejudgement: ownBrand,
  }),
  num('secondunderfrequencytime', 28017, 'directConnection.ProtectionParameters.secondunderfrequencytime', 'ms', '[0, 600000] ', {
    prejudgement: ownBrand,
    conversion: gridPeriods,
  }),
  num('secondoverfrequencyvalue', 28018, 'directConnection.ProtectionParameters.secondoverfrequencyvalue', 'Hz', '[45.00, 65.00]', {
    prejudgement: ownBrand,
  }),
  num('secondoverfrequencytime', 28019, 'directConnection.ProtectionParameters.SecondOverFrequencyTime', 'ms', '[0, 600000] ', {
    prejudgement: ownBrand,
    conversion: gridPeriods,
  }),
];

const reactivePower: SettingDefinition[] = [
  pick('noPowerControlModel', 25121, 'directConnection.reactivePowerControl.noPowerControlModel', reactivePowerModes),
  num('pfFactor', 28108, 'directConnection.reactivePowerControl.powerFactor', '', '(-1.000,-0.800] ∪ [0.800,1.000]', fixedPf),
  num('qParam', 28109, 'directConnection.reactivePowerControl.qParams', 'Pn%', range('[-60.0, 60.0]', ': -60.0-60.0'), fixedQ),
  num(
    'pfPwoerA',
    28035,
    'directConnection.reactivePowerControl.PFcurveAtPowerPointADirect',
    '%',
    range('[10.0, 100.0]', ': 10.0-100.0'),
    pfByPower,
  ),
  num(
    'pfPwoerB',
    28036,
    'directConnection.reactivePowerControl.PFcurveAtPowerPointB',
    '%',
    range('[20.0, 100.0]', ': 20.0-100.0'),
    pfByPower,
  ),
  num(
    'pfPwoerC',
    28037,
    'directConnection.reactivePowerControl.PFcurveAtPowerPointC',
    '%',
    range('[20.0, 100.0]', ': 20.0-100.0'),
    pfByPower,
  ),
  num('powerAPf', 28038, 'directConnection.reactivePowerControl.powerAPf', '', range('[0.800, 1.000]', ': 0.800-1.000'), pfByPower),
  num('powerBPf', 28039, 'directConnection.reactivePowerControl.powerBPf', '', range('[0.800, 1.000]', ': 0.800-1.000'), pfByPower),
  num('powerCPf', 28040, 'directConnection.reactivePowerControl.powerCPf', '', range('[0.800, 1.000]', ': 0.800-1.000'), pfByPower),
  toggle('quCurveSwitch', 28020, 'directConnection.reactivePowerControl.quCurveSwitch', qByVoltage),
  pick('quParams', 28024, 'directConnection.reactivePowerControl.quParams', reactivePowerReferences, qByVoltage),
  num(
    'quPoint1voltage',
    28025,
    'directConnection.reactivePowerControl.quPoint1voltage',
    'V',
    range('[184.0, 230.0]', ': 184.0-230.0'),
    qByVoltage,
  ),
  num(
    'quPoint1NoPowerPercent',
    28026,
    'directConnection.reactivePowerControl.quPoint1NoPowerPercent',
    '%',
    range('[0.0, 60.0]', ': 0.0-60.0'),
    qByVoltage,
  ),
  num(
    'quPoint2voltage',
    28027,
    'directConnection.reactivePowerControl.quPoint2voltage',
    'V',
    range('[184.0, 230.0]', ': 184.0-230.0'),
    qByVoltage,
  ),
  num(
    'quPoint2NoPowerPercent',
    28028,
    'directConnection.reactivePowerControl.quPoint2NoPowerPercent',
    '%',
    range('[0.0, 60.0]', ': 0.0-60.0'),
    qByVoltage,
  ),
  num(
    'quPoint3voltage',
    28029,
    'directConnection.reactivePowerControl.quPoint3voltage',
    'V',
    range('[230.0, 276.0]', ': 230.0-276.0'),
    qByVoltage,
  ),
  num(
    'quPoint3NoPowerPercent',
    28030,
    'directConnection.reactivePowerControl.quPoint3NoPowerPercent',
    '%',
    range('[-60.0, 0.0]', ': -60.0-0.0'),
    qByVoltage,
  ),
  num(
    'quPoint4voltage',
    28031,
    'directConnection.reactivePowerControl.quPoint4voltage',
    'V',
    range('[230.0, 276.0]', ': 230.0-276.0'),
    qByVoltage,
  ),
  num(
    'quPoint4NoPowerPercent',
    28032,
    'directConnection.reactivePowerControl.quPoint4NoPowerPercent',
    '%',
    range('[-60.0, 0.0]', ': -60.0-0.0'),
    qByVoltage,
  ),
  num('quMinPfLimit', 28110, 'directConnection.reactivePowerControl.quMinPfLimit', '', '[0.1, 0.8]', qByVoltage),
  num('quTimeConstant', 28111, 'directConnection.reactivePowerControl.quTimeConstant', 's', range('[0.0, 60.0]', ': 0.0-60.0'), qByVoltage),
];

export const gridCodeSettings = [...protection, ...reactivePower];
