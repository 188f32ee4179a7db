import { createDevice } from '../simulator/device/device';
import { firmwareFile } from '../simulator/device/firmware';
import { inMemory } from '../simulator/device/transport';
import type { DeviceFault } from '../simulator/device/types';
import { dataPackage, FORCED_PACKING } from '../src/device/firmware/frames';
import { prepareFileCmds } from '../src/device/link/firmware';
import { requestedRange } from '../src/device/link/frames';
import { Line } from '../src/device/link/line';
import { DeviceLink } from '../src/device/link/link';
import { gridCodeRegisters } from '../src/device/link/registers/gridCode';
import type { Register } from '../src/device/link/registers/row';
import { getRegisterByAddress, parseProtocol } from '../src/device/link/registers/table';
import { decodeValue, fromHex } from '../src/device/link/values';

// The link against a device that is 10 to 60 ms away, misses and refuses requests, and whose answers come late, damaged, in pieces, twice
// or not at all. Two callers and the keep-alive share it. On a clock of its own, 100,000 reads and 10,000 writes take half a minute.

const READS = 100_000;
const WRITES = 10_000;
const COMMANDS = 1000;
const CLEAN = 10_000;
const KEEP_ALIVE = 20_000;

interface Weather {
  name: string;
  /** The share of the requests that each fault meets, in %. */
  shares: Partial<Record<DeviceFault['kind'], number>>;
  /** How late a late answer is at most, ms. */
  latest: number;
  /** How much must get through within the allowed repeats, in %. */
  goal: number;
}

const weathers: Weather[] = [
  { name: 'bad link', shares: { late: 5, lost: 3, unheard: 2, damaged: 2, split: 10, doubled: 2, exception: 1 }, latest: 2900, goal: 99.9 },
  {
    name: 'worst link',
    shares: { late: 5, lost: 5, unheard: 5, damaged: 2, split: 10, doubled: 10, exception: 3 },
    latest: 6000,
    goal: 99,
  },
];

/** Takes the place of the real clock; time passes as soon as nobody has anything to do. */
function simulatedClock() {
  const realNow = performance.now.bind(performance);
  const turn = setImmediate;
  let now = 0;
  let count = 0;
  const timers = new Map<number, { at: number; run(): void }>();
  Object.assign(globalThis, {
    setTimeout: (run: (...args: unknown[]) => void, ms = 0, ...args: unknown[]) => {
      timers.set(++count, { at: now + Math.max(0, ms), run: () => run(...args) });
      return count;
    },
    clearTimeout: (id: number) => timers.delete(id),
  });
  return {
    realNow,
    now: () => now,
    async run<T>(work: Promise<T>): Promise<T> {
      let isDone = false;
      const done = () => {
        isDone = true;
      };
      work.then(done, done);
      while (!isDone) {
        await new Promise((next) => turn(next));
        let first: [number, { at: number; run(): void }] | undefined;
        for (const timer of timers) if (!first || timer[1].at < first[1].at) first = timer;
        if (!first || isDone) continue;
        timers.delete(first[0]);
        now = first[1].at;
        first[1].run();
      }
      return work;
    },
  };
}

/** The same run every time. */
function seededRandom(seed: number) {
  return () => {
    seed = (seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(seed ^ (seed >>> 15), 1 | seed);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

const clock = simulatedClock();
Math.random = seededRandom(7);

const between = (low: number, high: number) => low + Math.random() * (high - low);
const anyOf = <T>(list: T[]) => list[Math.floor(Math.random() * list.length)];

/** One register each, unscaled: every answer would fit every question. */
const singles = gridCodeRegisters.flatMap(({ name, size, type, gain, decimals }) =>
  name && size === 1 && type === 'U' && gain === 1 && !decimals ? [name] : [],
);
/** Of the lengths that the link's own markers have. */
const longer = ['IP', 'checkCode', 'ownerPassword', 'DeviceSN', 'SN'];

const registerOf = (field: string) => getRegisterByAddress(parseProtocol(field) ?? Number.NaN) as Register;
const RESTART = registerOf('restart').address;

/** The command's register holds its number from an earlier time: it proves nothing. */
function newDevice(onWritten?: (register: string) => void) {
  const settings = { ...Object.fromEntries(singles.map((field, i) => [field, 1000 + i])), restart: 1 };
  return createDevice({ sn: 'A112407001230037', settings, onWritten });
}

function drawFault({ shares, latest }: Weather): DeviceFault[] {
  let draw = between(0, 100);
  for (const [kind, share] of Object.entries(shares) as [DeviceFault['kind'], number][]) {
    draw -= share;
    if (draw < 0) return [{ kind, ms: kind === 'late' ? between(1400, latest) : undefined }];
  }
  return [];
}

type Row = [what: string, got: string | number, goal: string | number, isMet: boolean];

const none = (what: string, count: number): Row => [what, count, 0, count === 0];

async function underFaults(weather: Weather): Promise<Row[]> {
  let carriedOut = 0;
  const device = newDevice((register) => {
    if (register === 'restart') carriedOut++;
  });
  /** The addresses that the device has refused during the present job. */
  const refused = new Set<number>();
  let restarts = 0;
  const { connect } = device;
  device.connect = (on) => {
    const line = connect(on);
    return {
      ...line,
      receive(request) {
        const { start, isRead } = requestedRange(request);
        device.faults = drawFault(weather);
        if (device.faults[0]?.kind === 'exception') refused.add(start);
        if (!isRead && start === RESTART) restarts++;
        line.receive(request);
      },
    };
  };
  const link = new DeviceLink(new Line(inMemory(device, () => between(5, 30))));

  // The link does one job at a time and pauses before each frame: when a job ends, the device is as that job left it.
  let image = device.image();
  const held = (field: string) => decodeValue(registerOf(field).type, fromHex(image[registerOf(field).address]));
  const count = { jobs: 0, wrong: 0, falseRefusals: 0, falseDone: 0, falseCommands: 0, repeated: 0, failed: 0 };
  const ended = (field: string, failure?: string) => {
    count.jobs++;
    if (failure === 'refused' && !refused.has(registerOf(field).address)) count.falseRefusals++;
    if (failure && failure !== 'refused') count.failed++;
    refused.clear();
  };

  async function read(field: string) {
    const { values, failure } = await link.read([field]);
    if (!failure && values[field] !== held(field)) count.wrong++;
    ended(field, failure);
  }

  let lastWritten = singles[0];
  async function write() {
    // The same register again has the same confirmation; small values make equal answers.
    const field = Math.random() < 0.3 ? lastWritten : anyOf(singles);
    const value = Math.floor(between(0, Math.random() < 0.3 ? 2 : 65_536));
    lastWritten = field;
    const { results, failure } = await link.write({ [field]: value });
    image = device.image();
    if (results[field] === 1 && held(field) !== value) count.falseDone++;
    ended(field, failure);
  }

  async function command() {
    const { results } = await link.write({ restart: 1 });
    if (results.restart === 1 && carriedOut === 0) count.falseCommands++;
    if (restarts > 1) count.repeated++;
    restarts = 0;
    carriedOut = 0;
    refused.clear();
  }

  async function caller() {
    const all = READS + WRITES + COMMANDS;
    for (let i = 0; i < all / 2; i++) {
      const draw = between(0, all);
      if (draw < READS) await read(anyOf(Math.random() < 0.85 ? singles : longer));
      else await (draw < READS + WRITES ? write() : command());
    }
  }

  let isOver = false;
  const keepAlive = () => {
    if (isOver) return;
    read('SN');
    setTimeout(keepAlive, KEEP_ALIVE);
  };
  keepAlive();
  await clock.run(Promise.all([caller(), caller()]));
  isOver = true;
  await clock.run(link.line.inTurn(async () => {}));

  const done = 100 * (1 - count.failed / count.jobs);
  return [
    none('wrong values delivered', count.wrong),
    none('writes called done that the device does not hold', count.falseDone),
    none('refusals that the device did not give', count.falseRefusals),
    none('commands called done that the device has not carried out', count.falseCommands),
    none('commands sent twice', count.repeated),
    ['done within the allowed repeats', `${done.toFixed(3)} %`, `${weather.goal} %`, done >= weather.goal],
  ];
}

/** Neighbours differ here. An answer that equals the one before costs two more frames. */
async function onCleanLink(): Promise<Row[]> {
  const transport = inMemory(newDevice());
  const { write } = transport;
  let frames = 0;
  transport.write = (frame) => {
    frames++;
    return write(frame);
  };
  const link = new DeviceLink(new Line(transport));
  const start = clock.realNow() + clock.now();
  for (let i = 0; i < CLEAN; i++) await clock.run(link.read([singles[i % singles.length]]));
  const added = (clock.realNow() + clock.now() - start) / CLEAN;
  return [none('frames beyond one for each read', frames - CLEAN), ['time added per read', `${added.toFixed(2)} ms`, '5 ms', added < 5]];
}

/** A megabyte over the link, with the simulated device's own work counted in. */
async function withFirmware(): Promise<Row[]> {
  const device = newDevice();
  const file = firmwareFile('V1-1000-0500', 2 ** 20);
  const transport = inMemory(device);
  const { write } = transport;
  // The radio's time passes on the benchmark's clock, and is not the app's.
  transport.write = (frame) => new Promise<void>((sent) => setTimeout(sent, 10)).then(() => write(frame));
  const reports: number[] = [];
  const start = clock.realNow();
  const frames = dataPackage(file, FORCED_PACKING) ?? [];
  await clock.run(prepareFileCmds(new Line(transport), frames, () => reports.push(clock.now())));
  const perFrame = (clock.realNow() - start) / frames.length;
  const busiest = Math.max(...reports.map((at) => reports.filter((other) => other >= at && other < at + 1000).length));
  return [
    none('bytes that differ', file.filter((byte, at) => byte !== device.firmware.received[at]).length),
    ['time per frame', `${perFrame.toFixed(3)} ms`, '5 ms', perFrame < 5],
    ['progress reports in the busiest second', String(busiest), '10', busiest <= 10],
  ];
}

async function report(name: string, measure: () => Promise<Row[]>) {
  const start = clock.realNow();
  const rows = await measure();
  console.log(`${name} (${((clock.realNow() - start) / 1000).toFixed(1)} s)`);
  for (const [what, got, goal, isMet] of rows) {
    console.log(`${isMet ? 'ok  ' : 'MISS'} ${what}: ${got} (goal ${goal})`);
    if (!isMet) process.exitCode = 1;
  }
}

async function main() {
  await report('clean link', onCleanLink);
  await report('firmware', withFirmware);
  for (const weather of weathers) await report(weather.name, () => underFaults(weather));
}

main();
