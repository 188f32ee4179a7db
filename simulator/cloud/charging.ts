/*
 * Plays the cloud's side of a car charger: its state, its commands, its time groups and its
 * charging history. A request first finds the charger among the user's stations, together with the
 * inverter that is its master. A command is written to the master's register and also given to the
 * world, and the state is later worked out from the last command and from the sessions. The
 * history is drawn from the finished sessions alone. Staged test values live in the simulator's
 * memory and lie over the computed reply.
 */
import { twoDigits } from '../../src/base/numbers';
import type { ChargeOverview, ChargeRecord, ChargeRecordQuery, ChargerState, ChargingTimeGroup } from '../../src/core/cloud/deviceRecords';
import { parseProtocol } from '../../src/device/link/registers/table';
import { carSettingsOrder, LEAST_WATTS, masterOf } from '../charger';
import { sessionsOf } from '../chargeSessions';
import { type Call, type Feature, open, refuse } from '../cloud';
import { type CarMode, give, lastCommand } from '../commands';
import { timeText } from '../monitor/device';
import { wordsOf } from '../monitor/words';
import type { Simulator } from '../simulator';
import { flowAt } from '../world';

/**
 * Milliseconds until a command from the app takes effect.
 */
const TAKES = 2000;
/**
 * Keyed by the text in the master's work mode register. A value outside this table, or a missing
 * master, is told as ECONOMIC_MODE.
 */
const WORK_MODES: Record<string, string> = { '0101': 'GENERAL_MODE', '0102': 'ECONOMIC_MODE', '0103': 'UPS_MODE', '0104': 'OFF_GRID_MODE' };
/** As the register `cprunmodecontrol` tells it. */
const RUN_MODES: Record<CarMode, string> = { STOP_CHARGE: '0001', FAST_CHARGE: '0002', GREEN_CHARGE: '0003', SCHEDULE_CHARGE: '0004' };
/**
 * STOP_CHARGE has no entry because it is no way to charge; the history falls back to an empty
 * label.
 */
const TYPES: Partial<Record<CarMode, string>> = { FAST_CHARGE: 'Fast and eco', GREEN_CHARGE: 'Green', SCHEDULE_CHARGE: 'Scheduled' };

/** What a test may stage: fields that lie over the charger's reply, the owner's reminder, and for how many days there are records. */
export const chargerStaging = (simulator: Simulator, sn: string) =>
  simulator.memory(`charger ${sn}`, () => ({ reply: {} as ChargerState, reminds: false, days: 45 }));

/**
 * Looks only through the stations of the signed-in user, and refuses a serial number that belongs
 * to another kind of device. The master may be undefined, so callers must allow for that. Requests
 * that carry the serial number in their body pass it in, the others take it from the path.
 */
function charger({ simulator, user, params }: Call, sn = params.sn) {
  const site = simulator.sitesOf(user).find(({ devices }) => devices.some((one) => one.sn === sn));
  const device = site?.devices.find((one) => one.sn === sn && one.kind === 'CHARGING_STATION');
  if (!site || !device) return refuse('There is no such charger.');
  const master = simulator.devices.get(masterOf(site, device)?.sn ?? '');
  const isOffline = !!site.offlineSince || device.status === 'OFFLINE';
  return { site, device, master, isOffline, now: simulator.now(), staging: chargerStaging(simulator, sn) };
}

function command(call: Call, sn: string, mode: CarMode) {
  const { site, master, now, isOffline } = charger(call, sn);
  // Checked before anything is written, so a refused command changes neither the register nor the
  // world.
  if (isOffline || !master) return refuse('The device is not online.');
  // The write also tells the world the master's time groups and power limit.
  master.write({ 63200: RUN_MODES[mode] });
  // On a running clock the command starts later: given at 10,000 it counts from 12,000. A stopped
  // clock would not reach that moment by itself, so there the command counts at once.
  give(site, { kind: 'car', mode, sn, at: now + (call.simulator.isClockStopped() ? 0 : TAKES) });
  return null;
}

const rounded = (value: number) => Math.round(value * 100) / 100;
/**
 * Minutes since midnight as text: 450 gives 07:30. The end of the day, 1440, gives 24:00.
 */
const clock = (minutes: number) => [Math.floor(minutes / 60), minutes % 60].map(twoDigits).join(':');

/**
 * Leaves out a session that still runs, as it has no end. Each record keeps its start in
 * milliseconds for reckoning and gains both times as text, which the history compares and cuts
 * into dates.
 */
function ended({ site, now, staging }: ReturnType<typeof charger>) {
  return sessionsOf(site, now, staging.days).flatMap(({ end, ...session }) =>
    end ? [{ ...session, from: timeText(site, session.start), to: timeText(site, end) }] : [],
  );
}

/** A day of sun and what the car takes of it. */
function modePicture(isGreen: boolean, isDark: boolean) {
  const ink = isDark ? '#AFB5BA' : '#646464';
  const sun = 'M110 220 C230 220 250 60 348 60 C446 60 466 220 586 220 Z';
  // Green charging follows the curve of the sun, the other picture shows a block of constant
  // power.
  const car = isGreen
    ? '<path d="M218 220 V184 C262 150 290 96 348 96 C406 96 434 150 478 184 V220 Z" fill="#98DA85"/>'
    : '<rect x="218" y="84" width="260" height="136" rx="6" fill="#7A9FFF" opacity="0.8"/>';
  // An hour is 25 units wide and midnight lies at 48, so noon falls on 348, right below the top of
  // the sun's curve, and 24:00 on 648.
  const hours = [0, 6, 12, 18, 24].map(
    (hour) =>
      `<text x="${48 + hour * 25}" y="250" text-anchor="middle" font-size="20" font-family="sans-serif" fill="${ink}">${clock(hour * 60)}</text>`,
  );
  const body = `<circle cx="348" cy="28" r="18" fill="#FFC53D"/><path d="${sun}" fill="#FFC53D" opacity="0.45"/>${car}<path d="M48 20 V220 H660" fill="none" stroke="${ink}" stroke-width="2"/><text x="58" y="36" font-size="20" font-family="sans-serif" fill="${ink}">kW</text>${hours.join('')}`;
  return new Response(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 696 262">${body}</svg>`, {
    headers: { 'content-type': 'image/svg+xml' },
  });
}

export default {
  'GET /station/device/charge/:sn/basic_info': (call): ChargerState => {
    const { site, device, master, isOffline, now, staging } = charger(call);
    // Zero days of records are enough here, since only the session without an end is wanted.
    const running = sessionsOf(site, now, 0).find(({ end }) => !end);
    // The last command decides. Without one, a running session counts as fast charging, since the
    // car then charges without an order from the app.
    const mode = lastCommand(site, device, now, 'car')?.mode ?? (running ? 'FAST_CHARGE' : 'STOP_CHARGE');
    // A running session outranks the mode, so a scheduled charger shows CHARGING during its period
    // and SCHEDULE outside it. The reply puts an offline charger first, then a fault, and only
    // then this state.
    const state = running ? 'CHARGING' : mode === 'SCHEDULE_CHARGE' ? 'SCHEDULE' : 'READY_TO_CHARGE';
    // The staged fields are spread last, so a test can override whatever was computed.
    return {
      chargerName: device.name,
      chargerSN: device.sn,
      chargerType: device.model,
      manuFacture: 'Sunward',
      firmwareVersion: '1.02',
      chargingGunType: 'Type 2',
      minimumChargingPower: LEAST_WATTS / 1000,
      ratedChargingPower: device.watts / 1000,
      masterDeviceSN: master?.sn ?? '',
      chargerStatus: isOffline ? 'OFFLINE' : device.status === 'FAULT' ? 'FAULT' : state,
      csRunControlModelEnum: mode,
      operationMode: '',
      inverterWorkMode: WORK_MODES[master?.image()[parseProtocol('workMode') ?? 0] ?? ''] ?? 'ECONOMIC_MODE',
      warnType: device.status === 'FAULT' ? 'ERROR' : '',
      cpCurrentCharge: rounded(running?.kWh ?? 0),
      cpCurrentChargeTime: running ? Math.floor((now - running.start) / 60_000) : 0,
      cpChargerOutputPTotal: flowAt(site, now).chargerWatts / 1000,
      ...staging.reply,
    };
  },
  'GET /station/device/charge/:sn/timeArray': (call): ChargingTimeGroup[] =>
    carSettingsOrder(charger(call).master?.image() ?? {}).periods.map(({ isOn, start, end, code }, index) => ({
      timeArrayId: index + 1,
      timeEnable: isOn,
      startTime: clock(start),
      endTime: clock(end),
      chargingModeSelection: code,
    })),
  'POST /station/device/charge/start/charging': (call) => command(call, call.body.chargerSN, call.body.runControlModelEnum),
  'GET /station/device/charge/stop/charging/:sn': (call) => command(call, call.params.sn, 'STOP_CHARGE'),
  'POST /station/device/charge/reservation/charging/:sn': (call) => command(call, call.params.sn, 'SCHEDULE_CHARGE'),
  'GET /station/reminder/charging_strategy': ({ simulator, query }) => chargerStaging(simulator, query.sn).reminds,
  'GET /station/reminder/charging_strategy/acknowledge': ({ simulator, query }) => {
    // Changes the staged object in place, so the next question for the reminder is answered with
    // false.
    chargerStaging(simulator, query.sn).reminds = false;
    return null;
  },
  'GET /charge/history/charts/:sn': (call): ChargeOverview => {
    const found = charger(call);
    const sessions = ended(found);
    // The first seven characters are year and month. A session belongs to the month in which it
    // began, even if it ended in the next.
    const month = sessions.filter(({ from }) => from.startsWith(timeText(found.site, found.now).slice(0, 7)));
    const weekChargeData: Record<string, number> = {};
    // The window is eight times 24 hours back from now, not whole calendar days, so its earliest
    // date may be counted in part. Sessions of one day are added up: 3.5 and 2.25 kWh give 5.75. A
    // day without a session gets no entry.
    for (const { from, kWh } of sessions.filter(({ start }) => start > found.now - 8 * 86_400_000))
      weekChargeData[from.slice(0, 10)] = rounded((weekChargeData[from.slice(0, 10)] ?? 0) + kWh);
    return {
      chargeCount: month.length,
      chargeCap: rounded(month.reduce((sum, { kWh }) => sum + kWh, 0)),
      chargeCapUnit: 'kWh',
      weekChargeData,
    };
  },
  'POST /charge/history/page': (call): { content: ChargeRecord[] } => {
    // Dates are compared as text, and '9' sorts behind any date whose year begins with 2, so a
    // missing end sets no limit.
    const { chargerSn, pageSize, startDate = '', endDate = '9', chargeType } = call.body as ChargeRecordQuery;
    const word = wordsOf(call);
    // The end is compared with the date part alone, otherwise the time behind it would make a
    // session of the last day sort after that day and drop out.
    const chosen = ended(charger(call, chargerSn)).filter(
      ({ from, mode }) => from >= startDate && from.slice(0, 10) <= endDate && (!chargeType || mode === chargeType),
    );
    // The filter has made a new array, so reversing it in place disturbs nothing else. The page
    // size cuts after the reversal, so it keeps the sessions from the end of the list. For the
    // reason of the end, a stop in the app goes before the end of a period, and a full car is what
    // remains.
    return {
      content: chosen
        .reverse()
        .slice(0, pageSize)
        .map(({ mode, from, to, kWh, isByApp, wasStopped }) => ({
          chargerSn,
          chargeType: word(TYPES[mode] ?? ''),
          chargeTypeCode: mode,
          startType: word(isByApp ? 'App' : 'Plug and charge'),
          charingCap: `${kWh.toFixed(2)} kWh`,
          endResaon: word(wasStopped ? 'Stopped in the app' : isByApp ? 'End of the period' : 'Car is full'),
          startChargeTime: from,
          endChargeTime: to,
        })),
    };
  },
  'GET /charging/:locale/:file': open(({ params }) => modePicture(params.file.includes('green'), false)),
  'GET /charging/:locale/newUI/:file': open(({ params }) => modePicture(params.file.includes('green'), true)),
} satisfies Feature;
