import english from '../../i18n/made/en.json';
import { DeviceSNTypeUtil } from '../identity/modelTable';
import { fieldAddressMap, getRegisterByAddress } from '../link/registers/table';
import { settingByAddress, settingMap } from './catalogue';
import { groupsFor, slaveCanSettingCodes, toUGroup, toUGroupForInstant } from './groups';
import { settingMap as localSettingMap } from './local/localSetting';
import { getCurrentDeviceInfo } from './rules/deviceInfo';
import { optionsOf, rangeOf, titleOf, toRegister, toShown, validate } from './setting';
import type { SettingContext, SettingDefinition } from './types';

const settings = Object.values(settingMap) as SettingDefinition[];
const sets: [string, SettingDefinition[]][] = [
  ['the cloud', settings],
  ['a direct connection', Object.values(localSettingMap) as SettingDefinition[]],
];

/** A device of every series and power, and one of a maker who builds for others. */
const devices: SettingContext[] = [...DeviceSNTypeUtil.filter(({ bitVals }) => bitVals[2] === 'A'), ...DeviceSNTypeUtil.slice(-1)].map(
  ({ bitVals: [series, power, brand1, brand2] }) => {
    const sn = `${brand1}1124070012${series}${brand2}${power}7`;
    return { sn, values: { SN: sn, deviceRole: 0, safetySetting: 11 }, device: { ...getCurrentDeviceInfo(sn), deviceRole: 0 } };
  },
);

/** What a register holds at most and at least. */
function limits(address: string | null | undefined): [number, number] | undefined {
  const register = address ? getRegisterByAddress(address) : undefined;
  if (!register) return undefined;
  const values = 2 ** (16 * register.size);
  return register.type === 'I' ? [-values / 2, values / 2 - 1] : [0, values - 1];
}

it.each(sets)('has a register of its name for every setting of %s', (_name, settings) => {
  // These settings are parts of a register, or name a command or a time-of-use slot.
  const otherNames = /^(fun\d|powerO|toU|timeRange|chargeManager|autoTest|RelaxMinSoc|Overfrequency(Entering|RecoveryType))/;
  const wrong = settings.filter(({ key, settingAddress, index }) => {
    if (!settingAddress || index !== undefined || otherNames.test(key)) return false;
    return fieldAddressMap.get(key) !== Number(settingAddress);
  });
  expect(wrong.map(({ key }) => key)).toEqual([]);
});

it.each(sets)('writes nothing that a register cannot hold for %s, and reads back what was typed', (_name, settings) => {
  const wrong = new Set<string>();
  for (const setting of settings) {
    for (const device of devices) {
      const range = rangeOf(setting, device);
      const register = limits(setting.settingAddress);
      if (!range || !register) continue;
      const step = 10 ** -range.decimals;
      const typed = range.spans.flatMap(({ min, max }) => [min, min + step, (min + max) / 2, (min + max) / 3, max - step, max]);
      for (const text of typed.map((number) => number.toFixed(range.decimals))) {
        if (validate(setting, text, device)) continue;
        const written = toRegister(setting, text, device);
        // Without a rated power there is nothing to write a share of.
        if (written === null) continue;
        if (written < register[0] || written > register[1]) wrong.add(`${setting.key} ${device.sn} ${text} -> ${written}`);
        else if (!setting.conversion && Number(toShown(setting, written, device)) !== Number(text)) {
          wrong.add(`${setting.key} ${text} -> ${written} -> ${toShown(setting, written, device)}`);
        }
      }
    }
  }
  expect([...wrong]).toEqual([]);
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
  expect(categories.filter((_, index) => groups[index].length === 0)).toEqual([]);
  const all = [...groups.flat(), toUGroup, toUGroupForInstant];
  const named = all.flatMap(({ options, preOptions = [], fromSameRegisterOptions = [] }) => [
    ...options.flat(),
    ...preOptions,
    ...fromSameRegisterOptions,
  ]);
  expect([...named, ...slaveCanSettingCodes].filter((key) => !settingMap[key] && key !== 'customSwitch')).toEqual([]);
});

it.each(sets)('offers each value of a setting of %s once', (_name, settings) => {
  const wrong = settings.filter((setting) =>
    devices.some((device) => {
      const values = optionsOf(setting, device).map(({ value }) => value);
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
  expect([...new Set(keys)].filter((key) => isKey(key) && !(key in english))).toEqual([]);
});

it('names a shared register by its main setting', () => {
  const names = ['25006', '25008', '28062', '50000', '53006', '53079', '53080', '53081'].map((address) => settingByAddress(address)?.key);
  expect(names).toEqual([
    ...['GFCI', 'powerOn', 'OverfrequencyEnteringReferencePower', 'workMode', 'chargeManager'],
    ...['toUPowerChargeLimit', 'toUChargingEndSoc', 'toUDischargingEndSoc'],
  ]);
});
