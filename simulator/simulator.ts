import { clearArcFault, FAULT_AGE } from './alarms';
import { carSettingsOrder, chargerSettings } from './charger';
import { give, type Order, orderOf } from './commands';
import { createDevice } from './device/device';
import type { SimulatedDevice } from './device/types';
import { generatorSettings } from './generator';
import { EXPORT_REGISTERS, exportLimitOrder } from './limits';
import { cellar } from './seeds/cellar';
import type { Label } from './seeds/labels';
import { type Organisation, organisations as usualOrganisations } from './seeds/organisations';
import { type Account, type Seed, seeds } from './seeds/seeds';
import type { Site, SiteDevice } from './sites';
import { chargeGroupsOrder } from './strategy';
import { measured } from './world';

/** What only the AI service does; docs/simulator.md describes them. */
type AssistantFault = 'cut' | 'stall' | 'abort' | 'limit' | 'expired';

export type CloudFault = {
  /** Method and path, such as "GET /app/user/userdetail"; "*" stands for any text. */
  match: string;
  /** "nulls" keeps the reply's records and lists and makes every value in them null; "hollow" makes the lists and inner records null too. */
  kind: 'delay' | 'status' | 'refuse' | 'empty' | 'nulls' | 'hollow' | 'half' | 'drop' | AssistantFault;
  ms?: number;
  status?: number;
  /** How many requests it meets; absent: all. */
  times?: number;
};

export type AskedRequest = { method: string; path: string; query: Record<string, string>; headers: Record<string, string>; body: unknown };
export type Mail = { to: string; type: string; code: string };

const ordinaryPhone = () => ({
  ip: '192.168.1.23',
  bluetooth: 'on',
  location: 'on',
  apiLevel: 34,
  permissions: {} as Record<string, string>,
});

/** An inverter also tells the serial number and the check code of the logger that is plugged into it. */
function moduleOf({ devices }: Site, { sn }: SiteDevice) {
  const logger: Label | undefined = devices.find(({ kind, parent }) => kind === 'CAPTURE_RODS' && parent === sn);
  return logger && { DeviceSN: logger.sn, ...(logger.code && { DeviceCheckCode: logger.code }) };
}

/** A device that was deleted from its station runs on. */
const withDevice = (site: Site, device: SiteDevice): Site =>
  site.devices.some(({ sn }) => sn === device.sn) ? site : { ...site, devices: [...site.devices, device] };

/** All that one running simulator knows. A reset brings back the seed. */
export class Simulator {
  accounts: Account[] = [];
  sites: Site[] = [];
  organisations: Organisation[] = [];
  devices = new Map<string, SimulatedDevice>();
  /** Session token to account name. */
  sessions = new Map<string, string>();
  requests: AskedRequest[] = [];
  /** Paths that nobody answers: an end-to-end test fails on them. */
  unknown: string[] = [];
  /** Calls that the caller had no right to: the app should not have offered them. */
  refused: string[] = [];
  mails: Mail[] = [];
  faults: CloudFault[] = [];
  /** What a browser cannot know about the phone that it stands for. */
  phone = ordinaryPhone();
  private fixed?: number;
  private memories = new Map<string, unknown>();

  constructor() {
    this.reset();
  }

  reset({ seed = 'standard', time }: { seed?: string; time?: string | number } = {}) {
    if (!Object.hasOwn(seeds, seed)) throw new Error(`There is no seed "${seed}". There are: ${Object.keys(seeds).join(', ')}.`);
    const start = time === undefined ? undefined : new Date(time).getTime();
    if (Number.isNaN(start)) throw new Error(`"${time}" is no time.`);
    this.fixed = start;
    const { accounts, sites, organisations }: Seed = structuredClone({
      organisations: usualOrganisations,
      ...seeds[seed as keyof typeof seeds],
    });
    Object.assign(this, {
      accounts,
      sites,
      organisations,
      requests: [],
      unknown: [],
      refused: [],
      mails: [],
      faults: [],
      phone: ordinaryPhone(),
    });
    this.sessions.clear();
    this.memories.clear();
    this.devices = new Map();
    for (const site of sites) {
      for (const device of site.devices) {
        if (device.status === 'FAULT') give(site, { kind: 'fault', isOn: true, sn: device.sn, at: this.now() - FAULT_AGE });
        this.switchOn(site, device);
      }
    }
    const unlisted = structuredClone(cellar);
    if (seed === 'standard') for (const device of unlisted.devices) this.switchOn(unlisted, device);
  }

  /** The devices that have joined a network, or need none. */
  private online() {
    const hasSim = ({ settings }: SiteDevice) => settings?.CommunicationModule === 5;
    return this.memory('online', () => new Set(cellar.devices.filter(hasSim).map(({ sn }) => sn)));
  }

  /** The cloud hears of a device that is online. A station that was just created gets a roof and a house with its first one. */
  report(site: Site, device: SiteDevice) {
    if (site.id === cellar.id || !this.online().has(device.sn)) return;
    const { panelWatts, batteryWattHours, batteryWatts, loadWatts } = cellar;
    if (!site.panelWatts) Object.assign(site, { panelWatts, batteryWattHours, batteryWatts, loadWatts });
    site.offlineSince = undefined;
    for (const one of site.devices) if (one.status === 'OFFLINE' && [one.sn, one.parent].includes(device.sn)) one.status = undefined;
  }

  /** The devices that a phone can find by itself. What hangs on a port has no radio. */
  nearby() {
    const unheard = this.sites.flatMap(({ isFar, devices }) => devices.filter((device) => isFar || device.port).map(({ sn }) => sn));
    return [...this.devices.values()].filter(({ sn }) => !unheard.includes(sn));
  }

  /** Gives a device of a site its registers. One that is on already joins the site with all that it holds and was told. */
  switchOn(site: Site, device: SiteDevice) {
    const { sn, settings } = device;
    const place = this.memory(`place of ${sn}`, () => ({ site, device }));
    if (place.site !== site) for (const command of place.site.commands ?? []) if (command.sn === sn) give(site, command);
    Object.assign(place, { site, device });
    if (this.devices.has(sn)) return;

    const onWritten = (register: string, word: number) => {
      const image = () => this.devices.get(sn)?.image() ?? {};
      const tell = (order?: Order) => order && give(place.site, { ...order, sn, at: this.now() });
      tell(orderOf(register, word));
      // The charge groups count from the write that switches their function on.
      if (register === 'economicTimeGroupEnable') tell(chargeGroupsOrder(image(), place.device));
      if (EXPORT_REGISTERS.includes(register)) tell(exportLimitOrder(image(), place.device));
      if (register.startsWith('cp')) tell(carSettingsOrder(image()));
      if (register === 'AFCIClear' && word === 1) clearArcFault(this, place.site, place.device);
    };
    this.devices.set(
      sn,
      createDevice({
        onWritten,
        onOnline: () => {
          this.online().add(sn);
          this.report(place.site, place.device);
        },
        sn,
        settings: { ...moduleOf(site, device), ...generatorSettings(site, device), ...chargerSettings(site, device), ...settings },
        live: () => measured(withDevice(place.site, place.device), place.device, this.now()),
        now: () => new Date(this.now()),
      }),
    );
  }

  now() {
    return this.fixed ?? Date.now();
  }

  isClockStopped() {
    return this.fixed !== undefined;
  }

  /** Stops the clock at this moment; everything else goes on. */
  setTime(time: string | number) {
    this.fixed = new Date(time).getTime();
  }

  /** A feature's own state: made at first use, forgotten at a reset. */
  memory<T>(name: string, make: () => T): T {
    if (!this.memories.has(name)) this.memories.set(name, make());
    return this.memories.get(name) as T;
  }

  /** Who answers a connection: a logger that is plugged into an inverter speaks for it. */
  answering(sn: string) {
    const device = [...this.sites, cellar].flatMap(({ devices }) => devices).find((one) => one.sn === sn);
    return this.devices.get((device?.kind === 'CAPTURE_RODS' && device.parent) || sn);
  }

  signIn(account: Account) {
    const token = `session-${account.account}-${this.sessions.size + 1}`;
    this.sessions.set(token, account.account);
    return token;
  }

  userOf(token: string | undefined) {
    const name = this.sessions.get(token ?? '');
    return this.accounts.find(({ account }) => account === name);
  }

  sitesOf({ siteIds }: Account) {
    return this.sites.filter(({ id }) => siteIds.includes(id));
  }
}
