import { isWexMor } from '../../../base/brandFeatures';
import { twoDigits } from '../../../base/numbers';
import { bytesOf } from '../../../device/firmware/localVersions';
import { isGen2AC } from '../../../device/identity/deviceTypes';
import { charsAt } from '../../../device/identity/snLayout';
import { SNParseUtil } from '../../../device/identity/snParse';
import { directConnect } from '../../../device/link/connection';
import { getBatteryModelList } from '../../../device/settings/batteryModels';
import { BATTERY_MODE, JudgeBatteryNum } from '../../../device/settings/features';
import { ROLE, roleOf } from '../../../device/settings/role';
import { asNumber } from '../../../device/settings/rules/judge';
import type { SettingContext } from '../../../device/settings/types';
import { workModeName } from '../home/workModeName';

type Translate = (key: string) => string;

export interface Reading {
  label: string;
  /** One for each column; numbers still have a decimal point. */
  cells: string[];
  /** Versions and names are no numbers, whatever they look like. */
  isText?: boolean;
  color?: string;
}

export interface ReadingTable {
  subtitle?: string;
  columns?: string[];
  rows: Reading[];
}

export interface ReadingCard {
  title: string;
  tables: ReadingTable[];
}

const NONE = '--';
/** This battery tells nothing about its cells. */
const WITHOUT_CELL_VOLTAGES = 2162688;

const texts = {
  voltage: 'directConnection.params.voltage',
  current: 'directConnection.params.current',
  power: 'inverter.power',
  frequency: 'directConnection.params.frequency',
};
const units = { voltage: 'V', current: 'A', power: 'kW', frequency: 'Hz' };
type Quantity = keyof typeof texts;
type PhaseRows = [Quantity, string[]][];

function shapeOf(device: SettingContext) {
  const phases = ['A', 'B', 'C'].slice(0, Number(device.device?.xiang) === 1 ? 1 : 3);
  const each = (field: string) => phases.map((phase) => field.replace('#', phase));
  const voltages: PhaseRows[number] = ['voltage', each('Vgrid_Phase#')];
  const isStorage = charsAt(device.sn, 3) === '1';
  const isSlave = roleOf(device) === ROLE.slave;
  const tables: ([title: string, PhaseRows] | false)[] = [
    ['directConnection.params.inverterACParameters', [voltages, ['current', each('Igrid_Phase#')]]],
    isStorage && [
      'directConnection.params.backupLoad',
      [
        ['voltage', each('Backup_#_V')],
        ['current', each('Backup_#_I')],
        ['power', each('Backup_#_P')],
        ['frequency', each('Backup_#_F')],
      ],
    ],
    !isSlave && [
      'directConnection.params.gridParameters',
      [['power', phases.length === 1 ? ['PmeterTotal'] : each('#meterP')], ['current', each('IMeter_Phase#')], voltages],
    ],
  ];
  return {
    isStorage,
    isSlave,
    phases,
    inputs: Array.from({ length: Number(device.device?.lu) || 0 }, (_, index) => index + 1),
    phaseTables: tables.filter((table) => table !== false),
  };
}

const externalRows = [
  { label: 'ac.phaseA.current', field: 'phaseAmeterI', unit: 'A' },
  { label: 'ac.phaseB.current', field: 'phaseBmeterI', unit: 'A', needsThreePhases: true },
  { label: 'ac.phaseC.current', field: 'phaseCmeterI', unit: 'A', needsThreePhases: true },
  { label: 'ac.phaseA.power', field: 'phaseAPower', unit: 'kW' },
  { label: 'ac.phaseB.power', field: 'phaseBPower', unit: 'kW', needsThreePhases: true },
  { label: 'ac.phaseC.power', field: 'phaseCPower', unit: 'kW', needsThreePhases: true },
  { label: 'statistics.station.THIRD_PART_POWER', field: 'PThreePower', unit: 'kW' },
  { label: 'statistics.station.THIRD_GENERATOR_ELECTRICITY', field: 'EtotalThreePower', unit: 'kWh' },
];

/** Of the first battery; the fields of the second end in "2". */
const batteryRows = [
  { label: 'inverter.batteryPower', field: 'Battery_P', unit: 'kW' },
  { label: 'directConnection.params.batteryTemperature', field: 'BMSPackTemperature', unit: '℃' },
  { label: 'inverter.chargeCurrentLimit', field: 'IChargingLimit', unit: 'A' },
  { label: 'inverter.dischargeCurrentLimit', field: 'IDischargeLimit', unit: 'A' },
  { label: 'directConnection.params.MinCellVoltage', field: 'MinCellVoltage', unit: 'V' },
  { label: 'directConnection.params.MaxCellVoltage', field: 'MaxCellVoltage', unit: 'V' },
  { label: 'SOC', field: 'SOC', unit: '%' },
  { label: 'SOH', field: 'SOH', unit: '%' },
  { label: 'directConnection.params.BMSStatus', field: 'BMSStatus', unit: '' },
  { label: texts.voltage, field: 'Battery_V', unit: 'V' },
  { label: texts.current, field: 'Battery_I', unit: 'A' },
];

/** What the tab reads. The batteries are read whole, so that one that has just been set up shows at once. */
export function readingFields(device: SettingContext): string[] {
  const { isStorage, inputs, phaseTables } = shapeOf(device);
  const battery = ['batteryMode', ...batteryRows.map(({ field }) => field)];
  const storage = ['workMode', 'batteryConnectionMethod', 'batterySettingSync', ...battery, ...battery.map((field) => `${field}2`)];
  return [
    ...new Set([
      ...['WorkStatus', 'Fgrid', 'firmwareVersion', 'internalFirmwareVersion', 'temperature', 'thirdPowerMonitorSelect'],
      ...inputs.flatMap((input) => [`Vpv${input}`, `Ipv${input}`]),
      ...(isStorage ? storage : []),
      ...externalRows.map(({ field }) => field),
      ...phaseTables.flatMap(([, rows]) => rows.flatMap(([, fields]) => fields)),
    ]),
  ];
}

/** "V08.06.18.52": the four bytes of the word, each in decimal. */
function versionText(word: number): string {
  if (Number.isNaN(word)) return NONE;
  return `V${bytesOf(word).map(twoDigits).join('.')}`;
}

const states = [
  { codes: [0, 1, 4], text: 'device.standby', color: '#da914e' },
  { codes: [2, 5], text: 'device.normal', color: '#61ac62' },
  { codes: [3], text: 'device.fault', color: '#da4e51' },
];

/** The cards of the real-time tab for one read. */
export function readingCards(device: SettingContext, t: Translate): ReadingCard[] {
  const { sn, values } = device;
  const { isStorage, isSlave, phases, inputs, phaseTables } = shapeOf(device);
  const number = (field: string) => asNumber(values[field]);
  const cell = (field: string, unit = '') => (Number.isNaN(number(field)) ? NONE : `${values[field]}${unit}`);
  const measured = (label: string, field: string, unit: string): Reading => ({ label: t(label), cells: [cell(field, unit)] });
  const named = (label: string, text: string, color?: string): Reading => ({ label: t(label), cells: [text], isText: true, color });
  const heading = (quantity: Quantity) => `${t(texts[quantity])}(${units[quantity]})`;

  const state = states.find(({ codes }) => codes.includes(number('WorkStatus')));
  const basic = [
    named('directConnection.params.inverterStatus', state ? t(state.text) : '', state?.color),
    measured('directConnection.params.gridFrequency', 'Fgrid', 'Hz'),
    ...(isStorage ? [named('inverter.workMode', t(workModeName(number('workMode'), device)))] : []),
    named('directConnection.index.inverterModel', SNParseUtil.parse(isWexMor ? directConnect.ODM_SN : sn).subBrand ?? ''),
    named('directConnection.params.firmwareVersion', versionText(number('firmwareVersion'))),
    named('directConnection.params.assistantFirmwareVersion', versionText(number('internalFirmwareVersion'))),
    measured('inverter.temperature', 'temperature', '℃'),
  ];

  function battery(channel: '' | '2'): Reading[] {
    const code = number(`batteryMode${channel}`);
    const model = getBatteryModelList(device).find(({ value }) => value === code)?.text ?? cell(`batteryMode${channel}`);
    const first = named('inverter.batteryMode', model);
    if (number('batteryMode') === BATTERY_MODE.NO_BATTERY) return [first];
    const power = number(`Battery_P${channel}`);
    const activity = power ? t(power > 0 ? 'directConnection.params.discharge' : 'directConnection.params.charge') : NONE;
    const rest = batteryRows.map(({ label, field, unit }) => {
      if (field === 'BMSStatus') return named(label, activity);
      if (field.endsWith('CellVoltage') && code === WITHOUT_CELL_VOLTAGES) return named(label, NONE + unit);
      return measured(label, field + channel, unit);
    });
    return [first, ...rest];
  }
  const subtitle = (place: number) => `${t('directConnection.quickSetting.battery')} #${place}`;
  const batteries = () =>
    JudgeBatteryNum(device, true) === 1
      ? [{ rows: battery('') }]
      : [
          { subtitle: subtitle(1), rows: battery('') },
          { subtitle: subtitle(2), rows: battery('2') },
        ];

  const external = externalRows.filter(({ needsThreePhases }) => !needsThreePhases || phases.length === 3);
  const pv = inputs.map((input) => ({ label: `PV${input}`, cells: [cell(`Vpv${input}`), cell(`Ipv${input}`)] }));
  const columns = phases.length === 1 ? ['L'] : ['L1', 'L2', 'L3'];
  const card = (title: string, ...tables: ReadingTable[]) => ({ title: t(title), tables });
  const hasExternal = !isSlave && number('thirdPowerMonitorSelect') > 0;
  return [
    card('directConnection.params.basicParams', { rows: basic }),
    hasExternal && card('device.thirdPartyDevices', { rows: external.map(({ label, field, unit }) => measured(label, field, unit)) }),
    !isGen2AC(sn) && card('directConnection.params.pvInput', { columns: [heading('voltage'), heading('current')], rows: pv }),
    isStorage && card('inverter.batteryBasicInfo', ...batteries()),
    ...phaseTables.map(([title, rows]) =>
      card(title, {
        columns,
        rows: rows.map(([quantity, fields]) => ({ label: heading(quantity), cells: fields.map((one) => cell(one)) })),
      }),
    ),
  ].filter((one) => one !== false);
}
