import { give } from './commands';
import type { Account } from './seeds/seeds';
import type { Simulator } from './simulator';
import { type Site, type SiteDevice, serial } from './sites';

const HOUR = 3_600_000;
/** How long a site that is seeded as faulty has been so. */
export const FAULT_AGE = 5 * HOUR;

export const alarmCodes: Record<string, { kind: string; name: string; advice: string }> = {
  E030: { kind: 'ERROR', name: 'Arc fault', advice: '1. Switch the DC side off.\n2. Check the plugs of all strings.\n3. Clear the fault.' },
  E011: { kind: 'ERROR', name: 'Insulation resistance too low', advice: 'Check the strings for moisture and damaged cables.' },
  E004: { kind: 'ERROR', name: 'Grid voltage too high', advice: 'If it recurs, ask the grid operator.' },
  W021: { kind: 'WARNING', name: 'Fan runs slowly', advice: 'Clean the air inlet.' },
  I002: { kind: 'INFO', name: 'Power reduced by temperature', advice: 'Nothing to do.' },
};

export type Alarm = { id: string; code: string; site: Site; device: SiteDevice; begin: number; end?: number };
export type Announcement = { id: string; at: number; title: string; html: string };
export type Message = {
  id: string;
  type: number;
  at: number;
  isRead: boolean;
  alarm?: Alarm;
  announcement?: Announcement;
  isReminded?: boolean;
};

/** 24 past alarms of every level and two light ones on the first site's inverter; a fault on every site that is seeded as faulty. */
function seededAlarms(simulator: Simulator): Alarm[] {
  const codes = Object.keys(alarmCodes);
  const now = simulator.now();
  const [site] = simulator.sites;
  const device = site?.devices[0];
  const own = Array.from({ length: device ? 26 : 0 }, (_, index) => {
    const begin = now - (index * 19 + 2) * HOUR;
    return index < 2 ? { code: codes[3 + index], site, device, begin } : { code: codes[index % 5], site, device, begin, end: begin + HOUR };
  });
  const removed: SiteDevice = { ...device, sn: serial('1', '0', '990', '30', '3'), kind: 'STORAGE_INVERTER' };
  const faults = simulator.sites
    .filter(({ trouble }) => trouble === 'FAULT')
    .map((faulty) => ({ code: 'E011', site: faulty, device: faulty.devices[0] ?? removed, begin: now - FAULT_AGE }));
  return [...own, ...faults].map((alarm, index) => ({ ...alarm, id: `alarm-${index + 1}` }));
}

export const alarmsOf = (simulator: Simulator) => simulator.memory('alarms', () => seededAlarms(simulator));

export const mutedCodes = (simulator: Simulator, sn: string) => simulator.memory(`muted on ${sn}`, () => new Set<string>());

export const announcementsOf = (simulator: Simulator) =>
  simulator.memory('announcements', (): Announcement[] => [
    {
      id: 'notice-1',
      at: simulator.now() - 30 * HOUR,
      title: 'Maintenance on Sunday',
      html: '<p>The cloud will be&nbsp;away from 02:00 to 03:00.</p><p>Your system keeps running. <a href="https://example.com/status">Status</a></p>',
    },
  ]);

/** An account's messages, newest first: one for each alarm of its sites and each announcement, and one about an export. */
export function messagesOf(simulator: Simulator, user: Account): Message[] {
  const known = simulator.memory(`messages of ${user.account}`, () => new Map<string, Message | undefined>());
  const all = [
    ...alarmsOf(simulator)
      .filter(({ site }) => user.siteIds.includes(site.id))
      .map((alarm) => ({ id: messageIdOf(alarm), type: 1, at: alarm.begin, isRead: !!alarm.end, alarm })),
    ...announcementsOf(simulator).map((announcement) => ({
      id: `message-${announcement.id}`,
      type: 2,
      at: announcement.at,
      isRead: false,
      announcement,
    })),
    { id: 'message-export', type: 3, at: simulator.now() - HOUR, isRead: true },
  ];
  for (const message of all) if (!known.has(message.id)) known.set(message.id, message);
  return [...known.values()].filter((message) => !!message).sort((one, other) => other.at - one.at);
}

export const messageIdOf = ({ id }: Alarm) => `message-${id}`;

export function deleteMessages(simulator: Simulator, user: Account, ids: string[]) {
  const known = simulator.memory(`messages of ${user.account}`, () => new Map<string, Message | undefined>());
  for (const id of ids) known.set(id, undefined);
}

/** As if the user had said "do not remind me" to the seeded announcement, whose banner would cover the home pages. */
export function dismissSeededAnnouncement(simulator: Simulator, user: Account) {
  const seeded = messagesOf(simulator, user).find(({ announcement }) => announcement?.id === 'notice-1');
  if (seeded) seeded.isReminded = true;
}

/** A device reports an alarm. Gives the payload of the push notice about it. */
export function raiseAlarm(simulator: Simulator, sn: string, code = 'E030') {
  const site = simulator.sites.find(({ devices }) => devices.some((device) => device.sn === sn));
  const device = site?.devices.find((one) => one.sn === sn);
  if (!site || !device || !alarmCodes[code]) throw new Error(`There is no device ${sn}, or no alarm ${code}.`);
  const alarms = alarmsOf(simulator);
  const id = `alarm-${alarms.length + 1}`;
  alarms.unshift({ id, code, site, device, begin: simulator.now() });
  if (alarmCodes[code].kind === 'ERROR') {
    device.status = 'FAULT';
    site.trouble = 'FAULT';
    give(site, { kind: 'fault', isOn: true, sn, at: simulator.now() });
  }
  return { type: 'warn', warnId: id };
}

/** Ends the arc faults of a device. It runs again unless another fault is open. */
export function clearArcFault(simulator: Simulator, site: Site, device: SiteDevice) {
  const open = () => alarmsOf(simulator).filter((alarm) => alarm.site === site && !alarm.end && alarmCodes[alarm.code].kind === 'ERROR');
  const arcs = open().filter((alarm) => alarm.device === device && alarm.code === 'E030');
  for (const alarm of arcs) alarm.end = simulator.now();
  if (!arcs.length || open().some((alarm) => alarm.device === device)) return;
  device.status = undefined;
  if (!open().length) site.trouble = undefined;
  give(site, { kind: 'fault', isOn: false, sn: device.sn, at: simulator.now() });
}

/** A moment as a site's clock shows it, and that clock's distance from UTC. */
export function siteTime(timeZone: string, at: number) {
  const offset = new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' }).format(at).split('GMT')[1] || '+00:00';
  return { text: new Date(at).toLocaleString('sv', { timeZone }), utc: `UTC${offset}` };
}
