/*
 * Checks how cloud replies become info cards and rows, and how the fields of an export are ticked.
 * Helpers build a small reply, run selectCards on it and flatten the rows of one card to strings
 * such as "SOC: 0 %", so an expectation reads like the screen. The translator returns its key, so
 * expected texts are translation keys, followed by their values if they have some.
 */
import { createOneIntlNumber } from '../../base/numbers';
import type { LoggerInfoEntry, RealTimeGroup, RealTimeItem } from '../../core/cloud/deviceRecords';
import type { Look } from '../../ui/look/look';
import { deviceBaseRows, loggerCards } from './baseRows';
import { tickedKeys, tickOf, toggle } from './export/selection';
import { selectCards } from './realtime/selectCards';
import type { InfoCard, Translate } from './shared/infoRows';

/**
 * selectCards is told no device type, only the serial number and the reply, so the choice of
 * number here decides which cards a case can expect.
 */
const SN = {
  hybrid: 'A112407001230037',
  grid: 'A102407010212087',
  onePhaseGrid: 'A102407010202047',
  withoutPv: 'A1124070012420A7',
  twoBatteries: 'A112407030143007',
  meter: 'A1M2407010431007',
};
/**
 * t('a', { n: 1 }) gives "a 1", which lets a test see both the key and what was filled in.
 */
const t: Translate = (key, values) => [key, ...Object.values(values ?? {})].join(' ');
const view = { t, datePattern: 'DD.MM.YYYY' };

const item = (order: number, label: string, value: string | number, more?: RealTimeItem) => ({ order, label, value, ...more });
/**
 * The numeric keys are the orders of reply groups, fractions such as 6.5 included; base and flags
 * have names because their groups are built differently.
 */
type Parts = { base?: RealTimeItem[]; flags?: Record<string, string> } & Record<number, RealTimeItem[]>;
/**
 * Object.entries gives the keys as strings, so Number turns "6.5" back into 6.5. The flags go into
 * a group whose order is the largest signed 32-bit integer, 2147483647, each as an item with a
 * label and a value.
 */
function replyOf({ base = [], flags = {}, ...body }: Parts): RealTimeGroup[] {
  return [
    { order: 0, contents: base },
    { order: 1, contents: [{ value: '2026-03-29 02:30:00' }] },
    ...Object.entries(body).map(([order, contents]) => ({ order: Number(order), groupName: `Group ${order}`, contents })),
    { order: 2 ** 31 - 1, contents: Object.entries(flags).map(([label, value]) => ({ label, value })) },
  ];
}
/**
 * mayCorrect grants every battery, so a case that expects a calibration aid needs no further
 * setup.
 */
const select = (sn: string, parts: Parts, look: Look = 'classic') =>
  selectCards(sn, replyOf(parts), { ...view, look, mayCorrect: () => true });
/** Without the nameless dashes that stand for what these small replies lack. */
const rowsOf = (cards: InfoCard[], key: string) =>
  cards.find((card) => card.key === key)?.rows.filter((row) => row.kind !== 'value' || row.label) ?? [];
/**
 * Row kinds differ in their fields, hence the "in" checks; absent and empty parts drop out. A
 * subtitle gives its label alone, and cells are joined by spaces.
 */
const linesOf = (cards: InfoCard[], key: string) =>
  rowsOf(cards, key).map((row) =>
    ['label' in row && row.label, 'text' in row && row.text, 'cells' in row && row.cells.join(' ')].filter(Boolean).join(': '),
  );

const battery = { 6: [item(420, 'Type', 'LFP')] };

describe('the real-time cards', () => {
  // The last column holds the card keys joined by spaces, so a case fails on a wrong order as well
  // as on a missing or extra card.
  test.each<[string, string, Parts, string]>([
    ['a hybrid', SN.hybrid, battery, 'summary basic ac pv battery load meter'],
    ['a follower', SN.hybrid, { ...battery, 2: [item(20, '', 'DEVICE_ROLE_P_FOLLOWER')] }, 'summary basic ac pv battery load'],
    ['off the grid', SN.hybrid, { ...battery, flags: { WORK_MODEL: 'OFF_GRID_MODE' } }, 'summary basic ac pv battery load'],
    ['no PV', SN.withoutPv, battery, 'summary basic ac battery load meter'],
    ['two batteries', SN.twoBatteries, battery, 'summary basic ac pv strings batteries load meter'],
    ['a grid inverter', SN.grid, { flags: { ANTI: '0' } }, 'summary basic ac pv'],
    ['a grid inverter that limits its export', SN.grid, { flags: { ANTI: '1' } }, 'summary basic ac pv load meter'],
  ])('%s', (_, sn, parts, keys) => {
    expect(
      select(sn, parts)
        .cards.map(({ key }) => key)
        .join(' '),
    ).toBe(keys);
  });

  // The number format is shared module state: it must be German while select runs, and goes back
  // to English before the expectation, so that a failure here does not leak into later tests.
  test.each<Look>(['classic', 'new'])('a measure has the decimal marker of the language, a version keeps its points: %s look', (look) => {
    createOneIntlNumber('de');
    const { cards } = select(SN.hybrid, { base: [item(70, 'Firmware', '1.24')], 3: [item(190, 'Time', '8.7', { unit: 'h' })] }, look);
    createOneIntlNumber('en');
    expect(linesOf(cards, 'basic')).toEqual(['Firmware: 1.24', 'Time: 8,7 h']);
  });

  // The fixed time in replyOf falls in the hour that Central European clocks skip in spring, so
  // reading it as local time there would shift it.
  test('zero is a value, a missing one a dash, and the time stays as the cloud wrote it', () => {
    const { cards, updated } = select(SN.hybrid, {
      2: [item(100, 'PV', '3.50', { unit: 'kW' })],
      6: [item(420, 'Type', 'No_Battery'), item(500, 'SOC', 0)],
      9: [{ order: 2, contents: [{ value: '1.10', unit: 'kW' }, null, { value: '1.30', unit: 'kW' }] }, item(750, 'Total', '3.60')],
      flags: { updateTimeUTC: 'UTC+01:00' },
    });
    expect(updated).toBe('overView.LastUpdated\u00a002:30:00 29.03.2026 UTC+01:00');
    // The charge is the number 0 and must show as "0 %", while the battery power is absent from
    // the reply and becomes a dash.
    expect(linesOf(cards, 'summary')).toEqual(['inverter.pvPower: 3.50 kW', 'SOC: 0 %', 'inverter.batteryPower: --']);
    expect(linesOf(cards, 'battery')).toEqual(['Type: No_Battery']);
    // The null between two phases must keep its place: 1.10, null, 1.30 give L1, a dash for L2,
    // and L3. The slice leaves the rows after the total unchecked.
    expect(linesOf(cards, 'meter').slice(0, 4)).toEqual([
      'device.meterPower L1: 1.10 kW',
      'device.meterPower L2: --',
      'device.meterPower L3: 1.30 kW',
      'Total: 3.60',
    ]);
  });

  test('a grid inverter with one phase shows only the total of its meter', () => {
    expect(linesOf(select(SN.onePhaseGrid, { 6: [item(590, 'Total', '1')], flags: { ANTI: '1' } }).cards, 'meter')).toEqual(['Total: 1']);
  });

  test('two batteries: totals above, and a summary of each', () => {
    // In the first battery the hidden Power and the plain Current stay out of the summary; in the
    // second, Current has displayPage 1 and gets in.
    const { cards } = select(SN.twoBatteries, {
      base: [item(10.01, '', 55), item(10.02, '', -4, { unit: 'kW' })],
      6: [item(420, 'Type', 'LFP'), item(470, 'Power', 1, { hidden: true }), item(480, 'Current', 2), item(500, 'SOC', 50, { tag: 'x' })],
      6.5: [item(556.01, 'Type', 'LFP'), item(556.1, 'Current', 3, { displayPage: 1 })],
    });
    // The totals come from base items 10.01 and 10.02, so the charge is 55 and not the first
    // battery's own 50. The slice skips the first row.
    expect(linesOf(cards, 'summary').slice(1)).toEqual(['SOC: 55 %', 'inverter.batteryPower: -4 kW']);
    const title = 'config.station.device.type.BATTERY';
    expect(linesOf(cards, 'batteries')).toEqual([`${title} #1`, 'Type: LFP', 'SOC: 50', `${title} #2`, 'Type: LFP', 'Current: 3']);
    // Index 2 is the charge of the first battery, after the subtitle and the type.
    expect(rowsOf(cards, 'batteries')[2]).toMatchObject({ aid: { kind: 'calibration' } });
  });

  test('where the looks differ', () => {
    const parts = {
      3: [
        item(145, 'Sub', 'Waiting', { tag: 'S32' }),
        item(205, 'RCR', 'On'),
        item(207, 'Logger', 'L1'),
        item(208, 'Cabinet', 'B1', { hidden: true }),
      ],
      4.5: [item(1, 'Extra', 1)],
    };
    const [classic, dark] = (['classic', 'new'] as const).map((look) => select(SN.hybrid, parts, look).cards);
    expect(linesOf(classic, 'basic')).toEqual(['Sub: Waiting', 'Logger: L1', 'RCR: On']);
    expect(linesOf(dark, 'basic')).toEqual(['Sub: Waiting', 'RCR: On', 'Logger: L1', 'Cabinet: B1']);
    // The same sub-status with tag S32 offers an explanation only in the new look.
    expect([classic, dark].map((cards) => rowsOf(cards, 'basic')[0])).toMatchObject([{ aid: undefined }, { aid: { kind: 'subStatus' } }]);
    // Group 4.5 makes an extra card in the classic look only; rowsOf returns an empty list for a
    // missing card, hence the 0.
    expect([classic, dark].map((cards) => rowsOf(cards, 'extra').length)).toEqual([1, 0]);
  });

  test('a meter: its status list, its links at the end of that group, and no flags', () => {
    const { cards } = select(SN.meter, {
      base: [item(75, 'To', 'I1'), item(62, 'Link', 'Wi-Fi'), item(63, 'Signal', '-60dBm'), item(10, 'Number', 'M1'), item(75, 'To', 'I2')],
      2: [item(-10, 'Status', 'NORMAL'), item(1, 'Power', 2)],
      flags: { ANTI: '1' },
    });
    expect(cards).toHaveLength(1);
    // Item 10 is relabelled "SN", the signal has no line of its own, and both "To" links move
    // behind Power although they arrive before it.
    expect(linesOf(cards, 'group 0')).toEqual(['Status: device.normal', 'SN: M1', 'Link: Wi-Fi', 'Power: 2', 'To: I1', 'To: I2']);
    expect(cards[0].rows[2]).toMatchObject({ signal: 3 });
  });

  test.each(Object.values(SN))('holes in the reply of %s never show as words', (sn) => {
    const holes = [null, { contents: [null] }, { order: 4, contents: [{ order: 1, contents: null }, null] }, { order: 6, groupName: null }];
    // Calls selectCards directly, since replyOf would add well-formed groups around the holes.
    const { cards, updated } = selectCards(sn, holes, { ...view, look: 'classic', mayCorrect: () => true });
    expect([updated, ...cards.flatMap(({ key }) => linesOf(cards, key))].join()).not.toMatch(/undefined|null|NaN/);
  });
});

test('base information keeps each value in its own row', () => {
  const base = [
    item(1, 'Version', 'A'),
    item(2, 'Version', 'B'),
    item(50, 'Type', 'tripartiteMeter'),
    item(63, 'Signal', '-60dBm'),
    item(65, 'Optional', ''),
    item(80, 'Since', '2025-12-01 08:00:00'),
  ];
  const rows = deviceBaseRows(SN.meter, replyOf({ base, 2: [item(-10, '', 'OFFLINE')], flags: { connectedInDateUTC: 'UTC+01:00' } }), view);
  // Six items give five rows: both versions stay although they share a label, the empty one shows
  // a dash, and the signal has no row.
  expect(rows.map(({ text }) => text)).toEqual(['A', 'B', 'device.tripartiteMeter', '--', '08:00:00 01.12.2025 UTC+01:00']);
  expect(rows.map(({ copy }) => copy)).toEqual(['A', 'B', undefined, undefined, undefined]);
});

test("a logger's rows have their own order", () => {
  // The fields arrive in an order unlike the expected one, so the rows must be sorted by the code.
  // The check code is expected in neither card, and the unknown field "custom" is kept.
  const values = {
    connectionDate: null,
    rssi: '-60 dBm',
    routerName: 'Net',
    custom: 'x',
    checkCode: '1',
    SN: 'L',
    deviceStatus: 'NORMAL',
    deviceName: 'N',
    inverterSN: '',
  };
  const entries: LoggerInfoEntry[] = Object.entries(values).map(([field, value]) => ({ field, label: field, value }));
  const cards = loggerCards(entries, { ...view, hidesCheckCode: true });
  expect(cards[0].rows).toMatchObject([{ text: 'device.normal' }, { text: 'Net', signal: 3 }]);
  expect(linesOf(cards, 'base')).toEqual(['deviceName: N', 'SN: L', 'custom: x', 'inverterSN: --', 'connectionDate: --']);
  // Row 3 is the inverter's serial number, which is empty here, so there is nothing to open or
  // copy.
  expect(cards[1].rows[3]).toMatchObject({ link: undefined, copy: undefined });
});

test('the fields of an export are ticked by group, and sent in the order of the menu', () => {
  const [a, b, c] = ['a', 'b', 'c'].map((key) => ({ key, header: key, unit: '', group: 0 }));
  expect([[], ['b'], ['b', 'a']].map((ticked) => tickOf(ticked, [a, b]))).toEqual([false, 'mixed', true]);
  // With only b of a and b ticked, toggle ticks both and returns c, a, b; tickedKeys then restores
  // the menu's order.
  expect(tickedKeys(toggle(['c', 'b'], [a, b]), [a, b, c])).toEqual(['a', 'b', 'c']);
  // Both a and b are ticked already, so the tap removes them and leaves c alone.
  expect(toggle(['c', 'b', 'a'], [a, b])).toEqual(['c']);
});
