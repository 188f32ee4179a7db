/*
 * Checks the menus and the pages behind them against devices made up from serial numbers. `build`
 * loads a fresh copy of the app for one edition into the shared `app`, and the helpers read `app`
 * when they are called, so a device has to be created after the build it is meant for. One test
 * sweeps all editions, series and viewers for dead ends; the others pin down exact entries, card
 * sizes and icons for chosen devices.
 */
import { buildOf } from '../../../../config/build';
import { development } from '../../../../config/development';
import { type Edition, editions } from '../../../../config/editions';
import { isSecondDevice } from '../../identity/deviceTypes';
import { DeviceSNTypeUtil } from '../../identity/modelTable';
import type * as catalogue from '../catalogue';
import type * as groups from '../groups';
import type * as deviceInfo from '../rules/deviceInfo';
import type * as evaluate from '../rules/evaluate';
import type { DeviceValues, SettingContext } from '../types';
import type { CategoryItem } from './menuItems';
import type * as menuV1 from './menuV1';
import type * as menuV2 from './menuV2';

/**
 * Built from type imports, which vanish at run time. The modules themselves are thus first loaded
 * by `build`, after the mock is in place.
 */
type App = typeof catalogue & typeof deviceInfo & typeof evaluate & typeof groups & typeof menuV1 & typeof menuV2;
let app: App;

/** Loads the app as the build of an edition. */
function build(edition: Edition) {
  // Without the reset, `require` would hand back modules already evaluated for the previous
  // edition. `doMock` is used because, unlike `jest.mock`, it is not hoisted and can therefore use
  // `edition`.
  jest.resetModules();
  jest.doMock('../../../platform/build', () => ({ build: buildOf(edition, development('http://127.0.0.1')) }));
  const modules = ['../catalogue', '../rules/deviceInfo', '../rules/evaluate', '../groups', './menuV1', './menuV2'];
  app = Object.assign({}, ...modules.map((name) => require(name)));
}
// Gives each test a fresh start, so a test that builds another edition does not affect the next
// one.
beforeEach(() => build('CRV'));

/**
 * Puts together 16 characters, with the machine at positions 11 and 12 and the brand split between
 * the first position and position 13. `snOf('44')` gives `A112407001244037`.
 */
const snOf = (machine: string, { brand = 'A0', kind = '1', power = '3' } = {}) =>
  `${brand[0]}1${kind}24070012${machine}${brand[1]}${power}7`;

/** A device with a battery and the newest firmware, that has answered. */
const device = (sn: string, values: DeviceValues = {}): SettingContext => ({
  sn,
  device: app.getCurrentDeviceInfo(sn),
  values: {
    SN: sn,
    deviceRole: 0,
    safetySetting: 13,
    batteryMode: 65537,
    firmwareVersion: 0x0c0c0008,
    internalFirmwareVersion: 0,
    ...values,
  },
});
/**
 * Picks the menu by the machine characters of the serial. An empty serial slices to an empty
 * string and so goes to `getCategoryList`.
 */
const menuOf = (context: SettingContext, isOwner: boolean) =>
  context.sn.slice(11, 13) === '44' ? app.menuListV2(context, isOwner) : app.getCategoryList(context, isOwner);

/** A device of every series and maker that there is. */
const everySeries = [
  ...new Map(
    DeviceSNTypeUtil.map(({ bitVals: [series, power, first, second] }) => {
      // The kind follows the series number: `1` from 30 on, `0` below.
      const sn = snOf(series, { brand: first + second, kind: Number(series) >= 30 ? '1' : '0', power });
      // Used as the map key, so models that share a series and maker collapse into one, the last
      // of them supplying the serial.
      return [`${series} ${isSecondDevice(sn)}`, sn];
    }),
  ).values(),
];

it.each(Object.keys(editions) as Edition[])('leads to pages with settings on every device: %s', (edition) => {
  // Has to come before the functions are taken out of `app`, or they would belong to the edition
  // built by `beforeEach`.
  build(edition);
  const { settingMap, groupsFor, conditionsOf, holds, isAboutDevice } = app;
  // Asks whether the device could ever show the item. Conditions that are not about the device
  // count as met, since other values might fulfil them.
  const canHave = (item: Parameters<typeof conditionsOf>[0], context: SettingContext) =>
    conditionsOf(item, context).every((condition) => !isAboutDevice(condition) || holds(condition, context, item.stepVersionCheck));

  // Collects every problem before the single assertion, so one failure lists them all; the set
  // drops repeats from devices with the same fault.
  const wrong = new Set<string>();
  for (const sn of everySeries) {
    for (const isOwner of [true, false]) {
      // Covers both sets of grid-code pages, as version 8 switches to the second one.
      for (const safetyVersion of [undefined, 8]) {
        const context = device(sn, { safetyVersion });
        const menu = menuOf(context, isOwner);
        const name = `${sn.slice(11, 14)} ${isOwner ? 'owner' : 'installer'}`;
        if (menu.length === 0) wrong.add(`${name}: no menu`);
        for (const entry of menu.flat()) {
          // A child page is looked up by the pair of parent and child key, an entry without
          // children by its own key alone.
          const pages = entry.children?.map((child) => ({ ...child, category: [entry.key, child.key] as const })) ?? [
            { ...entry, category: entry.key },
          ];
          for (const { route, category } of pages) {
            // An entry with a route opens a screen of its own and has no cards to look up.
            if (route) continue;
            const groups = groupsFor(category, { sn, isOwner, values: context.values });
            // Looks at all groups, including those this device cannot have, so an unknown code is
            // found wherever it stands.
            for (const code of groups.flatMap(({ options }) => options.flat()))
              if (!settingMap[code]) wrong.add(`${category}: no setting ${code}`);
            const settings = groups.filter((group) => canHave(group, context)).flatMap(({ options }) => options.flat());
            // One possible setting is enough for a page to count as filled. An unknown code,
            // already reported above, is treated here as an item without properties.
            if (!settings.some((code) => canHave(settingMap[code] ?? {}, context))) wrong.add(`${name}: ${category} is empty`);
          }
        }
      }
    }
  }
  expect([...wrong]).toEqual([]);
});

/**
 * One string per card with its keys in order, so an expectation shows both the grouping and the
 * sequence.
 */
const keys = (menu: CategoryItem[][]) => menu.map((card) => card.map(({ key }) => key).join(' '));

// Columns are the name, serial, whether the viewer is an owner, values that override those of
// `device`, and the expected cards. Rows hold no finished contexts, because the table is evaluated
// before any `app` is loaded.
it.each<[string, string, boolean, DeviceValues, string[]]>([
  ['none', '', false, {}, []],
  ['charger', snOf('00', { kind: 'A' }), false, {}, []],
  ['data logger', 'A1L2407101201AB7', true, {}, ['maintenance', 'deviceLog']],
  ['grid inverter, owner, G98', snOf('02', { kind: '0' }), true, { safetySetting: 40 }, ['maintenance', 'deviceLog']],
  ['grid inverter, owner', snOf('02', { kind: '0' }), true, {}, ['powerControllOwnner', 'maintenance', 'deviceLog']],
  [
    'battery inverter, owner, G98',
    snOf('30'),
    true,
    { safetySetting: 40 },
    ['basicControllOwnner powerControllOwnner loadManagement', 'maintenance batteryList', 'deviceLog'],
  ],
  [
    'battery inverter, owner, first hardware',
    snOf('30'),
    true,
    { HardwareVersion1: 0, HardwareVersion2: 0 },
    ['basicControllOwnner powerControllOwnner', 'maintenance batteryList', 'deviceLog'],
  ],
  [
    'second generation, installer',
    snOf('43'),
    false,
    { antiRefluxSelect: 2 },
    [
      'basicControll communication powerControll gridControll portConfig featureControll',
      'AFCI maintenance batteryList ctCheck',
      'customSwitch',
      'deviceLog',
    ],
  ],
  [
    'second manufacturer, installer',
    snOf('30', { brand: '50' }),
    false,
    {},
    ['basicControll powerControll gridControll featureControll', 'maintenance batteryList', 'deviceLog'],
  ],
  ['newest, owner', snOf('44'), true, { antiRefluxSelect: 1 }, ['workMode acSetting batteryParams', 'maintenance', 'deviceLog']],
  [
    'newest, owner of a slave without battery',
    snOf('44'),
    true,
    { deviceRole: 1, batteryMode: 196608 },
    ['workMode', 'maintenance', 'deviceLog'],
  ],
  [
    'newest, installer',
    snOf('44'),
    false,
    { safetyVersion: 8 },
    [
      'workMode acSetting batteryParams pvSetting',
      'portConfig communicationSetting gridControll featureControll',
      'maintenance',
      'deviceLog',
    ],
  ],
])('menu: %s', (_name, sn, isOwner, values, expected) => {
  expect(keys(menuOf(device(sn, values), isOwner))).toEqual(expected);
});

it('offers maintenance of the newest series by what the device has', () => {
  const children = (values: DeviceValues, isOwner = false) =>
    menuOf(device(snOf('44'), values), isOwner)
      .flat()
      .find(({ key }) => key === 'maintenance')
      ?.children?.map(({ key }) => key);
  // Spreading copies an explicit undefined, so these two replace the defaults of `device` and
  // stand for values that were not read.
  expect(children({ deviceRole: undefined, firmwareVersion: undefined })).toEqual(['setting', 'batteryMaintenance']);
  expect(children({ antiRefluxSelect: 2 })).toEqual(['watch-test', 'setting', 'batteryMaintenance', 'developerDebug']);
  expect(children({ antiRefluxSelect: 1 }, true)).toEqual(['ct-adaptive', 'setting', 'batteryMaintenance']);
});

it('has the second set of grid-code pages from a version on', () => {
  const [sn, isOwner] = [snOf('43'), false];
  const page = ['gridControll', 'gridParamsV2-connect-protect'] as const;
  // Passes the values as they are, without the defaults that `device` adds.
  const sizes = (values: DeviceValues) => app.groupsFor(page, { sn, isOwner, values }).map(({ options }) => options.length);
  // The version also counts when it arrives as text: '8' gives four cards with 8, 8, 2 and 3
  // options, while a missing version gives no cards.
  expect([sizes({ safetyVersion: '8' }), sizes({})]).toEqual([[8, 8, 2, 3], []]);
  expect(app.getGridControlMenu(device(sn, { safetyVersion: 8 }))).toMatchObject({
    group: 1,
    icon: 'icon_app_grid',
    children: { length: 5 },
  });
  // One version lower, the menu still has its six earlier pages instead of five.
  expect(app.getGridControlMenu(device(sn, { safetyVersion: 7 })).children).toHaveLength(6);
});

it('differs by edition', () => {
  const owner = (edition: Edition) => {
    // Replaces the shared `app`, so it must run before the device and its menu are made on the
    // next line.
    build(edition);
    return keys(menuOf(device(snOf('30')), true));
  };
  // The same battery inverter lacks `loadManagement` in one edition and `deviceLog` in the other.
  expect(owner('DRK')).toEqual(['basicControllOwnner powerControllOwnner', 'maintenance batteryList', 'deviceLog']);
  expect(owner('PVX')).toEqual(['basicControllOwnner powerControllOwnner loadManagement', 'maintenance batteryList']);
});

it('takes glyphs of the new look where there are some', () => {
  const icons = (isOwner: boolean) => app.getCategoryList(device(snOf('30')), isOwner, true).flat();
  expect(icons(true).find(({ key }) => key === 'maintenance')?.icon).toBe('icon_app_parameter_inverter_24');
  expect(icons(false).find(({ key }) => key === 'maintenance')?.icon).toBe('icon_app_Inverter-maintenance_24');
});
