import { dashedOnSite, num, pick, toggle } from '../builders';
import { reactivePowerModes, reactivePowerReferences } from '../optionSets';
import { range } from '../range';
import { since } from '../rules/bySeries';
import { is } from '../rules/conditions';
import type { SettingDefinition } from '../types';

const inMode = (mode: number) => ({ prejudgement: [is('noPowerControlModel', mode)] });
const fixedPf = inMode(1);
const fixedQ = inMode(2);
const pfByPower = inMode(3);
const qByVoltage = inMode(4);
const atHighVoltage = { prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)) };

/** Points of the two curves of reactive power: by power, and by voltage. */
const curves: SettingDefinition[] = [
  num('pfPwoerA', 28035, 'directConnection.reactivePowerControl.PFcurveAtPowerPointA', '%', '[0.0, 100.0]', {
    ...pfByPower,
    onSite: { title: 'directConnection.reactivePowerControl.PFcurveAtPowerPointADirect', range: range('[10.0, 100.0]') },
  }),
  num('powerAPf', 28038, 'directConnection.reactivePowerControl.powerAPf', '', '[0.800, 1.000]', pfByPower),
  num('pfPwoerB', 28036, 'directConnection.reactivePowerControl.pfPwoerB', '%', '[20.0, 100.0]', {
    ...pfByPower,
    onSite: { title: 'directConnection.reactivePowerControl.PFcurveAtPowerPointB' },
  }),
  num('powerBPf', 28039, 'directConnection.reactivePowerControl.powerBPf', '', '[0.800, 1.000]', pfByPower),
  num('pfPwoerC', 28037, 'directConnection.reactivePowerControl.pfPwoerC', '%', '[20.0, 100.0]', {
    ...pfByPower,
    onSite: { title: 'directConnection.reactivePowerControl.PFcurveAtPowerPointC' },
  }),
  num('powerCPf', 28040, 'directConnection.reactivePowerControl.powerCPf', '', '[0.800, 1.000]', pfByPower),
  toggle('quCurveSwitch', 28020, 'directConnection.reactivePowerControl.quCurveSwitch', qByVoltage),
  pick('quParams', 28024, 'directConnection.reactivePowerControl.quParams', reactivePowerReferences, qByVoltage),
  num('quPoint1voltage', 28025, 'directConnection.reactivePowerControl.quPoint1voltage', 'V', '[184.0, 230.0]', qByVoltage),
  num('quPoint1NoPowerPercent', 28026, 'directConnection.reactivePowerControl.quPoint1NoPowerPercent', '%', '[0.0, 60.0]', qByVoltage),
  num('quPoint2voltage', 28027, 'directConnection.reactivePowerControl.quPoint2voltage', 'V', '[184.0, 230.0]', qByVoltage),
  num('quPoint2NoPowerPercent', 28028, 'directConnection.reactivePowerControl.quPoint2NoPowerPercent', '%', '[-60.0, 60.0]', {
    ...qByVoltage,
    onSite: { range: range('[0.0, 60.0]') },
  }),
  num('quPoint3voltage', 28029, 'directConnection.reactivePowerControl.quPoint3voltage', 'V', '[230.0, 276.0]', qByVoltage),
  num('quPoint3NoPowerPercent', 28030, 'directConnection.reactivePowerControl.quPoint3NoPowerPercent', '%', '[-60.0, 60.0]', {
    ...qByVoltage,
    onSite: { range: range('[-60.0, 0.0]') },
  }),
  num('quPoint4voltage', 28031, 'directConnection.reactivePowerControl.quPoint4voltage', 'V', '[230.0, 276.0]', qByVoltage),
  num('quPoint4NoPowerPercent', 28032, 'directConnection.reactivePowerControl.quPoint4NoPowerPercent', '%', '[-60.0, 0.0]', qByVoltage),
];

/** Reactive power, and active power at high grid voltage. */
export const reactivePowerSettings: SettingDefinition[] = [
  pick('noPowerControlModel', 25121, 'directConnection.reactivePowerControl.noPowerControlModel', reactivePowerModes, {
    prejudgement: since('0.1'),
    helperText: (mode) =>
      Number(mode ?? Number.NaN) === 0
        ? 'directConnection.reactivePowerControl.pfFixed'
        : 'directConnection.reactivePowerControl.pfFixed.others',
    onSite: { prejudgement: undefined },
  }),
  num('pfFactor', 28108, 'directConnection.reactivePowerControl.powerFactor', '', '(-1.000,-0.800] ∪ [0.800,1.000]', fixedPf),
  dashedOnSite(num('qParam', 28109, 'directConnection.reactivePowerControl.qParams', 'Pn%', '[-60.0, 60.0]', fixedQ)),
  ...curves.map(dashedOnSite),
  num('quMinPfLimit', 28110, 'directConnection.reactivePowerControl.quMinPfLimit', '', '[0.1, 0.8]', qByVoltage),
  dashedOnSite(num('quTimeConstant', 28111, 'directConnection.reactivePowerControl.quTimeConstant', 's', '[0.0, 60.0]', qByVoltage)),
  num('InQUPowerThreshold', 28022, 'directConnection.reactivePowerControl.InQUPowerThreshold', '%', '[0.0, 100.0]', {
    prejudgement: since('1.18', is('noPowerControlModel', 4)),
  }),
  num('OutQUPowerThreshold', 28023, 'directConnection.reactivePowerControl.OutQUPowerThreshold', '%', '[0.0, 100.0]', {
    prejudgement: since('1.18', is('noPowerControlModel', 4)),
  }),
  toggle('OvervoltageLoadReductionEnable', 28055, 'OvervoltageLoadReductionEnable', { prejudgement: since('0.1') }),
  num('Voltage3ForPUCurve', 28057, 'Voltage3ForPUCurve', 'V', '[230.0, 276.0]', atHighVoltage),
  num('Power3ForPUCurve', 28058, 'Power3ForPUCurve', '%', '[0.0, 100.0]', atHighVoltage),
  num('Voltage4ForPUCurve', 28059, 'Voltage4ForPUCurve', 'V', '[230.0, 276.0]', atHighVoltage),
  num('Power4ForPUCurve', 28060, 'Power4ForPUCurve', '%', '[0.0, 100.0]', atHighVoltage),
  num('PUTimeConstant', 28112, 'PUTimeConstant', 's', '[0.0, 60.0]', atHighVoltage),
];
