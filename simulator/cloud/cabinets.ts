/*
 * Answers the app's battery cabinet requests from the simulated world. The live replies start from
 * one snapshot of the cabinet, with its flow at a single moment, and turn it into labelled rows in
 * the caller's language. The charts share one builder: each request names its lines and hands over
 * a reader that turns a flow into one point per line, and the builder walks the day and leaves
 * gaps where nothing is known. The two capacity routes work on the same correction record, so what
 * the upsert writes the query tells.
 */
import { twoDigits } from '../../src/base/numbers';
import type { BatteryCabinetApi, CabinetChartReply } from '../../src/core/cloud/batteryCabinetApi';
import {
  cellsOf,
  correctionOf,
  countTo,
  isStack,
  MEASURES,
  type Measure,
  measure,
  packCountOf,
  powerOf,
  type Reading,
  rawCapacityOf,
} from '../cabinets';
import type { Call, Feature, ReplyOf } from '../cloud';
import { timeText, type Watched, watched, zoneOf } from '../monitor/device';
import { dayChart } from '../monitor/history';
import { wordsOf } from '../monitor/words';
import { day, type Flow, flowAt } from '../world';

const ALL = Object.keys(MEASURES) as Measure[];
/**
 * Chosen by the text CELL in the key, so a new measure with that text in its key also appears in
 * the pack's detail chart.
 */
const EXTREMES = ALL.filter((key) => key.includes('CELL'));

/**
 * Reads the flow once, at the cabinet's own time, so that all rows of a reply describe the same
 * moment. The helpers are closed over that flow and over the caller's language.
 */
function present(call: Call, sn: string) {
  const cabinet = watched(call, sn);
  const { site, time, word } = cabinet;
  const flow = flowAt(site, time);
  const row = (field: string, label: string, value: string | number | undefined, more?: object) => ({
    field,
    label: word(label),
    value,
    ...more,
  });
  // The cabinet's overview calls this without a pack, the pack list with an index. The rows keep
  // the order of the keys in MEASURES.
  const values = (pack?: number) => {
    const readings = measure(cabinet, flow, pack);
    return ALL.map((key) => row(key, MEASURES[key][0], readings[key].value, { unit: MEASURES[key][1] }));
  };
  return { ...cabinet, flow, row, values, updated: row('lastUpdateTime', 'Last update', timeText(site, time)) };
}

function overview(call: Call): ReplyOf<typeof BatteryCabinetApi.getBatteryCabinetOverview> {
  const { site, device, status, flow, row, values, updated } = present(call, call.params.sn);
  // Without a matching parent both the name details and the row's value stay undefined, and the
  // Inverter row is still sent.
  const parent = site.devices.find(({ sn }) => sn === device.parent);
  const extra = parent && { inverterDeviceInfo: { deviceSn: parent.sn, deviceName: parent.name, stationId: site.id } };
  // The sign is moved up by one to pick from the list: -1200 W gives index 0 and '2', 0 W gives
  // '1', 900 W gives '3'. Rounding first makes 0.4 W count as no flow.
  const chargeStatus = ['2', '1', '3'][Math.sign(Math.round(flow.batteryWatts)) + 1];
  // A stack battery tells its direction only by the sign of its power.
  const direction = isStack(device.sn) ? [] : [row('chargeStatus', 'Battery status', chargeStatus)];
  return {
    device_statusInfo: { value: [row('status', 'Status', status), ...direction, updated] },
    device_realInfo: { value: values() },
    device_baseInfo: {
      value: [
        row('sn', 'SN', device.sn),
        row('model', 'Model', device.model),
        row('appearance', 'Battery type', String(device.listed?.appearance ?? 'CABINET')),
        row('BMSSoftwareVersion', 'Software version', '1.02'),
        row('parentSN', 'Inverter', parent?.sn, { extra }),
      ],
    },
  };
}

function packs(call: Call): ReplyOf<typeof BatteryCabinetApi.getBatteryPackOverview> {
  const { device, status, row, values, updated } = present(call, call.params.sn);
  // The pack's serial number is built from twelve characters of the cabinet's, from the fourth on,
  // with the pack's index behind them: ABC123456789012XYZ and index 2 give PK12345678901202. It is
  // the same on each request, so the app can recognise the pack.
  const data = countTo(packCountOf(device)).map((index) => ({
    index,
    device_realInfo: { value: [...values(index), updated] },
    device_baseInfo: {
      value: [
        row('status', 'Status', status === 'OFFLINE' ? 'Offline' : 'Online'),
        row(isStack(device.sn) ? 'BATPACK_SN' : 'sn', 'SN', `PK${device.sn.slice(3, 15)}${twoDigits(index)}`),
        row('FIRMWARE_VERSION', 'Software version', '1.02'),
      ],
    },
  }));
  return { data };
}

function currentPower(call: Call): ReplyOf<typeof BatteryCabinetApi.batteryCurrentPower> {
  const cabinet = present(call, call.params.sn);
  const { site, time, flow } = cabinet;
  const power = powerOf(cabinet, flow);
  // Negative power is charging. One signed number becomes two that are not below zero: -1.5 gives
  // charging 1.50 and discharging 0.00.
  const [charging, discharging] = [-power, power].map((one) => Math.max(0, one).toFixed(2));
  // While charging, what counts is the room left, otherwise the energy still stored. A battery of
  // 10,000 Wh at 80 % that charges with 1,000 W has 2,000 Wh to go, so 2 hours remain. With no
  // power the reply tells 0 and skips the division.
  const wattHours = (site.batteryWattHours * (power < 0 ? 100 - flow.soc : flow.soc)) / 100;
  return {
    soc: Math.round(flow.soc),
    remainingTime: power ? wattHours / Math.abs(flow.batteryWatts) : 0,
    chargingPower: Number(charging),
    dischargingPower: Number(discharging),
    chargingPowerStr: charging,
    dischargingPowerStr: discharging,
    timeZone: zoneOf(site, time),
  };
}

type Line = readonly [key: string, label: string, unit: string];

/** `read` gives a point for each line. */
function chart(cabinet: Watched, date: string, lines: Line[], read: (flow: Flow) => Reading[]): CabinetChartReply {
  // Called without lines, for the time axis alone; the data is built below.
  const { xaxis, utcArr } = dayChart(cabinet, [], date);
  const known = cabinet.through(date);
  // The known steps decide only whether a point exists, its value comes from the flow. A step
  // without an entry stays falsy and ends up as null in each line, so the lines keep the length of
  // the day.
  const steps = day(cabinet.site, date).map((flow, step) => known[step] && read(flow));
  return {
    xaxis,
    utcArr,
    legend: lines.map(([key]) => key),
    legendDesc: lines.map(([, label]) => label),
    unit: lines.map(([, , unit]) => unit),
    data: lines.map((_, place) => steps.map((points) => points?.[place] ?? null)),
  };
}

/**
 * Lines and points are both made from the same list of keys, which is what keeps a value under its
 * own legend. A key outside MEASURES would fail here, so the history route filters what the app
 * sends.
 */
function measuresChart(call: Call, keys: Measure[], pack?: number) {
  const cabinet = watched(call, call.body.sn);
  const lines = keys.map((key): Line => [key, cabinet.word(MEASURES[key][0]), MEASURES[key][1]]);
  return chart(cabinet, call.body.date, lines, (flow) => {
    const readings = measure(cabinet, flow, pack);
    return keys.map((key) => readings[key]);
  });
}

function cellsChart(call: Call) {
  const { sn, date, packIndex, voltageIndexes, temperatureIndexes } = call.body;
  const cabinet = watched(call, sn);
  // For voltage and cell 3 the line is PACK_CELL_VOLTAGE with the label "Voltage #03". Cells of
  // one kind share the key, so the label is what tells them apart.
  const asked = (kind: 'voltage' | 'temperature', cells: number[], label: string, unit: string) =>
    cells.map((index) => ({
      kind,
      index,
      line: [`PACK_CELL_${kind.toUpperCase()}`, `${cabinet.word(label)} #${twoDigits(index)}`, unit] as const,
    }));
  // Voltages come first, then temperatures. The reader below walks the same list, so the points
  // fall in the same order.
  const series = [...asked('voltage', voltageIndexes, 'Voltage', 'mV'), ...asked('temperature', temperatureIndexes, 'Temperature', '°C')];
  const lines = series.map(({ line }) => line);
  return chart(cabinet, date, lines, (flow) => {
    const cells = cellsOf(cabinet, packIndex, flow);
    // Cell numbers count from 1 and the array from 0. A number outside the pack's cells finds no
    // entry and the read fails.
    return series.map(({ kind, index }) => ({ value: cells[index - 1][kind], index }));
  });
}

const legends = (call: Call, keys: Measure[]) =>
  keys.map((value) => ({ value, label: wordsOf(call)(MEASURES[value][0]), unit: MEASURES[value][1] }));

/**
 * The upsert assigns onto the object returned here, so a change lasts only as long as correctionOf
 * hands out the kept object and not a copy.
 */
const correction = ({ simulator, body }: Call) => correctionOf(simulator, body.inverterSn, body.batNum);

export default {
  'GET /battery_cabinet/app/:sn/overview': overview,
  'GET /battery_cabinet/app/:sn/pack/overview': packs,
  'GET /battery_cabinet/app/:sn/currentPower': currentPower,
  'GET /battery_cabinet/history/info/legends': (call) => legends(call, ALL),
  'GET /battery_cabinet/history/info/legends/default': (call) => legends(call, ['Battery_P', 'SOC']),
  'POST /battery_cabinet/app/history/info': (call) =>
    measuresChart(
      call,
      call.body.legends.filter((key: Measure) => ALL.includes(key)),
    ),
  'POST /battery_cabinet/app/pack/detail/overview': (call) => measuresChart(call, EXTREMES, call.body.packIndex),
  'POST /battery_cabinet/app/pack/detail/history': cellsChart,
  'POST /battery_cabinet/app/pack/detail/realtime': (call) => {
    const cabinet = present(call, call.body.sn);
    return { items: cellsOf(cabinet, call.body.packIndex, cabinet.flow), lastUpdateTime: cabinet.updated.value };
  },
  'POST /bat_cap_editor/query': (call) => ({ rawValue: rawCapacityOf(watched(call, call.body.inverterSn)), ...correction(call) }),
  'POST /bat_cap_editor/upsert': (call) =>
    Object.assign(correction(call), { correctedValue: call.body.fixedValue, usingCorrectedValue: call.body.usingFixedValue }),
} satisfies Feature;
