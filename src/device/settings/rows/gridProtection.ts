import { dashedOnSite, num, toggle } from '../builders';
import { gridPeriods } from '../gridPeriods';
import { range } from '../range';
import { since } from '../rules/bySeries';
import { is, sn } from '../rules/conditions';
import type { SettingDefinition } from '../types';

/** On site the second manufacturer's devices show one level of protection. */
const secondLevel = { prejudgement: [sn("[1,14] ∉ ['50','Z1','70','84']")] };

/** Limits at which an inverter leaves the grid, and when it comes back. */
export const gridProtectionSettings: SettingDefinition[] = [
  toggle('tenMinutesOvervoltageSwitch', 28101, 'directConnection.ProtectionParameters.10minOVProtection', {
    prejudgement: since('1.16'),
    onSite: { prejudgement: undefined },
  }),
  num('tenMinThreshold', 28102, 'directConnection.ProtectionParameters.10minOVThreshold', 'V', range('[0.0, 300.0]', ': 0.0-300.0'), {
    prejudgement: since('1.16', is('tenMinutesOvervoltageSwitch', 1)),
    onSite: { prejudgement: undefined },
  }),
  dashedOnSite(num('undervoltageLimitValue', 28004, 'directConnection.ProtectionParameters.undervoltageLimitValue', 'V', '[0.0, 300.0]')),
  num('undervoltageProtectionTime', 28005, 'directConnection.ProtectionParameters.undervoltageProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  dashedOnSite(num('overvoltageLimitValue', 28006, 'directConnection.ProtectionParameters.overvoltageLimitValue', 'V', '[0.0, 300.0]')),
  num(
    'overvoltageProtectionTime',
    28007,
    'directConnection.ProtectionParameters.overvoltageProtectionTime',
    'ms',
    range('[0, 600000]', ': [0, 600000] '),
    { conversion: gridPeriods },
  ),
  num('secondundervoltagevalue', 28008, 'directConnection.ProtectionParameters.secondundervoltagevalue', 'V', '[0.0, 300.0]', {
    onSite: secondLevel,
  }),
  num('secondundervoltagetime', 28009, 'directConnection.ProtectionParameters.secondundervoltagetime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
    onSite: secondLevel,
  }),
  num('secondovervoltagevalue', 28010, 'directConnection.ProtectionParameters.secondovervoltagevalue', 'V', '[0.0, 320.0]', {
    onSite: secondLevel,
  }),
  num('secondovervoltagetime', 28011, 'directConnection.ProtectionParameters.secondovervoltagetime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
    onSite: secondLevel,
  }),
  dashedOnSite(
    num('underfrequencyLimitValue', 28012, 'directConnection.ProtectionParameters.underfrequencyLimitValue', 'Hz', '[45.00, 65.00]'),
  ),
  num('underfrequencyProtectionTime', 28013, 'directConnection.ProtectionParameters.underfrequencyProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  dashedOnSite(
    num('overfrequencyLimitValue', 28014, 'directConnection.ProtectionParameters.overfrequencyLimitValue', 'Hz', '[45.00, 65.00]'),
  ),
  num('overfrequencyProtectionTime', 28015, 'directConnection.ProtectionParameters.overfrequencyProtectionTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
  }),
  num('secondunderfrequencyvalue', 28016, 'directConnection.ProtectionParameters.secondunderfrequencyvalue', 'Hz', '[45.00, 65.00]', {
    onSite: secondLevel,
  }),
  num('secondunderfrequencytime', 28017, 'directConnection.ProtectionParameters.secondunderfrequencytime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
    onSite: secondLevel,
  }),
  num('secondoverfrequencyvalue', 28018, 'directConnection.ProtectionParameters.secondoverfrequencyvalue', 'Hz', '[45.00, 65.00]', {
    onSite: secondLevel,
  }),
  num('secondoverfrequencytime', 28019, 'directConnection.ProtectionParameters.SecondOverFrequencyTime', 'ms', '[0, 600000] ', {
    conversion: gridPeriods,
    onSite: secondLevel,
  }),
  num('reconnectTime', 25002, 'directConnection.ProtectionParameters.reconnectTime', 's', '[20, 1200]'),
  toggle('ReconnectionLimitEnable', 28044, 'directConnection.ProtectionParameters.ReconnectionLimitEnable', {
    prejudgement: since('1.18'),
  }),
  num('SlowLoadRate', 28072, 'directConnection.SlowLoadRate', '%Pn/min', '[0.0, 100.0]', {
    prejudgement: since('1.18', is('ReconnectionLimitEnable', 1)),
  }),
  num('VoltageLowerThresholdForNoFault', 28047, 'directConnection.VoltageLowerThresholdForNoFault', 'V', '[0.0, 300.0]', {
    prejudgement: since('1.18'),
  }),
  num('VoltageUpperThresholdForNoFault', 28048, 'directConnection.VoltageUpperThresholdForNoFault', 'V', '[0.0, 300.0]', {
    prejudgement: since('1.18'),
  }),
  num('FrequencyLowerThresholdForNoFault', 28049, 'directConnection.FrequencyLowerThresholdForNoFault', 'Hz', '[45.00, 65.00]', {
    prejudgement: since('1.18'),
  }),
  num('FrequencyUpperThresholdForNoFault', 28050, 'directConnection.FrequencyUpperThresholdForNoFault', 'Hz', '[45.00, 65.00]', {
    prejudgement: since('1.18'),
  }),
  num('WaitingTimeForNoFault', 28045, 'directConnection.WaitingTimeForNoFault', 's', '[20, 1200]', { prejudgement: since('1.18') }),
  num('VoltageLowerThresholdForFault', 28051, 'directConnection.VoltageLowerThresholdForFault', 'V', '[0.0, 300.0]', {
    prejudgement: since('1.18'),
  }),
  num('VoltageUpperThresholdForFault', 28052, 'directConnection.VoltageUpperThresholdForFault', 'V', '[0.0, 300.0]', {
    prejudgement: since('1.18'),
  }),
  num('FrequencyLowerThresholdForFault', 28053, 'directConnection.FrequencyLowerThresholdForFault', 'Hz', '[45.00, 65.00]', {
    prejudgement: since('1.18'),
  }),
  num('FrequencyUpperThresholdForFault', 28054, 'directConnection.FrequencyUpperThresholdForFault', 'Hz', '[45.00, 65.00]', {
    prejudgement: since('1.18'),
  }),
  num('WaitingTimeForFault', 28046, 'directConnection.WaitingTimeForFault', 's', '[20, 1200]', { prejudgement: since('1.18') }),
];
