/*
 * Exercises the settings logic from reading a device to writing it back. A made-up serial and a
 * set of register values form a context, changes are laid over what was read, and the tested
 * functions then decide what is shown, what may be typed, what clashes and what is sent. Several
 * cases follow a value both ways, from register text to page text and from typed text to the
 * register number. The contexts are plain objects built by the helpers at the top, so a test needs
 * no device and no order among the tests.
 */
import { parseRtu03Resp } from '../link/relay/decode';
import { floatCalculator } from './arithmetic';
import { registerScale, settingMap } from './catalogue';
import { shownChanges, withChange } from './edits';
import { CTCheckRoute, hasCTAdaptive, hasCustomSwitchFunc, JudgeBatteryNum } from './features';
import { groupsFor } from './groups';
import { getLoadControlConflictParams, refusalOf } from './portRelations';
import { arm, dsp, is, isNot, series } from './rules/conditions';
import { getCurrentDeviceInfo } from './rules/deviceInfo';
import { holds } from './rules/evaluate';
import { judgeByKeyVersion, judgeBySnEquation } from './rules/judge';
import { getArmAndDspVer, handleVersionJudgement } from './rules/versions';
import { cardsOf, faultOf, isVisible, shownText, toRegister, validate } from './setting';
import { customSwitchValue } from './sharedRegisters';
import { afterMigration, applyConfigV2SocHistoryMigration, dealRelaxMinSocValue } from './soc';
import { formaTime, formatEnableBits, isTimeOverlap, isTimeRangeOverlap, readTimePair, timeToRegister } from './timeGroups';
import { dealToUResultArr, getToUSubmitSettingCode, shownPeriodSettings } from './timeOfUseFields';
import { confirmationsOf, sendListOf, shownValues } from './transfer';
import type { Changes, DeviceValues, SettingContext, SettingDefinition, SettingListItem } from './types';

/** 8.06 as the two registers hold it. */
const firmware = (armVersion: string, dspVersion: string): DeviceValues => {
  // The part after the dot is taken as a whole number, so '4.9' means minor 9, that is 4.09, and
  // '1.10' means minor 10.
  const [[mainArm, subArm], [mainDsp, subDsp]] = [armVersion, dspVersion].map((version) => version.split('.').map(Number));
  // Main numbers go into one register and minor numbers into the other, arm in the top byte and
  // dsp in the byte below. Arm 8.06 with dsp 3.21 gives 0x08030000 and 0x06150000, the pair that
  // the first version test reads back.
  return { firmwareVersion: (mainArm << 24) | (mainDsp << 16), internalFirmwareVersion: (subArm << 24) | (subDsp << 16) };
};

/**
 * Builds a context whose behaviour hangs on the serial: `machine` lands on characters 12 and 13,
 * counted from one, which the series rules look at. Brand is split over the first character and
 * the one after the machine, and power follows that.
 */
function device(machine: string, { power = '3', brand = 'A0', kind = '1' } = {}, values: DeviceValues = {}): SettingContext {
  // The pieces must add up to 16 characters with the machine at 12 and 13. The defaults with
  // machine 30 give A112407001230037, the serial that the cloud tests spell out.
  const sn = `${brand[0]}1${kind}24070012${machine}${brand[1]}${power}7`;
  // The given values are spread last, so a test can replace the default role 0 or even the serial
  // among the values.
  return { sn, values: { SN: sn, deviceRole: 0, ...values }, device: getCurrentDeviceInfo(sn) };
}
/**
 * Replaces the whole set of changes instead of merging, and leaves the read values alone, so a
 * test can tell the two apart.
 */
const after = (context: SettingContext, changes: Changes): SettingContext => ({ ...context, changes });
/**
 * Makes a change as typing would: the register number comes from `toRegister`, the text is kept
 * beside it. '100' for the undervoltage time at 60 Hz becomes value 6 with valueName '100'.
 */
const edit = (code: string, text: string, context: SettingContext): Changes => ({
  [code]: { value: toRegister(setting(code), text, context), valueName: text },
});
function setting(code: string): SettingDefinition {
  const found = settingMap[code];
  // A mistyped code has to stop the test here; otherwise a case that expects a hidden or refused
  // setting might pass for the wrong reason.
  if (!found) throw new Error(`No setting ${code}`);
  return found;
}
const isShown = (code: string, context: SettingContext) => isVisible(setting(code), context);
/**
 * `validate` answers with an empty text when the input is accepted and with a message otherwise.
 */
const isRight = (code: string, text: string, context: SettingContext) => validate(setting(code), text, context) === '';

it('calculates with decimals exactly', () => {
  const { minus, accMul, accDiv, isMultipleOf } = floatCalculator;
  // Plain floating point misses these: 0.1 * 3 gives 0.30000000000000004 and 0.57 * 100 falls just
  // short of 57, which would spoil a register number that is cut to an integer.
  expect([minus(50.2, 49.8), accMul(0.1, 3), accMul(0.57, 100), accDiv(10, 0.05)]).toEqual([0.4, 0.3, 57, 200]);
  // Division by zero has to give NaN, not Infinity, because `slopeText` turns just NaN into '--'.
  // Text that is no number gives NaN as well.
  expect([isMultipleOf(0.3, 0.1), isMultipleOf(-5, 3), accDiv(1, 0), accMul('x', 1)]).toEqual([true, false, Number.NaN, Number.NaN]);
});

describe('rules', () => {
  it('reads firmware versions, and knows when there are none', () => {
    expect(getArmAndDspVer({ firmwareVersion: 0x08030000, internalFirmwareVersion: 0x06150000 })).toEqual({ arm: 8.06, dsp: 3.21 });
    // NaN makes comparisons false, so a device without versions fails a minimum instead of passing
    // as version 0.
    expect(getArmAndDspVer({})).toEqual({ arm: Number.NaN, dsp: Number.NaN });
    // A register of all ones counts as no version. Read as a number it would be huge and would
    // pass the low demand of 0.1.
    expect(holds(arm('0.1'), device('30', {}, { firmwareVersion: 0xffffffff }))).toBe(false);
  });

  it('holds newer series to a version only without the step check', () => {
    const own = device('41', {}, firmware('8.06', '3.21'));
    // The demand '8.1' is compared as 8.10, so 8.06 is too old for it. Series 41 still passes by
    // default, and is held to the number when the third argument is false.
    expect([holds(arm('8.1'), own), holds(arm('8.1'), own, false)]).toEqual([true, false]);
    // The same machine and firmware under brand Z1 gets no such exemption.
    expect(holds(arm('8.1'), device('41', { brand: 'Z1' }, firmware('8.06', '3.21')))).toBe(false);
    expect(holds(arm('8.20'), device('30', {}, firmware('8.19', '1.0')))).toBe(false);
    // The minimum is inclusive: 8.20 passes where 8.19 just failed.
    expect(holds(arm('8.20'), device('30', {}, firmware('8.20', '1.0')))).toBe(true);
    // This kind of device passes a demand of 99 without having reported any version.
    expect(holds(arm(99), device('01', { kind: '0' }))).toBe(true);
    // The list passed in is empty, so both demands are found from the setting code and the serial
    // alone.
    expect(handleVersionJudgement({ sn: own.sn, code: 'Switch_14a', prejudgement: [] })).toEqual([arm(4), dsp('3.39')]);
  });

  it('judges serial numbers and single registers', () => {
    // This serial has 11 characters, so positions 12 and 13 are missing. A missing part belongs to
    // no list, which makes the first answer false and its negation true.
    expect([judgeBySnEquation('A1124070012', "[12,13] ∈ ['43']"), judgeBySnEquation('A1124070012', "[12,13] ∉ ['43']")]).toEqual([
      false,
      true,
    ]);
    expect(() => judgeBySnEquation('', '[12] = 4')).toThrow();
    const judge = (value: unknown, equation: string) => judgeByKeyVersion({ value, equation });
    // `bit_8` takes the low eight bits, here 6. `high.lowBit_8` reads two bytes as main and minor
    // version: 0x0164 is 1 and 100, which reaches 1.02, while 0x0101 is 1 and 1 and does not.
    expect([judge(0x08030006, 'bit_8 >= 6'), judge(0x0164, 'high.lowBit_8 >= 1.02'), judge(0x0101, 'high.lowBit_8 >= 1.02')]).toEqual([
      true,
      true,
      false,
    ]);
    // Zero is a real reading and lies below 0.01; a missing value must fail even a less-than test.
    expect([judge(0, 'high.lowBit_8 < 0.01'), judge(undefined, 'high.lowBit_8 < 0.01')]).toEqual([true, false]);
  });

  it('compares with the choice on the page first', () => {
    const context = device('44', {}, { batteryMode: 196608 });
    // batteryMode2 is absent here, and an absent value counts as different. `hasBattery2` is built
    // on the same kind of condition, so it also holds when nothing was read.
    expect([holds(isNot('batteryMode', 196608), context), holds(isNot('batteryMode2', 196608), context)]).toEqual([false, true]);
    // The change to 65537 outranks the 196608 that was read, and one match among the listed values
    // is enough.
    expect(holds(is('batteryMode', 1, 65537), after(context, { batteryMode: { value: 65537 } }))).toBe(true);
    expect(holds(series('44'), context)).toBe(true);
  });
});

describe('what is shown', () => {
  // Columns are the setting, the device and whether its row is visible. Neighbouring rows mostly
  // differ in one fact, so they pin a boundary: `compensate` on series 32 is hidden at dsp 2.78
  // and appears at 2.79. Rows with changes show that the edit on the page decides, not the value
  // read.
  it.each<[string, SettingContext, boolean]>([
    ['outputDelayTime', device('20', {}, { outputDelay: 1 }), false],
    ['outputDelayTime', after(device('30', {}, { outputDelay: 0 }), { outputDelay: { value: 1 } }), true],
    ['autoTest', after(device('30', {}, { safetySetting: 25 }), { safetySetting: { value: 24 } }), false],
    ['workMode', device('30', {}, { deviceRole: 1 }), false],
    ['workMode', device('41', {}, { deviceRole: 1 }), true],
    ['workMode', device('32', {}, { deviceRole: 2, ...firmware('4.9', '5.0') }), false],
    ['chargeManager', device('43', {}, { deviceRole: 2, workMode: 258 }), false],
    ['toUManager', device('44', {}, { deviceRole: 2, workMode: 257 }), true],
    ['compensate', device('32', {}, firmware('3.15', '2.78')), false],
    ['compensate', device('32', {}, firmware('3.15', '2.79')), true],
    ['compensate', device('30', {}, { deviceRole: 1 }), false],
    ['compensate', { ...device('30', {}, { deviceRole: 1 }), category: 'IntelligentMode' }, true],
    ['upPowerPct', device('30', {}, { antiRefluxState: 1 }), true],
    ['upPowerPct', device('31', {}, { antiRefluxState: 1 }), false],
    ['upPowerPct2', device('44', {}, { antiRefluxState: 1 }), true],
    ['LoadControlMode', device('30', { brand: 'BA' }, firmware('9.0', '9.0')), false],
    ['LoadControlMode', after(device('41', {}, { smartLoad: 1 }), { smartLoad: { value: 0 } }), false],
    ['genPortFuncConfig', device('41', {}, firmware('8.99', '5.0')), false],
    ['Switch_14a', device('42'), true],
    ['joinStopSOC', device('30', {}, { batteryMode: 1, jointProtect: 0 }), false],
    ['joinStopSOC', device('44', {}, { batteryMode: 1, jointProtect: 0 }), true],
    ['toUChargingEndSoc', device('41', {}, { toUWorkMode: 1027 }), true],
    ['toUChargingEndSoc', device('41', {}, { toUWorkMode: 1025 }), false],
    ['toUPVForbidden', device('46', { power: '0' }, { toUWorkMode: 1026 }), false],
    ['MPPTConnection', device('42', { power: 'A' }), false],
    ['MPPTConnection', device('04', { kind: '0' }), true],
    ['EmergencyStop', device('16', { kind: '0' }), false],
    ['connectionUnbalanceOut', device('40'), false],
    ['cpProhibitDischarging', device('30', {}, firmware('8.0', '8.0')), false],
    ['powerDispatchMode', device('44', {}, { emsDispatchMode: 769 }), true],
  ])('%s', (code, context, shown) => {
    expect(isShown(code, context)).toBe(shown);
  });

  it('makes cards of the settings whose register was reported', () => {
    // Runs the real groups through `cardsOf` and keeps just the keys, card by card. `registers`
    // says which addresses the device reported, `values` what the settings hold.
    const cards = (registers: DeviceValues, values: DeviceValues) => {
      const context = { ...device('43', {}, values), registers };
      return cardsOf(groupsFor('basicControll', { sn: context.sn, isOwner: false }), (key) => settingMap[key], context).map(
        ({ settings }) => settings.map(({ key }) => key),
      );
    };
    const registers = { 25000: '0001', 52500: '00010001', 52506: '0384', 52502: '0001' };
    expect(cards(registers, { batteryMode: 65537 })).toEqual([['safetySetting'], ['batteryMode'], ['chargedEndSoc', 'jointProtect']]);
    // The registers are the same as before, yet the charge limits vanish with this battery mode,
    // and their card goes with them instead of staying empty.
    expect(cards(registers, { batteryMode: 196608 })).toEqual([['safetySetting'], ['batteryMode']]);
  });

  it('names values, and says when there is none', () => {
    // What stands for a null value depends on the setting: '--' here, an empty text for `delay`.
    expect(shownText(setting('OffGridParallelNumber'), device('40', {}, { OffGridParallelNumber: null }))).toBe('--');
    expect(shownText(setting('delay'), device('40', {}, { delay: null }))).toBe('');
    expect(shownText(setting('PowerGridFrequency'), device('40', {}, { PowerGridFrequency: 1 }))).toBe('60Hz');
  });
});

describe('what may be typed', () => {
  // Shared by many rows below. The read values matter because limits refer to each other:
  // joinStopSOC 20.0, for example, is the ceiling for leaveStopSOC, so 20 passes and 25 is
  // refused.
  const hybrid = device(
    '30',
    {},
    { safetySetting: 11, jointProtect: 1, joinStopSOC: '20.0', leaveSOCProtect: 1, chargedEndSoc: '90.0', ...firmware('9.15', '4.05') },
  );

  // Columns are the setting, the device, texts to accept and texts to refuse, chosen at the edges
  // of a range or step. pfFactor has a gap in its range, from -0.8 to 0.8, and also refuses -1.
  // The run time must stay below a daily maximum of 20, so 19 passes, but a maximum of 0 sets no
  // such limit. The charger power range follows the charger's own serial, not that of the
  // inverter.
  it.each<[string, SettingContext, string[], string[]]>([
    ['outputDelayTime', hybrid, ['1', '0600', '12,5'], ['', '0.5', '1.25', '600.1', '1e2', 'x']],
    ['modbusAddress', hybrid, ['1', '247'], ['0', '248', '5.5']],
    ['pfFactor', hybrid, ['-0.999', '-0.8', '0.800', '1'], ['-1', '-0.799', '0.9505', '1.001']],
    ['DieselNameplatePower', hybrid, ['0.1', '6000'], ['0', '6000.1']],
    ['commsWatchDogDelay', hybrid, ['0.01', '600.00'], ['0', '0.015']],
    ['maxACPower', hybrid, ['1', '11'], ['0.99', '11.01']],
    ['BatteryForceChargeMaxCurrent', hybrid, ['25'], ['25.1', '4.9']],
    ['BatteryForceChargeMaxCurrent', device('30', { power: 'A' }), ['40'], ['40.1']],
    ['leaveStopSOC', hybrid, ['20'], ['25', '1.9']],
    ['chargedEndSoc', hybrid, ['20', '0'], ['15']],
    ['chargedEndSoc', { ...hybrid, changes: { chargedEndSoc: { value: 0, valueName: '0' } } }, ['20'], ['0']],
    ['leaveStopSOC', device('30', { brand: 'Z1' }, hybrid.values), ['25'], ['9.9']],
    ['OnceRunTimeMinMode3', device('44', {}, { OnedayRunTimeMaxMode3: 20 }), ['19'], ['20', '121']],
    ['OnceRunTimeMinMode3', device('44', {}, { OnedayRunTimeMaxMode3: 0 }), ['0', '120'], ['']],
    ['ExportPowerThresholdMode3', device('44', { power: '9' }), ['6000'], ['6001', '-1']],
    ['cpmaxchargepowerlimit', { ...hybrid, device: { acchargerdevicesn: 'A1A2407001230047' } }, ['4.2', '11'], ['4.1', '11.1', '7.55']],
    ['cpmaxchargepowerlimit', { ...hybrid, device: { acchargerdevicesn: 'A1A2407001230097' } }, ['50', '6553.4'], ['6553.6', '-5']],
    ['totalPowerDispatch', hybrid, ['-327'], ['327.01', '12.345']],
  ])('%s', (code, context, right, wrong) => {
    // Filtering leaves the offending texts in the list, so a failure names them instead of
    // reporting a bare false.
    expect(right.filter((text) => !isRight(code, text, context))).toEqual([]);
    expect(wrong.filter((text) => isRight(code, text, context))).toEqual([]);
  });

  it('keeps export and import limit apart', () => {
    // A negative export limit may reach as far as the import limit but not past it: with 5.0 from
    // the grid, -5 passes and -5.1 is refused.
    const limited = device('30', {}, { compensate: 1, powerFromGrid: '5.0' });
    expect([isRight('upPowerPct', '-5', limited), isRight('upPowerPct', '-5.1', limited), isRight('upPowerPct', '50', limited)]).toEqual([
      true,
      false,
      true,
    ]);
    expect(faultOf(setting('upPowerPct'), '-5.1', limited)).toMatchObject({ msg: 'AIMode.gridPowerConflict' });
    // The same rule seen from the other side: with an export limit of -3.0 the import limit may
    // not drop below 3.
    const feedsIn = device('44', {}, { antiRefluxState: 1, upPowerPct2: '-3.0' });
    expect([isRight('powerFromGrid', '3', feedsIn), isRight('powerFromGrid', '2.9', feedsIn)]).toEqual([true, false]);
  });
});

describe('what is written', () => {
  it('counts trip times in periods of the grid', () => {
    const time = setting('undervoltageProtectionTime');
    const [hz60, hz50] = [device('30', {}, { safetySetting: 11 }), device('30', {}, { safetySetting: 1 })];
    // Milliseconds times grid frequency over 1000, rounded: 100 ms at 60 Hz is 6 periods, and 50
    // ms at 50 Hz is 2.5, which becomes 3.
    expect([toRegister(time, '100', hz60), toRegister(time, '50', hz50), toRegister(time, '600000', hz60)]).toEqual([6, 3, 36000]);
    const read = (values: DeviceValues, sn: string) => shownValues(values, { sn }).undervoltageProtectionTime;
    // One period at 60 Hz is 16.67 ms and is shown as 17, so reading back need not give the exact
    // time that was typed.
    expect(read({ safetySetting: 11, undervoltageProtectionTime: 1 }, hz60.sn)).toBe(17);
    const [item] = sendListOf(after(hz60, edit('undervoltageProtectionTime', '100', hz60)));
    // The unit and the number of periods are already part of the text, so the separate unit must
    // be empty or it would appear twice.
    expect(item).toMatchObject({ value: 6, valueName: '100ms (6Prd)', settingValueUnit: '' });
  });

  it('writes a share of the rated power only when that is known', () => {
    // 5 is half of a rated power of 10, and the share is held in tenths of a percent, hence 500.
    expect(toRegister(setting('upPowerPct'), '5', device('30'))).toBe(500);
    // Without a known rated power the result is null, not a guess. `lacksRead` checks for this
    // null on settings with a conversion.
    expect(toRegister(setting('upPowerPct'), '50', device('31'))).toBeNull();
    expect(shownValues({ upPowerPct: '50.0' }, { sn: device('30').sn }).upPowerPct).toBe('5.0');
  });

  it('packs the custom switches with what was changed', () => {
    // Goes through `shownValues` so that the register is split into single switches, which
    // `customSwitchValue` needs in order to keep the untouched ones.
    const read = (customSwitch: number) => ({ ...device('30'), values: shownValues({ customSwitch }, { sn: device('30').sn }) });
    // 131106 is 2 * 65536 + 34. The upper half marks bit 1, selfCheck, as changed; the lower half
    // holds it together with bit 5, which was already on.
    expect(customSwitchValue(after(read(0x20), { selfCheck: { value: 1 } }))).toBe(131106);
    // Switching off also needs its mark: 128 * 65536 says that bit 7 was changed, and the
    // remaining 1 is the state with that bit cleared.
    expect(customSwitchValue(after(read(0x81), { parallel: { value: 0 } }))).toBe(8388609);
    expect(customSwitchValue(read(0x81))).toBeUndefined();
  });

  it('writes a shared register once', () => {
    const context = after(
      device('44', {}, shownValues({ OverFrequencyLoadReductionTypeForFP: 1, MPPTScanning: 45 }, { sn: device('44').sn })),
      {
        OverfrequencyEnteringReferencePower: { value: 4, valueName: 'Pmax' },
        MPPTScanning2: { value: 1, valueName: 'on' },
      },
    );
    // The edited settings are listed too, but marked `dontSend`, as their values travel inside the
    // shared register.
    const written = sendListOf(context).filter(({ dontSend }) => !dontSend);
    // Untouched parts survive: recovery bit 1 plus the new reference 4 gives 5, and 45 with the
    // bit of route 2 added gives 47.
    expect(written.map(({ settingCode, value }) => [settingCode, value])).toEqual([
      ['OverFrequencyLoadReductionTypeForFP', 5],
      ['MPPTScanning', 47],
    ]);
  });
});

it('shows a device as the cloud read it', () => {
  // Registers come as hex text by address. Several widths are mixed on purpose: a serial at two
  // digits a character, double registers and single ones.
  const registers = {
    ...{ 10000: '41313132343037303031323330303337', 10011: '09040006', 10013: '0F050000', 25000: '0001', 25006: '00000020' },
    ...{ 25024: '000F', 25101: '00001388', 25103: '01F4', 28004: '0730', 28005: '0005', 28110: '0019', 50000: '0101', 52506: '0384' },
  };
  const sn = 'A112407001230037';
  // Order matters: `parseRtu03Resp` turns register text into values by code, and `shownValues`
  // then needs the serial to split and convert them.
  const shown = shownValues(parseRtu03Resp(registers, registerScale), { sn });
  // Two encodings of one limit: 0x01F4 is 500, or 50.0 percent of a rated 10, and 0x1388 is 5000
  // W, so both read 5.0. The switch register 0x20 has bit 5 set and bit 1 clear, hence GFCI 1 and
  // selfCheck 0.
  expect(shown).toMatchObject({ SN: sn, GFCI: 1, selfCheck: 0, outputDelayTime: '1.5', upPowerPct: '5.0', upPowerPct2: '5.0' });
  expect(shown).toMatchObject({
    undervoltageLimitValue: '184.0',
    undervoltageProtectionTime: 100,
    quMinPfLimit: '0.3',
    chargedEndSoc: '90.0',
  });
  expect(getArmAndDspVer(shown)).toEqual({ arm: 9.15, dsp: 4.05 });
});

it('shows nothing for a register that was never set, whatever its gain', () => {
  // All ones must be recognised before a gain or conversion is applied, since a scaled 65535 would
  // look like a reading. Lower-case digits count the same.
  const registers = { 25006: 'FFFFFFFF', 25103: 'FFFF', 28005: 'FFFF', 50015: 'ffff' };
  const shown = shownValues(parseRtu03Resp(registers, registerScale), { sn: 'A112407001230037', registers });
  expect(shown).toMatchObject({ undervoltageProtectionTime: null, BatteryForceChargeMaxCurrent: null, upPowerPct: expect.any(String) });
  // `splitSharedRegisters` returns no switches at all for an unset register, so the key is absent;
  // split bit by bit, it would show every switch as on.
  expect(shown.GFCI).toBeUndefined();
});

describe('battery reserve', () => {
  it('is relaxed for a low floor that is in force', () => {
    const floor = (jointProtect: number) => after(device('30', {}, { jointProtect }), { joinStopSOC: { value: 50, valueName: '5' } });
    expect([dealRelaxMinSocValue(floor(1)).flag, dealRelaxMinSocValue(floor(0)).flag]).toEqual([false, true]);
    const plan = [{ toUWorkMode: 1030, toUDischargeEndSoc: 5 }];
    expect(dealRelaxMinSocValue(device('30', {}, { workMode: 1024 }), plan).toUFlag).toBe(false);
    // The identical plan raises the flag under work mode 257 and not under 1024, so a stored plan
    // does not count by itself.
    expect(dealRelaxMinSocValue(device('30', {}, { workMode: 257 }), plan).toUFlag).toBe(true);
  });

  it('is judged by the protections that the same write switches on', () => {
    const read = device('44', {}, { jointProtect: 0, leaveSOCProtect: 0, chargedEndSoc: 100 });
    // Both protections were read as off. `afterMigration` has to come before `validate`, or the
    // limits would be checked as if the write left them off.
    const page = afterMigration({ ...read, category: 'batteryParams' });
    const onGrid = (text: string) => after(page, edit('joinStopSOC', text, page));
    const isRefused = (text: string, context: SettingContext) => validate(setting('leaveStopSOC'), text, context) !== '';
    // With joinStopSOC edited to 10, a leaveStopSOC of 40 lies above it and is refused, while an
    // equal 10 is allowed.
    expect([isRefused('40', onGrid('10')), isRefused('20', page), isRefused('10', onGrid('10'))]).toEqual([true, true, false]);
    expect(confirmationsOf(onGrid('3'))).toEqual(['RelaxMinSocTips']);
  });

  it('comes into force again without losing what the user has just set', () => {
    const migrated = (values: DeviceValues, list: SettingListItem[]) =>
      Object.fromEntries(applyConfigV2SocHistoryMigration(values, list).map(({ settingCode, value }) => [settingCode, value]));
    const typed = { settingCode: 'joinStopSOC', value: 200, valueName: '20' };
    // The typed 200 wins over any default. The second protection is already on, so its 15.0 is not
    // written again.
    expect(migrated({ jointProtect: 0, leaveSOCProtect: 1, leaveStopSOC: '15.0' }, [typed])).toEqual({ joinStopSOC: 200, jointProtect: 1 });
    // With nothing typed, both floors get register value 20 and their protections are switched on.
    // The second floor uses the codes ending in 2, following the code that the device reported.
    expect(migrated({ jointProtect: 0, leaveSOCProtect2: 0 }, [])).toEqual({
      ...{ joinStopSOC: 20, jointProtect: 1, leaveStopSOC2: 20, leaveSOCProtect2: 1, relaxMinSoc: 1 },
    });
    // A protection that is already on adds nothing to the list.
    expect(migrated({ jointProtect: 1 }, [typed])).toEqual({ joinStopSOC: 200 });
  });
});

it('frees the first digital output for load control', () => {
  const old = { HardwareVersion1: 0, Do1Value: 1, LoadControlMode: 0, ...firmware('1.22', '1.0') };
  const switchedOn = { LoadControlMode: { value: 2 } };
  const codes = (context: SettingContext) => getLoadControlConflictParams(after(context, switchedOn)).map(({ settingCode }) => settingCode);
  expect(codes(device('30', {}, old))).toEqual(['quickSwitch', 'Do1Value']);
  expect(codes(device('30', {}, { ...old, HardwareVersion1: 1 }))).toEqual(['Do1Value']);
  const unread = { ...old, HardwareVersion1: null };
  // An unread hardware version is treated like the old hardware 0, so quickSwitch stays among the
  // conflicts; an unread Do1Value does not hide its conflict either.
  expect([codes(device('30', {}, unread)), codes(device('30', {}, { ...unread, Do1Value: null, quickSwitch: 1 }))]).toEqual([
    ['quickSwitch', 'Do1Value'],
    ['quickSwitch', 'Do1Value'],
  ]);
  expect(codes(device('41', {}, old))).toEqual([]);
});

// Columns are the expected refusal, the series, what was read and what is changed; undefined means
// the write is allowed. The message depends on which side of a clash is edited, as the two ATS
// rows show. The last row resolves its clash by changing smartLoad in the same write.
it.each<[string | undefined, string, DeviceValues, Record<string, number>]>([
  ['Switch14aOnWithDRMTips.V2', '41', { DIPortSetting: 1, Switch_14a: 0 }, { Switch_14a: 1 }],
  ['Switch14aOnWithDRMTips', '32', { Switch_14a: 0 }, { Switch_14a: 1, DIPortSetting: 1 }],
  ['Switch14aOnWithATSTips', '31', { DieselSelectionOfAccessMethod: 2 }, { Switch_14a: 1 }],
  ['ATSWithSwitch14aOnTips', '30', { Switch_14a: 1 }, { DieselSelectionOfAccessMethod: 2 }],
  [undefined, '40', { Switch_14a: 1 }, { DieselSelectionOfAccessMethod: 2 }],
  ['smartLoad.portConfigConflictTip', '41', { genPortFuncConfig: 1, DieselSelectionOfAccessMethod: 1 }, { genPortFuncConfig: 2 }],
  ['smartLoad.portFuncConflictTip', '41', { genPortFuncConfig: 2, smartLoad: 2 }, { genPortFuncConfig: 1 }],
  [undefined, '41', { genPortFuncConfig: 2, smartLoad: 2 }, { genPortFuncConfig: 1, smartLoad: 1 }],
])('refuses with %s', (refusal, machine, values, changes) => {
  const edits = Object.fromEntries(Object.entries(changes).map(([code, value]) => [code, { value }]));
  expect(refusalOf(after(device(machine, {}, { ...values, ...firmware('9.0', '5.0') }), edits))).toBe(refusal);
});

it('switches off what loses the GEN port', () => {
  const context = device('41', {}, { genPortFuncConfig: 2, smartLoad: 2, ...firmware('9.0', '5.0') });
  // One edit yields three items: the edit itself first, then the two functions that depended on
  // the port, both set to 0.
  const list = sendListOf(after(context, { genPortFuncConfig: { value: 0, valueName: 'gen.disabled' } }));
  expect(list.map(({ settingCode, value }) => [settingCode, value])).toEqual([
    ['genPortFuncConfig', 0],
    ['smartLoad', 0],
    ['LoadControlMode', 0],
  ]);
});

it('keeps settings together that belong together', () => {
  expect(withChange(device('44'), 'deviceRole', { value: 0 }).commsWatchDog?.value).toBe(0);
  const routes = { MPPTScanning1: 1, MPPTScanning2: 0, MPPTScanning3: 0, MPPTScanning4: 0 };
  const joined = withChange(device('41', {}, routes), 'MPPTConnection', { value: 1 });
  // A key may hold undefined, which means no change, so such keys are filtered out. Route 2
  // follows route 1, while routes 3 and 4 already agree and need no change.
  expect(Object.keys(joined).filter((code) => joined[code])).toEqual(['MPPTConnection', 'MPPTScanning2']);
  // Once the connection is 1, the pairs stay equal: editing route 4 carries route 3 along.
  expect(withChange(device('41', {}, { ...routes, MPPTConnection: 1 }), 'MPPTScanning4', { value: 1 }).MPPTScanning3?.value).toBe(1);
});

it('forgets the changes of settings that are gone', () => {
  const context = after(device('43', {}, { batteryMode: 65537, jointProtect: 1 }), {
    batteryMode: { value: 196608 },
    jointProtect: { value: 1 },
    joinStopSOC: { value: 200, valueName: '20' },
  });
  // The new battery mode hides the two reserve settings, so their pending changes must drop out,
  // or values would be sent for rows the user can no longer see.
  expect(Object.keys(shownChanges(groupsFor('basicControll', { sn: context.sn, isOwner: false }), context))).toEqual(['batteryMode']);
});

it('tells which functions a device has', () => {
  const battery = { batteryMode: 65537, antiRefluxSelect: 2 };
  expect(CTCheckRoute(device('43', {}, battery), false)).toMatch(/ctCheckAuto$/);
  // The pattern ends at ctCheck, so the automatic route could not match it by accident.
  expect(CTCheckRoute(device('41', {}, { ...battery, ...firmware('6.05', '9.0') }), false)).toMatch(/ctCheck$/);
  expect([
    CTCheckRoute(device('43', {}, battery), true),
    CTCheckRoute(device('43', {}, { ...battery, antiRefluxSelect: 1 }), false),
  ]).toEqual([false, false]);
  expect([
    hasCustomSwitchFunc(device('31', {}, firmware('6.0', '2.22'))),
    hasCustomSwitchFunc(device('31', {}, firmware('6.0', '2.23'))),
  ]).toEqual([false, true]);
  expect(hasCTAdaptive(device('43', {}, { antiRefluxSelect: 1, ...firmware('9.0', '1.10') }))).toBe(true);
  const synced = device('44', {}, { batteryConnectionMethod: 0, batteryMode: 1, batterySettingSync: 1, batteryMode2: 196608 });
  // The same values count as two batteries by default and as one with the second argument set, so
  // callers must choose which count they mean.
  expect([JudgeBatteryNum(synced), JudgeBatteryNum(synced, true)]).toEqual([2, 1]);
});

it('compares times of day', () => {
  const group = (startTime: string, endTime: string) => ({ startTime, endTime });
  // The asked range crosses midnight. 01:00 to 03:00 lies partly inside it, 02:00 to 05:00 merely
  // touches its end, and an empty group at 00:00 does not count.
  const late = (start: string, end: string) => isTimeRangeOverlap([group(start, end)], '22:00', '02:00');
  expect([late('01:00', '03:00'), late('02:00', '05:00'), late('00:00', '00:00')]).toEqual([true, false, false]);
  // Equal ends mean something else for the asked range than for a stored group: here 08:00 to
  // 08:00 clashes even with a group from 10:00 to 11:00.
  expect(isTimeRangeOverlap([group('10:00', '11:00')], '08:00', '08:00')).toBe(true);
  expect(isTimeOverlap([group('08:00', '08:00')]).flag).toBe(false);
  expect(isTimeOverlap([group('23:00', '01:00'), group('00:30', '02:00')]).tip).toMatch(/daySelectError/);
  expect(isTimeOverlap([group('06:00', '08:00'), group('08:00', '10:00')]).flag).toBe(false);
  // An empty group inside another is still reported when the groups are compared with each other,
  // though alone it is accepted.
  expect(isTimeOverlap([group('06:00', '12:00'), group('10:00', '10:00')]).tip).toMatch(/CannotRepeated/);
  // Hour 24 is out of range and gives the placeholder. For the enable bits the lowest comes first:
  // 5 is binary 101, so bit 0 is '1' and bit 1 is '0', and higher bits are ignored.
  expect([formaTime({ time1: 8, time2: 5 }), formaTime({ time1: 24, time2: 0 }), formatEnableBits(5), formatEnableBits()]).toEqual([
    '08:05',
    '--:--',
    ['1', '0'],
    ['0', '0'],
  ]);
});

it('holds a time of day in one register', () => {
  // The hour fills the high byte and the minute the low byte: 7 * 256 + 30 is 1822. Text that is
  // no time gives null.
  expect([timeToRegister('07:30'), timeToRegister('23:59'), timeToRegister('soon')]).toEqual([1822, 5947, null]);
  expect(formaTime(readTimePair(1822))).toBe('07:30');
});

it('finds the settings of a time-of-use period', () => {
  const period = { toUWorkMode: 1030, toUUpPower: '5.000', toUParameter3: '2.0', toUParameter4: '15.0', toUParameter6: '90.0' };
  const [read, unknown] = dealToUResultArr([period, { toUWorkMode: 7 }]);
  // The meaning of a numbered parameter depends on the work mode; for 1030, parameters 3, 4 and 6
  // become target power, discharge end and charging end.
  expect(read).toMatchObject({ id: 0, toUOutputTargetPower: '2.0', toUDischargeEndSoc: '15.0', toUChargingEndSoc: '90.0' });
  // A mode without a known layout keeps its fields as they came and just gains its index as id.
  expect(unknown).toEqual({ id: 1, toUWorkMode: 7 });
  expect(getToUSubmitSettingCode('MaxPeakPower', 1028)).toBe('');
  expect(shownPeriodSettings(1025, device('44', {}, { DemandControlMode: 0 }))).toEqual([
    'toUChargingEndSoc',
    'toUDischargingEndSoc',
    'toUUpPower',
  ]);
  // The mode may also come as text, and must find the same settings as the number would.
  expect(shownPeriodSettings('1028', device('44', {}, { DemandControlMode: 1 }))).toEqual(['toUUpPower']);
});

it('works out the slopes of a curve', () => {
  const curve = {
    OverfrequencyStartFrequency2: '50.20',
    OverfrequencyStartPower2: '100.0',
    OverfrequencyMidPointFrequency2: '50.20',
    OverfrequencyEndFrequency2: '51.50',
    OverfrequencyEndPower2: '0.0',
  };
  const shown = shownValues(curve, { sn: '' });
  // The total is 100 over 1.3 Hz, or 76.92. Slope 1 lacks the middle power, so it shows '--'
  // although its two frequencies are equal; a missing number takes precedence over the zero for
  // equal points.
  expect([shown.OverfrequencyTotalSlopeAC2, shown.OverfrequencySlope1AC2, shown.OvershootSlope]).toEqual(['76.92', '--', '--']);
  // With the power known, equal frequencies give 0.00 instead of a division by zero.
  expect(shownValues({ ...curve, OverfrequencyMidPointPower2: 50 }, { sn: '' }).OverfrequencySlope1AC2).toBe('0.00');
  const under = {
    UnderfrequencyStartingFrequency: 49.8,
    UnderfrequencyStartingPower: 0,
    UnderfrequencyMidpointFrequency: 49.5,
    UnderfrequencyMidpointPower: 50,
  };
  // The line runs from midpoint to start, so rising power counts as positive: 50 over 0.3 Hz is
  // 166.67.
  expect(shownValues(under, { sn: '' }).UnderfrequencySlope1).toBe('166.67');
});
