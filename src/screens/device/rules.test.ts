/*
 * Runs the rules behind the device screens on plain records, without rendering anything. Device
 * trees become list entries and cards, texts from labels become the next step of adding, and
 * discovered devices and ports become what the forms offer. The blocks share the serial numbers
 * below, so one device can be followed from its label to its entry. Most expectations match only
 * part of an object; what they leave out is not checked.
 */
import type { StationDeviceNode } from '../../core/cloud/stationDeviceRecords';
import { meterWithoutType, needsAppearance, withDiscovered } from './add/entries';
import { foundEntries } from './add/foundEntries';
import { cardActionsOf, cardFigures, socOf, type Viewer } from './card/cardRules';
import { entriesOf, tabsOf } from './list/listRules';
import { effectivePort, portOptions } from './ports/portRules';
import { fitsField, routeScannedCode } from './scan/labelRules';
import { findInTree } from './shared/deviceFacts';
import { type DeviceListRecord, toDeviceListRecord } from './shared/deviceRecord';

/**
 * Each has 16 characters, the longest text that splitLabel still takes whole. Without Bluetooth,
 * the first leads to the form and the other three to the logger search.
 */
const [first, second, cabinet, logger] = ['A112407001230037', 'A112407001241027', 'A1B2407001221027', 'A1L24071012000A7'];
const meter = 'A1M2407010431007';

/**
 * A master with its logger, two devices on its ports and a null among them, then a follower and a
 * node without an id. The port devices have no number of their own: they only name their inverter,
 * in a different field for each kind.
 */
const tree: StationDeviceNode[] = [
  {
    communicationDeviceInfo: { deviceSn: logger, deviceType: 'CAPTURE_RODS' },
    deviceData: {
      deviceId: '1',
      sn: second,
      deviceType: 'STORAGE_INVERTER',
      deviceRole: 'DEVICE_ROLE_P_MASTER',
      currentP: 0,
      currentPUnit: 'kW',
    },
    connectedDevices: [
      { deviceListType: 'SMART_LOAD', deviceData: { deviceId: '2', smartLoadMasterSn: second } },
      {
        deviceListType: 'DIESEL_GENERATOR',
        deviceData: { deviceId: '3', dieselMasterSn: second, geToday: '0' },
        communicationDeviceInfo: {},
      },
      null,
    ],
  },
  { deviceData: { deviceId: '4', sn: first, deviceType: 'STORAGE_INVERTER', deviceRole: 'DEVICE_ROLE_P_FOLLOWER' } },
  { deviceData: { sn: 'no id' } },
];

describe('lists', () => {
  test('tabs stand in their own order; a count of 0 has one, an unknown key has none', () => {
    // The cast lets a null count and an unknown key past the type, as a reply at run time could.
    const tabs = tabsOf({ SMART_LOAD: 1, BATTERY: null, INVERTER: 2, X: 4 } as object);
    // The first tab has the key null and no count. A null count reads as 0 and keeps its tab, and
    // the order of the input plays no part.
    expect(tabs.map(({ key, num }) => `${key} ${num}`)).toEqual(['null undefined', 'INVERTER 2', 'BATTERY 0', 'SMART_LOAD 1']);
  });

  test('a tree becomes entries with marks, loggers and counts', () => {
    // Arrays must match in length here, so the node without an id has to drop out. A power of 0 is
    // shown as a figure, while a missing generation becomes dashes.
    expect(entriesOf(tree)).toMatchObject([
      { record: { mark: 'M', power: '0 (kW)', generation: '--' }, logger: { sn: logger }, connected: 3 },
      { record: { mark: 'S' }, connected: 0 },
    ]);
    // The null is skipped, the number is the inverter's, and the type comes from deviceListType
    // because deviceData has none.
    expect(entriesOf(tree[0].connectedDevices).map(({ record }) => record)).toMatchObject([
      { sn: second, deviceType: 'SMART_LOAD' },
      { sn: second, deviceType: 'DIESEL_GENERATOR', power: '-- (kW)', generation: '0 (kWh)' },
    ]);
  });

  test('a serial number finds the inverter and not what hangs on its ports', () => {
    // Three records answer to this number: the inverter and both devices on its ports. Without a
    // third argument the port devices are filtered out, which leaves id 1.
    expect(findInTree(tree, second)).toMatchObject({ record: { id: '1' }, masterSn: undefined });
    // The follower has no parent node, so its master is looked up by role. The logger gets the
    // number of the node it is listed with. The meter is not in the tree at all.
    expect([first, logger, meter].map((sn) => findInTree(tree, sn)?.masterSn)).toEqual([second, second, undefined]);
  });
});

describe('cards', () => {
  const owner: Viewer = { isOwner: true, isShare: false, roleType: 'OWNER' };
  const admin: Viewer = { isOwner: false, isShare: false, roleType: 'ADMIN' };
  const offline = { deviceType: 'STORAGE_INVERTER', sn: first, status: 'OFFLINE' };
  const load = { deviceType: 'SMART_LOAD' };
  // Only the third row allows a swap; the three rows after it each change one condition (role,
  // serial number, status) and lose it. An empty string means that no action is left.
  test.each<[DeviceListRecord, Viewer, string]>([
    [offline, owner, 'edit delete'],
    [offline, { ...owner, isShare: true }, ''],
    [offline, admin, 'settings edit swap delete'],
    [offline, { ...admin, roleType: 'VISITOR' }, 'settings edit delete'],
    [{ ...offline, sn: 'A112407001243027' }, admin, 'settings edit delete'],
    [{ ...offline, status: 'NORMAL' }, admin, 'settings edit delete'],
    [load, owner, 'settings edit delete'],
    [load, { ...owner, isShare: true }, 'settings'],
    [load, { ...owner, roleType: 'DEMO' }, ''],
    [{ deviceType: 'BATTERY', sn: 'A1B2407001202017' }, admin, 'edit'],
    [{ machineType: 'J7PC' }, { ...admin, roleType: 'VISITOR' }, 'edit delete'],
  ])('%j for %j', (device, viewer, actions) => expect(cardActionsOf(device, viewer).join(' ')).toBe(actions));

  test.each([
    [-2.5, 'charging.power'],
    ['2.5', 'discharging.power'],
    [0, 'statistics.station.BATTERY_POWER'],
    [null, 'statistics.station.BATTERY_POWER'],
  ])('a cabinet at %s kW', (chargingPower, label) => {
    // The power is the second figure of the card. Its sign picks the label: below zero is
    // charging, above zero discharging, and 0 or null gets the neutral one. A number given as text
    // counts too.
    expect(cardFigures(toDeviceListRecord({ deviceData: { deviceType: 'BATTERY', chargingPower } as object }))[1].label).toBe(label);
  });

  test('a charge without a number is unknown', () =>
    expect(['4%', '--%', null].map((soc) => socOf({ soc }))).toEqual([4, undefined, undefined]));
});

describe('labels', () => {
  // maySkipCode is left out, so a bare serial number does not satisfy SNandCode; that row also
  // needs isWexMor to be off. A comma followed by a space splits into number, empty text and code,
  // so the code is read as empty and refused.
  test.each([
    ['SN', first, true],
    ['SN', `${first}_123456`, true],
    ['SN', first.toLowerCase(), false],
    ['SN', `${first},12345`, false],
    ['SN', `${first}, 123456`, false],
    ['checkCode', '123456', true],
    ['checkCode', first, false],
    ['SNandCode', first, false],
    ['SNandCode', `${first}-123456`, true],
  ])('%s takes %s: %s', (field, text, fits) => expect(fitsField(field, text)).toBe(fits));

  // Only the first separator ends the serial number here: a later hyphen stays in the code, while
  // a comma and what follows are cut off. The second last text differs from the meter only in its
  // 13th character, 0 instead of 1, which gives the M0 that is turned away.
  test.each([
    [`${first}-123456,zz`, { to: 'form', type: 'INVERTER', sn: first, code: '123456' }],
    [`${first}-123-456`, { to: 'form', code: '123-456' }],
    [meter, { to: 'form', type: 'SMART_DEVICE_METER', code: '' }],
    ...[second, cabinet, logger].map((sn): [string, object] => [sn, { to: 'loggerSearch' }]),
    ...['', 'https://example.com', 'A1A240701051', '1112407001230037', 'A1M2407010430007', 'A1X2407001299037'].map(
      (text): [string, object] => [text, { to: 'notice' }],
    ),
  ])('%s leads on', (text, step) => expect(routeScannedCode(text)).toMatchObject(step));

  test('with Bluetooth, every device that has it is connected to; a logger is picked from the list', () => {
    // The Bluetooth test comes before the logger search in routeScannedCode, so the second
    // inverter and the cabinet change their way here, and the logger does not.
    const steps = [first, second, meter, cabinet, logger].map((sn) => routeScannedCode(sn, true).to);
    expect(steps).toEqual(['bluetooth', 'bluetooth', 'bluetooth', 'bluetooth', 'loggerSearch']);
  });
});

describe('adding', () => {
  test('discovered devices are numbered on, and the typed one is not listed twice', () => {
    // The station has 3 devices and one is typed in, which makes 4, so the first new one is #5.
    // The repeated number and the null use up no number.
    const entries = withDiscovered([{ sn: first }], [{ sn: first }, { sn: meter }, null, { type: 'BATTERY' }], '1', 3);
    expect(entries.slice(1)).toMatchObject([
      { deviceName: '#5', type: 'SMART_DEVICE_METER', checked: true },
      { deviceName: '#6', type: 'BATTERY' },
    ]);
    expect(meterWithoutType(entries)?.sn).toBe(meter);
    expect([needsAppearance(entries), needsAppearance([...entries, { sn: 'A1B2407001221037' }])]).toEqual([true, false]);
  });

  const port = (name: string, currentDeviceType?: string, needSendCommand = true) => ({
    port: name,
    allowedTypes: ['SMART_LOAD'],
    currentDeviceType,
    needSendCommand,
  });
  // X is free, GEN and DO_1 are taken, and DO_2 names no allowed types, so it is never offered as
  // free.
  const ports = [port('X'), port('GEN', 'SMART_LOAD'), { port: 'DO_2' }, port('DO_1', 'SMART_LOAD')];
  // The port of the edited device counts as free for it. An edited device without a port frees
  // every port that allows the type. The result has its own order, not that of the input.
  test.each([
    [undefined, 'X'],
    [{ port: 'GEN' }, 'GEN X'],
    [{}, 'DO_1 GEN X'],
  ])('free ports when editing %j', (edited, free) => {
    const options = portOptions(ports, 'SMART_LOAD', edited);
    expect(options.flatMap(({ value, occupy }) => (occupy ? [] : [value])).join(' ')).toBe(free);
  });

  test('the form holds no port that is in use', () => {
    const held = (offered: object[], chosen?: string) => effectivePort(portOptions(offered, 'SMART_LOAD'), chosen);
    // A chosen port that is in use is dropped, not replaced by the free X.
    expect([held(ports, 'DO_1'), held(ports, 'X')]).toEqual([undefined, 'X']);
    // With nothing chosen, a lone port is held only if it is free and needs no command; the other
    // two each break one of these conditions.
    const alone = [port('DO_1', undefined, false), port('DO_1', 'SMART_LOAD', false), port('DO_1')];
    expect(alone.map((only) => held([only]))).toEqual(['DO_1', undefined, undefined]);
  });
});

test('what is found over Bluetooth is there when it has a number; a cabinet goes by its name without one', () => {
  // A value filled with this character counts as no serial number.
  const never = '\xff'.repeat(16);
  const found = (values: object, link: 'logger' | 'cabinet', name: string) =>
    foundEntries(link, values as Record<string, unknown>, '1', name).map(({ sn }) => sn);
  // The trailing zero character is cut off, and the name adds no second entry for the same number.
  expect(found({ SN: `${first}\0`, DeviceSN: never }, 'logger', first)).toEqual([first]);
  expect(foundEntries('logger', { SN: first, checkCode: '000000' }, '1')).toMatchObject([{ code: '000000' }]);
  // Neither cabinet field holds a usable number, so the name stands in, ahead of the logger from
  // DeviceSN.
  expect(found({ BatteryCabinetY4NKSN: never, BatteryCabinetBESS: never, DeviceSN: logger }, 'cabinet', cabinet)).toEqual([
    cabinet,
    logger,
  ]);
});
