/*
 * Shows a diesel generator through the inverter to which it is connected. One table of fields ties
 * the cloud's keys to the inverter's registers, and the live values, the curves and the menu are
 * all built from it. Live values are read by register name, while stored readings are first
 * renamed to the cloud's keys so that the common chart code can find them.
 */
import type { DieselFieldMenu, DieselRealTime } from '../../src/core/cloud/deviceRecords';
import { type Call, type Feature, refuse } from '../cloud';
import { generatorOn } from '../generator';
import { watched, zoneOf } from '../monitor/device';
import { dayChart, powerChart } from '../monitor/history';

/** The cloud's key, its label and unit, and the inverter's register behind it. */
type Field = [key: string, label: string, unit: string, register: string];

/**
 * The phase is added to key, label and register alike: the first voltage field becomes DGVL1,
 * "Voltage L1" and DieselPhaseVL1.
 */
const perPhase = (key: string, label: string, unit: string, register: string, phases = ['L1', 'L2', 'L3']) =>
  phases.map((phase): Field => [key + phase, `${label} ${phase}`, unit, register + phase]);

const power: Field = ['DGTotalActivePower', 'Power', 'kW', 'DieselTotalActivePower'];
const frequency: Field = ['DGFrequency', 'Frequency', 'Hz', 'DieselFrequency'];
/**
 * The names on the left are sent as group codes. Phase and line voltages share the prefix DGV, but
 * DGVL1 and DGVL1L2 stay distinct.
 */
const table = {
  'dg.voltage': perPhase('DGV', 'Voltage', 'V', 'DieselPhaseV'),
  'dg.current': perPhase('DGI', 'Current', 'A', 'DieselPhaseA'),
  'dg.power': perPhase('DGCurrentPower', 'Power', 'kW', 'DieselApparentPower'),
  'dg.LL': perPhase('DGV', 'Line voltage', 'V', 'DieselLineV', ['L1L2', 'L2L3', 'L3L1']),
};
const basics: Field[] = [
  power,
  frequency,
  ['DGEday', 'Generation today', 'kWh', 'DieselEday'],
  ['DGEtotal', 'Total generation', 'kWh', 'DieselEtotal'],
];
/**
 * The fields that can be drawn as curves. The two energy counters are missing here and appear
 * among the live values only.
 */
const fields = [power, frequency, ...Object.values(table).flat()];

/** A generator goes by the serial number of its inverter. */
function generator(call: Call) {
  const inverter = watched(call, call.params.sn);
  const device = generatorOn(inverter.site, inverter.device) ?? refuse('There is no generator on this inverter.');
  // Renames each reading from registers to keys and passes an empty step on as it is, so gaps in
  // the inverter's record stay gaps.
  const through = (date: string) =>
    inverter.through(date).map((read) => read && Object.fromEntries(fields.map(([key, , , register]) => [key, read[register]])));
  // Only the device and the stored readings are replaced; time, language and live readings remain
  // the inverter's.
  return { ...inverter, device: { ...device, watts: 0 }, through };
}

const curves = (call: Call, chosen: Field[]) =>
  dayChart(
    generator(call),
    chosen.map(([key, label, unit]) => [key, label, unit]),
    call.query.date,
  );

/**
 * Takes the unit of the first field for the whole group, so a list must not be empty and must not
 * mix units. The menu's label is the field's key and its value the readable name.
 */
const family = (list: Field[]) => ({ unit: list[0][2], labelList: list.map(([label, value]) => ({ label, value })) });

export default {
  'GET /station/device/dg/:sn/basic_info': (call): DieselRealTime => {
    const { site, time, word, now } = generator(call);
    const read = now();
    // Units that start with k, kW and kWh, get two decimals, the others one.
    const storedValue = ([, , unit, register]: Field) => read[register].toFixed(unit.startsWith('k') ? 2 : 1);
    const state = site.offlineSince ? 'OFFLINE' : read.DieselRuntimeStatus ? 'NORMAL' : 'STANDBY';
    const first = basics.map((field) => ({ label1Code: field[0], label1Name: word(field[1]), value: storedValue(field), unit: field[2] }));
    // The phase is cut from the name, so "Line voltage L2L3" is told as "Line voltage (V)" and the
    // three fields share a row name. The second code keeps them apart.
    const second = Object.entries(table).flatMap(([label1Code, list]) =>
      list.map((field) => ({
        label1Code,
        label1Name: `${word(field[1].replace(/ L\S+$/, ''))} (${field[2]})`,
        label2Code: field[0],
        value: storedValue(field),
      })),
    );
    return {
      // Some times come in milliseconds.
      updateTime: time,
      stationUTC: zoneOf(site, time),
      dgGroupLabelList: [{ list: [{ label1Code: 'dg.deviceState', label1Name: word('State'), value: state }, ...first] }, { list: second }],
    };
  },
  'GET /station/device/dg/:sn/power_generate/selective': (call) =>
    call.query.dateType === 'DAY' ? curves(call, [power]) : powerChart(generator(call), call.query.date, call.query.dateType),
  'GET /station/device/dg/:sn/running/history/selective': (call) =>
    curves(
      call,
      fields.filter(([key]) => call.queries.typeIds?.includes(key)),
    ),
  'GET /station/device/dg/parmas': (): DieselFieldMenu => ({
    groupName: 'Generator',
    powerShowFields: family([power, ...table['dg.power']]),
    voltageShowFields: family([...table['dg.voltage'], ...table['dg.LL']]),
    currentShowFields: family(table['dg.current']),
    frequencyShowFields: family([frequency]),
  }),
} satisfies Feature;
