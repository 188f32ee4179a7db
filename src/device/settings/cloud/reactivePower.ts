/*
 * Declares the rows for reactive power and for the reduction of active power at high grid voltage.
 * The picker noPowerControlModel steers most of them: 1 goes with a fixed power factor, 2 with
 * qParam, 3 with a power factor curve over three power points, and 4 with a curve over four
 * voltage points. The high-voltage rows depend on their own switch,
 * OvervoltageLoadReductionEnable, instead. Conditions name the steering row by its key and compare
 * its value, so a renamed key or a renumbered option must be carried through all of them. In the
 * voltage curve, points 1 and 2 end at 230.0 where points 3 and 4 begin, so the pairs cannot
 * cross.
 */
import { num, pick, toggle } from '../builders';
import { reactivePowerModes, reactivePowerReferences } from '../optionSets';
import { since } from '../rules/bySeries';
import { is } from '../rules/conditions';
import type { SettingDefinition } from '../types';

/** Reactive power, and active power at high grid voltage. */
export const reactivePowerSettings: SettingDefinition[] = [
  pick('noPowerControlModel', 25121, 'directConnection.reactivePowerControl.noPowerControlModel', reactivePowerModes, {
    prejudgement: since('0.1'),
    // Number(null) is 0, so a mode that is not known yet would pass for mode 0 and get its text.
    // Replacing null and undefined by NaN prevents that, as NaN equals nothing: 0 and "0" give the
    // pfFixed text, while 3, null and undefined give the one for the others. The conversion also
    // lets the mode come as a number or as text.
    helperText: (mode) =>
      Number(mode ?? Number.NaN) === 0
        ? 'directConnection.reactivePowerControl.pfFixed'
        : 'directConnection.reactivePowerControl.pfFixed.others',
  }),
  num('pfFactor', 28108, 'directConnection.reactivePowerControl.powerFactor', '', '(-1.000,-0.800] ∪ [0.800,1.000]', {
    prejudgement: [is('noPowerControlModel', 1)],
  }),
  num('qParam', 28109, 'directConnection.reactivePowerControl.qParams', 'Pn%', '[-60.0, 60.0]', {
    prejudgement: [is('noPowerControlModel', 2)],
  }),
  num('pfPwoerA', 28035, 'directConnection.reactivePowerControl.PFcurveAtPowerPointA', '%', '[0.0, 100.0]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  num('powerAPf', 28038, 'directConnection.reactivePowerControl.powerAPf', '', '[0.800, 1.000]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  num('pfPwoerB', 28036, 'directConnection.reactivePowerControl.pfPwoerB', '%', '[20.0, 100.0]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  num('powerBPf', 28039, 'directConnection.reactivePowerControl.powerBPf', '', '[0.800, 1.000]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  num('pfPwoerC', 28037, 'directConnection.reactivePowerControl.pfPwoerC', '%', '[20.0, 100.0]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  num('powerCPf', 28040, 'directConnection.reactivePowerControl.powerCPf', '', '[0.800, 1.000]', {
    prejudgement: [is('noPowerControlModel', 3)],
  }),
  toggle('quCurveSwitch', 28020, 'directConnection.reactivePowerControl.quCurveSwitch', { prejudgement: [is('noPowerControlModel', 4)] }),
  pick('quParams', 28024, 'directConnection.reactivePowerControl.quParams', reactivePowerReferences, {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint1voltage', 28025, 'directConnection.reactivePowerControl.quPoint1voltage', 'V', '[184.0, 230.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint1NoPowerPercent', 28026, 'directConnection.reactivePowerControl.quPoint1NoPowerPercent', '%', '[0.0, 60.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint2voltage', 28027, 'directConnection.reactivePowerControl.quPoint2voltage', 'V', '[184.0, 230.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint2NoPowerPercent', 28028, 'directConnection.reactivePowerControl.quPoint2NoPowerPercent', '%', '[-60.0, 60.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint3voltage', 28029, 'directConnection.reactivePowerControl.quPoint3voltage', 'V', '[230.0, 276.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint3NoPowerPercent', 28030, 'directConnection.reactivePowerControl.quPoint3NoPowerPercent', '%', '[-60.0, 60.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint4voltage', 28031, 'directConnection.reactivePowerControl.quPoint4voltage', 'V', '[230.0, 276.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quPoint4NoPowerPercent', 28032, 'directConnection.reactivePowerControl.quPoint4NoPowerPercent', '%', '[-60.0, 0.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quMinPfLimit', 28110, 'directConnection.reactivePowerControl.quMinPfLimit', '', '[0.1, 0.8]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('quTimeConstant', 28111, 'directConnection.reactivePowerControl.quTimeConstant', 's', '[0.0, 60.0]', {
    prejudgement: [is('noPowerControlModel', 4)],
  }),
  num('InQUPowerThreshold', 28022, 'directConnection.reactivePowerControl.InQUPowerThreshold', '%', '[0.0, 100.0]', {
    prejudgement: since('1.18', is('noPowerControlModel', 4)),
  }),
  num('OutQUPowerThreshold', 28023, 'directConnection.reactivePowerControl.OutQUPowerThreshold', '%', '[0.0, 100.0]', {
    prejudgement: since('1.18', is('noPowerControlModel', 4)),
  }),
  toggle('OvervoltageLoadReductionEnable', 28055, 'OvervoltageLoadReductionEnable', { prejudgement: since('0.1') }),
  num('Voltage3ForPUCurve', 28057, 'Voltage3ForPUCurve', 'V', '[230.0, 276.0]', {
    prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)),
  }),
  num('Power3ForPUCurve', 28058, 'Power3ForPUCurve', '%', '[0.0, 100.0]', {
    prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)),
  }),
  num('Voltage4ForPUCurve', 28059, 'Voltage4ForPUCurve', 'V', '[230.0, 276.0]', {
    prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)),
  }),
  num('Power4ForPUCurve', 28060, 'Power4ForPUCurve', '%', '[0.0, 100.0]', {
    prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)),
  }),
  num('PUTimeConstant', 28112, 'PUTimeConstant', 's', '[0.0, 60.0]', {
    prejudgement: since('0.1', is('OvervoltageLoadReductionEnable', 1)),
  }),
];
