/*
 * Builds the page of present values for a device, and the shorter list for a data logger. One set
 * of readings is taken and handed to the group builders, which differ for inverters and for all
 * other devices. They share a few helpers that translate labels, round figures and link to related
 * devices. Groups and items carry an order number, and fractions such as 6.5 place one between two
 * others.
 */
import type { LoggerInfoEntry, RealTimeGroup, RealTimeItem } from '../../src/core/cloud/deviceRecords';
import { batteryCountOf, correctionOf, rawCapacityOf } from '../cabinets';
import { workStatusOf } from '../commands';
import { listedDevice, loggerOf } from '../deviceLists';
import { versionOf } from '../firmware';
import type { SiteDevice } from '../sites';
import { day, wallClock } from '../world';
import { isInverter, type Readings, timeText, type Watched, zoneOf } from './device';

/**
 * Decimal places by unit. Units not listed, such as kW and kWh, get two.
 */
const DIGITS: Record<string, number> = { V: 1, A: 1, '°C': 1, '%': 0, kΩ: 0, h: 1 };
const SIGNAL = '-58dBm';
/** Code, name and advice, by work status. */
const SUB_STATES: Record<number, [string, string, string]> = {
  0: ['S00', 'Waiting', 'The inverter is switched off. Power it on under maintenance.'],
  1: ['S10', 'Checking itself', 'The inverter is starting. This takes half a minute.'],
  2: ['S20', 'On the grid', 'The inverter is connected to the grid and works normally. Nothing needs to be done.'],
  3: ['S30', 'Stopped by a fault', 'The inverter has switched itself off. Its alarms tell what to do.'],
  5: ['S21', 'Off-grid', 'There is no grid. The inverter supplies the backup loads from the panels and the battery.'],
};

/**
 * Keyed by what the register workMode holds. A number that is not listed is shown as general mode.
 */
const WORK_MODES: Record<number, string> = {
  257: 'General mode',
  258: 'Economic mode',
  259: 'UPS mode',
  260: 'Peak shaving',
  261: 'Feed-in priority',
  512: 'Off-grid',
  1024: 'Time of use',
};

/** The builders of a reply, in the user's language. */
function buildersOf({ site, time, word }: Watched) {
  // The value is translated as well as the label. What is in "more" comes last and can replace
  // either of them.
  const text = (order: number, label: string, value: string, more?: RealTimeItem): RealTimeItem => ({
    order,
    label: word(label),
    value: word(value),
    ...more,
  });
  // NaN is printed as zero, but a reading that does not exist makes this throw, so callers must
  // ask only for what the device has.
  const figure = (order: number, label: string, value: number, unit: string, digits = DIGITS[unit] ?? 2) =>
    // No "-0.00".
    text(order, label, (Number(value.toFixed(digits)) || 0).toFixed(digits), { unit, isNum: true });
  const group = (order: number, name: string, contents: RealTimeItem[]): RealTimeGroup => ({ order, groupName: word(name), contents });
  return {
    text,
    figure,
    group,
    // The order counts from 0 and the label from 1: the first value is L1, or PV1 with that
    // prefix.
    columns: (order: number, name: string, unit: string, values: number[], prefix = 'L') =>
      group(
        order,
        name,
        values.map((value, index) => figure(index, `${prefix}${index + 1}`, value, unit)),
      ),
    // Gives a list of one item or none, to be spread into a group, so a device that is absent
    // leaves no empty line.
    link: (order: number, label: string, info: string, to?: SiteDevice) =>
      to ? [text(order, label, to.sn, { extra: { [info]: listedDevice(site, to, time) } })] : [],
  };
}

const ofPhases = (now: Readings, name: string) => ['A', 'B', 'C'].map((phase) => now[name.replace('#', phase)]);
const hasTwoBatteries = ({ sn }: SiteDevice) => batteryCountOf(sn) === 2;

function baseGroup(watched: Watched, now: Readings) {
  const { site, device } = watched;
  const { text, figure, group, link } = buildersOf(watched);
  const rated = [figure(50, 'Rated power', device.watts / 1000, 'kW')];
  const type = device.kind === 'SMART_DEVICE_METER' ? [text(50, 'Meter type', String(device.listed?.meterType ?? 'onlineMeter'))] : [];
  // With two batteries the totals go here, right after the SN at 10, because the battery groups
  // show halves of the power.
  const totals = hasTwoBatteries(device) ? [figure(10.01, 'SOC', now.SOC, '%'), figure(10.02, 'Battery power', now.Battery_P, 'kW')] : [];
  // The name is passed as an override so that it is not translated. Devices other than inverters
  // link to the first inverter of the site, whichever their parent is.
  return group(0, 'Basic info', [
    text(1, 'Device name', '', { value: device.name }),
    text(10, 'SN', device.sn),
    ...totals,
    text(40, 'Model', device.model),
    ...(isInverter(device) ? rated : type),
    text(62, 'Communication', 'Wi-Fi'),
    text(63, 'Signal strength', SIGNAL),
    text(70, 'Firmware version', isInverter(device) ? versionOf(watched.simulator, device.sn) : 'V09.04.00.06'),
    ...(isInverter(device) ? [] : link(75, 'Inverter', 'inverterDeviceInfo', site.devices.find(isInverter))),
    text(80, 'Connected since', timeText(site, Date.parse(site.createdAt))),
  ]);
}

function batteryGroups(watched: Watched, now: Readings) {
  const { site, device } = watched;
  const { text, figure, group } = buildersOf(watched);
  if (!site.batteryWattHours) return [group(6, 'Battery', [text(420, 'Battery type', 'No_Battery')])];
  const count = batteryCountOf(device.sn);
  // Each battery has its own correction. One that is in use replaces the raw capacity.
  const capacity = (batNum: string) => {
    const { correctedValue, usingCorrectedValue } = correctionOf(watched.simulator, device.sn, batNum);
    return figure(430, 'Capacity', usingCorrectedValue ? Number(correctedValue) : rawCapacityOf(watched), 'kWh');
  };
  const cabinet = site.devices.find(({ kind, parent }) => kind === 'BATTERY' && parent === device.sn);
  // Battery power is positive while discharging.
  const state = now.Battery_P > 0 ? 'Discharging' : now.Battery_P < 0 ? 'Charging' : 'Idle';
  // Power and current are split evenly between the batteries, while voltage and SOC are the same
  // for each: with two batteries, 3 kW shows as 1.5 kW.
  const items = [
    text(420, 'Battery type', 'LFP'),
    text(425, 'Battery SN', cabinet?.sn ?? `BAT${device.sn.slice(3, 11)}77001`),
    text(427, 'Software version', 'V1.12'),
    capacity('First'),
    figure(440, 'Battery temperature', now.BMSPackTemperature, '°C'),
    text(455, 'Battery status', state),
    text(460, 'BMS status', 'Normal'),
    figure(470, 'Battery power', now.Battery_P / count, 'kW'),
    figure(480, 'Battery current', now.Battery_I / count, 'A'),
    figure(490, 'Battery voltage', now.Battery_V, 'V'),
    { ...figure(500, 'SOC', now.SOC, '%'), tag: device.listed?.isCalibrating ? 'calibrating' : null },
    figure(510, 'SOH', now.SOH, '%'),
    figure(520, 'Lowest cell voltage', 3.196, 'V', 3),
    figure(530, 'Highest cell voltage', 3.204, 'V', 3),
    figure(540, 'Charge current limit', 50, 'A'),
    figure(550, 'Discharge current limit', 50, 'A'),
  ];
  // The second battery's items count up from 556.01, without .06.
  const second = items.map((item, index) => ({
    ...(item.order === 430 ? capacity('Second') : item),
    order: (55601 + index + (index < 5 ? 0 : 1)) / 100,
  }));
  // The second group repeats the items of the first; only its capacity is looked up anew. Its new
  // order is set after the spread and so replaces 430 with 556.04. The group's 6.5 puts it before
  // the backup group at 7.
  return [group(6, 'Battery', items), ...(count === 2 ? [group(6.5, 'Battery', second)] : [])];
}

function stateGroup(watched: Watched, now: Readings) {
  const { site, device, status, time, setting } = watched;
  const { text, figure, group, link } = buildersOf(watched);
  const { date, hour } = wallClock(site, time);
  // Counts the five-minute steps with sun up to now, twelve to the hour: 96 of them are 8 hours.
  const sunHours = day(site, date).filter(({ pvWatts }, step) => pvWatts > 0 && step / 12 <= hour).length / 12;
  // A register that cannot be read gives NaN and so counts as off.
  const limit = setting('antiRefluxState') === 1 ? 'On' : 'Off';
  // The work status must be a key of SUB_STATES, as taking apart a missing entry throws.
  const [tag, subStatus, instruction] = SUB_STATES[workStatusOf(site, device, time)];
  // Both lists use some of the same order numbers for different items: 190 is the AC power of a
  // grid inverter, but the generation time of the others.
  const own =
    device.kind === 'GRID_INVERTER'
      ? [
          text(130, 'Status', status),
          text(140, 'Grid type', '3/N/PE'),
          text(150, 'Export limit', limit),
          figure(170, 'Generation time', sunHours, 'h'),
          figure(180, 'Temperature', now.temperature, '°C'),
          figure(190, 'AC power', now.Pac, 'kW'),
        ]
      : [
          text(140, 'Status', status),
          text(145, 'Sub-status', subStatus, { tag, instruction }),
          text(150, 'Work mode', site.offGrid ? 'Off-grid' : (WORK_MODES[setting('workMode')] ?? 'General mode')),
          text(160, 'Meter status', site.offGrid ? '' : 'Normal'),
          text(170, 'Export limit', limit),
          figure(190, 'Generation time', sunHours, 'h'),
          figure(200, 'Temperature', now.temperature, '°C'),
        ];
  const cabinet = site.devices.find(({ kind, parent }) => kind === 'BATTERY' && parent === device.sn);
  return group(3, 'Inverter', [
    ...own,
    ...link(
      195,
      'Meter',
      'communicationDeviceInfo',
      site.devices.find(({ kind }) => kind === 'SMART_DEVICE_METER'),
    ),
    figure(202, 'Insulation resistance', 2400, 'kΩ'),
    ...link(207, 'Data logger', 'communicationDeviceInfo', loggerOf(site, device)),
    ...link(208, 'Battery cabinet', 'batteryDeviceInfo', cabinet),
  ]);
}

function inverterGroups(watched: Watched, now: Readings): RealTimeGroup[] {
  const { site, device, status } = watched;
  const { text, figure, group, columns } = buildersOf(watched);
  const voltages = ofPhases(now, 'Vgrid_Phase#');
  // One value for all three phases.
  const each = (value: number) => [value, value, value];
  // Two routes carry panels; the model may have more.
  const routes = (name: string) => Array.from({ length: 10 }, (_, route) => now[`${name}${route + 1}`] ?? 0);
  // Each of the three groups shows a third of the route's current: at 9 A, every string carries 3
  // A.
  const strings = [6, 7, 8].map((order) =>
    columns(
      order,
      'String current',
      'A',
      routes('Ipv').map((current) => current / 3),
      'PV',
    ),
  );
  // The parameter "total" is the order number of the last item, not an amount of power.
  const meter = (order: number, total: number) =>
    group(order, 'Meter', [
      columns(0, 'Voltage', 'V', voltages),
      columns(1, 'Current', 'A', ofPhases(now, 'IMeter_Phase#')),
      columns(2, 'Power', 'kW', ofPhases(now, '#meterP')),
      figure(total, 'Meter power', now.PmeterTotal, 'kW'),
    ]);
  // The backup output carries load only off the grid, a third on each phase. A load of 3 kW gives
  // 1 kW per phase, about 4.3 A at 230 V.
  const backup = site.offGrid ? now.Pload / 3 : 0;
  // As a function this runs only for a storage inverter, so other inverters need no battery
  // readings.
  const storage = () => [
    ...batteryGroups(watched, now),
    group(7, 'Backup', [
      columns(0, 'Voltage', 'V', voltages),
      columns(1, 'Current', 'A', each((backup * 1000) / voltages[0])),
      columns(2, 'Power', 'kW', each(backup)),
      columns(4, 'Frequency', 'Hz', each(now.Fgrid)),
    ]),
    group(8, 'Grid power', [columns(2, 'Power', 'kW', ofPhases(now, '#meterP'))]),
    meter(9, 750),
  ];
  // The AC side ends with the voltages between phases, √3 times those to neutral: 230 V gives
  // 398.4 V. Group numbers depend on the kind: 6 is the battery of a storage inverter, but the
  // meter of a grid inverter.
  return [
    group(2, 'Power', [
      text(-10, 'Status', status),
      text(20, 'Role', device.role ?? 'DEVICE_ROLE_SINGLE'),
      figure(100, 'PV power', now.PpvInput, 'kW'),
      figure(110, 'Generation today', now.EpvDay, 'kWh'),
      figure(120, 'Total generation', now.EtotalPv, 'kWh'),
    ]),
    stateGroup(watched, now),
    group(4, 'AC side', [
      columns(0, 'Voltage', 'V', voltages),
      columns(1, 'Current', 'A', ofPhases(now, 'Igrid_Phase#')),
      columns(2, 'Power', 'kW', ofPhases(now, 'Invt_#_P')),
      group(
        5,
        '',
        voltages.map((voltage, index) => figure(260 + index * 10, '', voltage * Math.sqrt(3), 'V')),
      ),
    ]),
    group(5, 'PV side', [
      columns(0, 'Voltage', 'V', routes('Vpv'), 'PV'),
      columns(1, 'Current', 'A', routes('Ipv'), 'PV'),
      columns(2, 'Power', 'kW', routes('Ppv'), 'PV'),
      ...strings,
    ]),
    ...(device.kind === 'STORAGE_INVERTER' ? storage() : [meter(6, 590), group(7, 'Load', [figure(630, 'Load', now.Pload, 'kW')])]),
  ];
}

/**
 * Serves every device that is not an inverter, charging stations included.
 */
function meterGroups(watched: Watched, now: Readings): RealTimeGroup[] {
  const { text, figure, group, columns } = buildersOf(watched);
  return [
    group(2, 'Basic info', [text(-10, 'Status', watched.status), figure(100, 'Meter power', now.PmeterTotal, 'kW')]),
    group(4, 'AC side', [
      columns(0, 'Voltage', 'V', ofPhases(now, 'Vgrid_Phase#')),
      columns(1, 'Current', 'A', ofPhases(now, 'IMeter_Phase#')),
      columns(2, 'Power', 'kW', ofPhases(now, '#meterP')),
    ]),
    group(5, 'Energy', [figure(10, 'Import', now.EbuyTotal, 'kWh'), figure(20, 'Feed-in', now.EsellTotal, 'kWh')]),
  ];
}

export function realTime(watched: Watched): RealTimeGroup[] {
  const { site, device, time, setting } = watched;
  // Read once, so that the same quantity agrees in all groups.
  const now = watched.now();
  // Plain keys and values for the program that reads the reply, hence not translated. The two
  // offsets are taken at different times and can differ, for example when a site was connected in
  // winter and is read in summer.
  const flags = {
    ANTI: String(setting('antiRefluxState')),
    WORK_MODEL: site.offGrid ? 'OFF_GRID_MODE' : 'GENERAL_MODE',
    updateTimeUTC: zoneOf(site, time),
    connectedInDateUTC: zoneOf(site, Date.parse(site.createdAt)),
  };
  // The order of the flags is the largest signed 32-bit number, which keeps them behind all other
  // groups.
  return [
    baseGroup(watched, now),
    { order: 1, contents: [{ order: 1, value: timeText(site, time) }] },
    ...(isInverter(device) ? inverterGroups : meterGroups)(watched, now),
    { order: 2 ** 31 - 1, contents: Object.entries(flags).map(([label, value]) => ({ label, value })) },
  ];
}

export function loggerInfo({ site, device, status, time, word }: Watched): LoggerInfoEntry[] {
  // Unlike the items above, only the label is translated here, so values that need it are passed
  // through word first.
  const entry = (field: string, label: string, value: string) => ({ field, label: word(label), value });
  const behind = site.devices.find(({ sn }) => sn === device.parent);
  // A logger hangs on a battery cabinet or an inverter. Without a known parent it is listed under
  // the inverter, with an empty SN and no link.
  const [field, label, info] =
    behind?.kind === 'BATTERY'
      ? ['masterControlSN', 'Battery cabinet', 'batteryDeviceInfo']
      : ['inverterSN', 'Inverter', 'inverterDeviceInfo'];
  return [
    entry('connectionDate', 'Connected since', timeText(site, Date.parse(site.createdAt))),
    entry('deviceStatus', 'Status', status),
    entry('SN', 'SN', device.sn),
    entry('deviceName', 'Device name', device.name),
    entry('deviceModel', 'Model', device.model),
    entry('deviceType', 'Device type', word('Data logger')),
    entry('checkCode', 'Check code', '123456'),
    entry('version', 'Firmware version', 'V23.5'),
    { ...entry(field, label, behind?.sn ?? ''), extra: behind && { [info]: listedDevice(site, behind, time) } },
    entry('commMode', 'Communication', word('Wi-Fi')),
    entry('routerName', 'Router', `${site.name}-Net`),
    entry('rssi', 'Signal strength', SIGNAL),
    entry('addressIP', 'IP address', '192.168.1.40'),
    entry('STATION_UTC', '', zoneOf(site, Date.parse(site.createdAt))),
    entry('lastUpdateTime', '', timeText(site, time)),
  ];
}
