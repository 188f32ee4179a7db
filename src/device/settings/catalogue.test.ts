/*
 * Checks the setting tables against the register table, the groups and the English texts, for both
 * the cloud and the direct connection. Most tests run over the two sets of rows, and several of
 * them also over a list of made-up devices, since ranges, titles and options can depend on the
 * device. They collect the offending rows and compare that list with an empty one, so a failure
 * names every culprit at once. The round-trip test goes furthest: it puts a number into a
 * register, reads it as the app would and writes the shown text back.
 */
import english from '../../i18n/made/en.json';
import { DeviceSNTypeUtil } from '../identity/modelTable';
import type { Register } from '../link/registers/row';
import { fieldAddressMap, fieldNames, getRegisterByAddress, registerMap } from '../link/registers/table';
import { parseRtu03Resp } from '../link/relay/decode';
import { parseRtuToU03Resp } from '../link/relay/timeOfUse';
import { keepDecimals } from '../link/values';
import { registerScale, settingByAddress, settingMap } from './catalogue';
import { groupsFor, slaveCanSettingCodes, toUGroup, toUGroupForInstant } from './groups';
import { groupConfig as localGroupConfig } from './local/groups';
import { settingMap as localSettingMap, localValues } from './local/localSetting';
import { between } from './range';
import { getCurrentDeviceInfo } from './rules/deviceInfo';
import { optionsOf, rangeOf, titleOf, toRegister, validate } from './setting';
import { shownValues } from './transfer';
import type { SettingContext, SettingDefinition } from './types';

const settings = Object.values(settingMap) as SettingDefinition[];
const offeredOnSite = new Set([
  ...Object.values(localGroupConfig).flatMap((cards) => cards.flatMap(({ options }) => options.flat())),
  // Edited in the picker of the RCR mode.
  ...['RCRPercentDefault', 'RCRPercentK1', 'RCRPercentK2', 'RCRPercentK3', 'RCRPercentK4'],
]);
/**
 * The local map also holds rows that no site group offers. Such a row is tested only if the cloud
 * map has none of the same key, because otherwise nobody meets it on site.
 */
const sets: [string, SettingDefinition[]][] = [
  ['the cloud', settings],
  [
    'a direct connection',
    (Object.values(localSettingMap) as SettingDefinition[]).filter(({ key }) => offeredOnSite.has(key) || !settingMap[key]),
  ],
];

/** A device of every series and power, and one of a maker who builds for others. */
const devices: SettingContext[] = [...DeviceSNTypeUtil.filter(({ bitVals }) => bitVals[2] === 'A'), ...DeviceSNTypeUtil.slice(-1)].map(
  ({ bitVals: [series, power, brand1, brand2] }) => {
    // Only the parts from bitVals vary; the digits between them are the same for each device. The
    // two brand characters stand apart, the second one after the series.
    const sn = `${brand1}1124070012${series}${brand2}${power}7`;
    return { sn, values: { SN: sn, deviceRole: 0, safetySetting: 11 }, device: { ...getCurrentDeviceInfo(sn), deviceRole: 0 } };
  },
);

/** What a register holds at most and at least. */
function limits(address: string | null | undefined): [number, number] | undefined {
  const register = address ? getRegisterByAddress(address) : undefined;
  if (!register) return undefined;
  // One register gives 65536 values: 0 to 65535, or -32768 to 32767 for type I. With size 2 it is
  // 2 ** 32 values.
  const values = 2 ** (16 * register.size);
  return register.type === 'I' ? [-values / 2, values / 2 - 1] : [0, values - 1];
}

it.each(sets)('has a register of its name for every setting of %s', (_name, settings) => {
  // These settings are parts of a register, or name a command or a time-of-use slot.
  const otherNames = /^(fun\d|powerO|toU|timeRange|chargeManager|autoTest|RelaxMinSoc|Overfrequency(Entering|RecoveryType))/;
  // A row with an index is one bit of a register, so the register cannot bear its name.
  const wrong = settings.filter(({ key, settingAddress, index }) => {
    if (!settingAddress || index !== undefined || otherNames.test(key)) return false;
    // Addresses are text in a setting and numbers in the register table.
    return fieldAddressMap.get(key) !== Number(settingAddress);
  });
  expect(wrong.map(({ key }) => key)).toEqual([]);
});

it.each(sets)('writes nothing that a register cannot hold for %s', (_name, settings) => {
  const wrong = new Set<string>();
  for (const setting of settings) {
    for (const device of devices) {
      const range = rangeOf(setting, device);
      const register = limits(setting.settingAddress);
      if (!range || !register) continue;
      // The extremes of every span are tried, written with the decimals of the range as a user
      // would type them. What lies between them scales to something between.
      for (const text of range.spans.flatMap(({ min, max }) => [min, max]).map((number) => number.toFixed(range.decimals))) {
        // An end that the range itself excludes, as in "(-1.000,-0.800]", can never be sent and is
        // passed over.
        if (validate(setting, text, device)) continue;
        const written = toRegister(setting, text, device);
        // Without a rated power there is nothing to write a share of.
        if (written === null) continue;
        if (written < register[0] || written > register[1]) wrong.add(`${setting.key} ${device.sn} ${text} -> ${written}`);
      }
    }
  }
  expect([...wrong]).toEqual([]);
});

// A register holds the digits of what is shown, 2305 for "230.5". These show fewer digits than it holds, or another unit.
const heldOtherwise: [code: RegExp, shown: string, held: number][] = [
  [/^(Over|Under)frequencyDroop\d(_|B)/, '11.5', 1150],
  [/^(hvrt)?(point\d|lockIn|lockOut)Voltage|^zeroCurrentVoltage|^LowThrough(Entry|Exit)?Voltage/i, '200.0', 4525],
  [/^ProtectionTimeForLow/, '500', 1000],
  [/^(DieselNameplatePower|BatteryGridChargingPowerLimit|upPowerPct2)$/, '1.5', 1500],
  [/^RCRPercent/, '50', 500],
  [/^cpmaxgridchargepowerlimit$/, '7', 70],
  [/^quMinPfLimit$/, '0.3', 30],
  [/^(OverfrequencySagging|UnderfrequencyDroop\d)$/, '5.1', 51],
  // A share of 10 kW; periods of a 50 Hz grid.
  [/^upPowerPct$/, '2.5', 250],
  [/^(second)?(over|under)(voltage|frequency)(Protection)?time|^rocofTime/i, '100', 5],
];

/**
 * Stands in for a direct read: the scaled number is filed under every name of the register,
 * because settings that share it look it up by different names.
 */
const onSite = (register: Register, held: number, device: SettingContext) =>
  localValues(Object.fromEntries(fieldNames(register).map((name) => [name, keepDecimals(held, register)])), device);
/**
 * Stands in for a relayed read, which delivers hex text of four digits per register. 2305 becomes
 * "0901"; -600 becomes "fffffda8" through the unsigned shift, and the slice leaves "fda8" for a
 * single register. The tested address comes last in the object, so it overrides the two fixed
 * registers if it is one of them.
 */
function throughCloud({ address, size }: Register, held: number, device: SettingContext) {
  const registers = {
    25000: '0001',
    // Of the modes of a period, the one that uses the most slots.
    53076: '0406',
    [address]: (held >>> 0)
      .toString(16)
      .padStart(4 * size, '0')
      .slice(-4 * size),
  };
  return shownValues(parseRtuToU03Resp(registers), { ...device, registers });
}

it.each([
  ['the cloud', settings, throughCloud],
  ['a direct connection', sets[1][1], onSite],
])('shows what a register holds, and writes what is shown, for every number of %s', (_name, settings, read) => {
  // The fixed pairs above rely on these values: with ratedPower 10, the text "2.5" is a quarter,
  // held as 250 tenths of a per cent.
  const device = { ...devices[0], ratedPower: 10, values: { ...devices[0].values, safetySetting: 1, ratedChargingPower: 7 } };
  // An empty type counts as a number, whereas a row with no type at all becomes "none" and drops
  // out.
  const numbers = settings.filter(({ type, valueType }) => ['float', 'range', ''].includes(type ?? 'none') && !valueType);
  const wrong = numbers.flatMap((setting) => {
    const register = getRegisterByAddress(setting.settingAddress ?? '');
    if (!register) return [];
    const { spans, decimals } = rangeOf(setting, device) ?? between(0, 10, 0);
    const { min, max } = spans[spans.length - 1];
    // Two thirds of the way up the last span gives a number inside the range with uneven digits,
    // so a lost decimal shows. For "[184.0, 230.0]" it is 214.67, shown as "214.7" and held as
    // 2147.
    const digits = ((min + 2 * max) / 3).toFixed(decimals);
    // The first matching pattern decides. Without one, the fallback supplies the digits with the
    // point taken out; its first element only fills the place of the pattern.
    const [, text, held] = heldOtherwise.find(([code]) => code.test(setting.key)) ?? [setting, digits, Number(digits.replace('.', ''))];
    const values = read(register, held, device);
    // Some rows are read under the code they are submitted by, not under their own key.
    const shown = values[setting.key] ?? values[setting.submitSettingCode ?? ''];
    const written = toRegister(setting, text, device);
    // Shown values are compared as numbers, so "5" equals "5.0". A value that was not found
    // becomes NaN, equals nothing and is reported.
    return Number(shown) === Number(text) && written === held
      ? []
      : `${setting.key}: ${held} shows ${shown}, and ${text} writes ${written}`;
  });
  expect(wrong).toEqual([]);
});

it('reads a register in one unit on both roads', () => {
  const apart = [...registerMap.values()].filter((register) => {
    if (!register.name || !['U', 'I'].includes(register.type)) return false;
    // 5000 is 1388 in hex, padded to "00001388" for two registers.
    const hex = (5000).toString(16).padStart(4 * register.size, '0');
    const relayed = parseRtu03Resp({ [register.address]: hex }, registerScale)[register.name];
    // They may differ in their decimals.
    return Math.abs(Number(relayed) / Number(keepDecimals(5000, register)) - 1) > 0.1;
  });
  expect(apart.map(({ name }) => name)).toEqual([]);
});

it('names only settings that exist', () => {
  const categories = [
    ...['toUWorkModeControll', 'communication', 'basicControll', 'customSwitch', 'powerControll', 'powerControllU7PKPlus', 'portConfig'],
    ...[
      'featureControll',
      'featureControllU7PKPlus',
      'featureControllGrid',
      'loadManagement',
      'basicControllOwnner',
      'powerControllOwnner',
    ],
    ...['smartDeviceParams', 'chargingParams', 'IntelligentMode', 'dieselParams', 'loadControll'],
    ...['protectionParameter', 'gridConnectParameter', 'reactivePowerControll', 'voltagePU', 'frequencyFP', 'LVRT'].map(
      (page) => ['gridControll', page] as const,
    ),
  ];
  const groups = categories.map((category) => groupsFor(category, { sn: devices[0].sn, isOwner: false }));
  // An unknown category would add no names and let the check below pass unnoticed, so each one
  // must yield a group.
  expect(categories.filter((_, index) => groups[index].length === 0)).toEqual([]);
  const all = [...groups.flat(), toUGroup, toUGroupForInstant];
  const named = all.flatMap(({ options, preOptions = [], fromSameRegisterOptions = [] }) => [
    ...options.flat(),
    ...preOptions,
    ...fromSameRegisterOptions,
  ]);
  // customSwitch is the one name let through without a row in the map.
  expect([...named, ...slaveCanSettingCodes].filter((key) => !settingMap[key] && key !== 'customSwitch')).toEqual([]);
});

it.each(sets)('offers each value of a setting of %s once', (_name, settings) => {
  const wrong = settings.filter((setting) =>
    devices.some((device) => {
      const values = optionsOf(setting, device).map(({ value }) => value);
      // A Set drops duplicates, so a smaller size means that two options share a value and a
      // stored value could not tell them apart.
      return new Set(values).size !== values.length;
    }),
  );
  expect(wrong.map(({ key }) => key)).toEqual([]);
});

it.each(sets)('has a text for the title, help and messages of every setting of %s', (_name, settings) => {
  const keys = settings.flatMap((setting) => [
    ...devices.flatMap((device) => [titleOf(setting, device), rangeOf(setting, device)?.msg]),
    ...(setting.settingValueRule ?? []).map(({ msg }) => msg),
    setting.extraDesc,
    setting.desc,
  ]);
  // Fixed texts: "K1", "DHCP", "IP Address".
  const isKey = (text: unknown): text is string => typeof text === 'string' && /[a-z]/.test(text) && !text.includes(' ');
  // Absent texts fall out in isKey, which demands a string with a lower-case letter and no space.
  expect([...new Set(keys)].filter((key) => isKey(key) && !(key in english))).toEqual([]);
});

// Guards the order of the catalogue. GFCI, activeIsland and others share 25006, and the first row
// names it; moving rows can change that name and, through registerScale, the decimals of a read.
it('names a shared register by its main setting', () => {
  const names = ['25006', '25008', '28062', '50000', '53006', '53079', '53080', '53081'].map((address) => settingByAddress(address)?.key);
  expect(names).toEqual([
    ...['GFCI', 'powerOn', 'OverfrequencyEnteringReferencePower', 'workMode', 'chargeManager'],
    ...['toUPowerChargeLimit', 'toUChargingEndSoc', 'toUDischargingEndSoc'],
  ]);
});
