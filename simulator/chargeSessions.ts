/*
 * Rebuilds a site's car charges from its simulated power instead of storing them. Time is cut into
 * five-minute stretches, whose watts come from the daily curve before the first car command and
 * from the commanded duty after it. Adjoining stretches are then joined into sessions, and each
 * command ends the session still running before it.
 */
import { carDuty } from './charger';
import type { CarMode } from './commands';
import type { Site } from './sites';
import { day, dayStart, flowAt, wallClock } from './world';

/** A charge from its start to its end; the running one has none. */
export type Session = { mode: CarMode; start: number; end?: number; kWh: number; isByApp: boolean; wasStopped?: boolean };

const STEP = 300_000;
const DAY = 86_400_000;
/**
 * 3.6e9 is the number of watt-milliseconds in a kWh: 12,000 W over one step of 300,000 ms gives 1
 * kWh.
 */
const kWhOf = (watts: number, ms: number) => (watts * ms) / 3.6e9;

type Stretch = { from: number; to: number; watts: number | null };

/** Joins stretches that follow each other; null is a pause between two charges. */
function joined(stretches: Stretch[], kind: Pick<Session, 'mode' | 'isByApp'>): Session[] {
  const sessions: Session[] = [];
  let open: Session | undefined;
  for (const { from, to, watts } of stretches) {
    if (watts === null) {
      // A session ends where the pause begins. One still open after the last stretch keeps no end,
      // which endedAt relies on.
      if (open) open.end = from;
      open = undefined;
      continue;
    }
    if (!open) {
      open = { ...kind, start: from, kWh: 0 };
      sessions.push(open);
    }
    open.kWh += kWhOf(watts, to - from);
  }
  return sessions;
}

/** The cars that came by themselves. */
function habitual(site: Site, until: number, days: number): Session[] {
  const stretches: Stretch[] = [];
  const first = Math.max(until - days * DAY, Date.parse(site.createdAt));
  // A day and a half ahead lies well inside the next day, so days of 23 or 25 hours neither repeat
  // nor skip a date.
  for (let start = dayStart(site, first); start <= until; start = dayStart(site, start + 1.5 * DAY)) {
    for (const [index, { chargerWatts }] of day(site, wallClock(site, start).date).entries()) {
      const from = start + index * STEP;
      if (from <= until) stretches.push({ from, to: Math.min(from + STEP, until), watts: chargerWatts || null });
    }
  }
  return joined(stretches, { mode: 'FAST_CHARGE', isByApp: false });
}

function commanded(site: Site, mode: CarMode, start: number, until: number): Session[] {
  const stretches: Stretch[] = [];
  // The first stretch runs from the command to the next five-minute mark, so a command at 10:02
  // gives three minutes and then full steps.
  for (let from = start; from <= until; from = (Math.floor(from / STEP) + 1) * STEP) {
    const duty = carDuty(site, from, Math.floor(wallClock(site, from).hour * 12) * 5);
    const watts = duty && (duty.isGreen ? flowAt(site, from).chargerWatts : duty.watts);
    // Unlike in habitual, 0 W is no pause here: a green charge waiting for sun stays one session.
    stretches.push({ from, to: Math.min((Math.floor(from / STEP) + 1) * STEP, until), watts: watts ?? null });
  }
  return joined(stretches, { mode, isByApp: true });
}

/** The charges of a site, oldest first: those of some days before its first command, and all since. */
export function sessionsOf(site: Site, now: number, days: number): Session[] {
  const commands = (site.commands ?? []).flatMap((command) => (command.kind === 'car' && command.at <= now ? [command] : []));
  const endedAt = (sessions: Session[], end: number | undefined) =>
    sessions.map((session) => (session.end || end === undefined ? session : { ...session, end, wasStopped: true }));
  // The loops include their last moment, so it must lie 1 ms before the next command.
  const before = (next: number | undefined) => (next === undefined ? now : next - 1);
  return [
    ...endedAt(habitual(site, before(commands[0]?.at), days), commands[0]?.at),
    ...commands.flatMap(({ mode, at }, index) =>
      endedAt(commanded(site, mode, at, before(commands[index + 1]?.at)), commands[index + 1]?.at),
    ),
  ];
}
