import type { DeviceFault } from '../simulator/device/types';

// The link against a device whose answers come late, damaged, in pieces, twice or not at all, on a clock of its own:
// 100,000 reads and 10,000 writes take seconds.

const READS = 100_000;
const WRITES = 10_000;
const CLEAN = 10_000;

/** Each kind with the share of the answers that it and the ones before it meet: 5, 5, 2, 10 and 2 %. */
const shares: [DeviceFault['kind'], number][] = [
  ['late', 0.05],
  ['lost', 0.1],
  ['damaged', 0.12],
  ['split', 0.22],
  ['doubled', 0.24],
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
  performance.now = () => now;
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

async function main() {
  const clock = simulatedClock();
  Math.random = seededRandom(7);
  const { createDevice } = await import('../simulator/device/device');
  const { inMemory } = await import('../simulator/device/transport');
  const { Line } = await import('../src/device/link/line');
  const { DeviceLink } = await import('../src/device/link/link');
  const { gridCodeRegisters } = await import('../src/device/link/registers/gridCode');

  const device = createDevice({ sn: 'A112407001230037' });
  // One register each, unscaled: every answer would fit every question.
  const addresses = new Map<string, number>();
  for (const { name, address, size, type, gain } of gridCodeRegisters) {
    if (name && size === 1 && type === 'U' && gain === 1) addresses.set(name, address);
  }
  const fields = [...addresses.keys()];
  const lookUp = (field: string) => Number.parseInt(device.image()[String(addresses.get(field))], 16);
  /** What the device holds. */
  const held = new Map<string, number>();
  const newValue = () => Math.floor(Math.random() * 65_536);
  const anyField = () => fields[Math.floor(Math.random() * fields.length)];

  const transport = inMemory(device);
  const { write } = transport;
  let isClean = true;
  transport.write = (frame) => {
    const draw = Math.random();
    const fault = isClean ? undefined : shares.find(([, upTo]) => draw < upTo);
    device.faults = fault ? [{ kind: fault[0] }] : [];
    return write(frame);
  };
  const link = new DeviceLink(new Line(transport));

  for (const field of fields) {
    await clock.run(link.write({ [field]: newValue() }));
    held.set(field, lookUp(field));
  }

  let start = { real: clock.realNow(), simulated: clock.now() };
  for (let i = 0; i < CLEAN; i++) await clock.run(link.read([anyField()]));
  const added = (clock.realNow() - start.real + clock.now() - start.simulated) / CLEAN;

  isClean = false;
  start = { real: clock.realNow(), simulated: clock.now() };
  const count = { wrong: 0, unanswered: 0, falseDone: 0, undone: 0 };
  const writeEvery = Math.round((READS + WRITES) / WRITES);
  for (let i = 0; i < READS + WRITES; i++) {
    const field = anyField();
    if (i % writeEvery === 0) {
      const value = newValue();
      const { results } = await clock.run(link.write({ [field]: value }));
      held.set(field, lookUp(field));
      if (results[field] !== 1) count.undone++;
      else if (held.get(field) !== value) count.falseDone++;
    } else {
      const { values } = await clock.run(link.read([field]));
      if (values[field] === undefined) count.unanswered++;
      else if (values[field] !== held.get(field)) count.wrong++;
    }
  }
  const done = 100 * (1 - (count.unanswered + count.undone) / (READS + WRITES));
  const rows: [string, string, string, boolean][] = [
    ['wrong values delivered', String(count.wrong), '0', count.wrong === 0],
    ['writes called done that the device does not hold', String(count.falseDone), '0', count.falseDone === 0],
    ['done within the allowed repeats', `${done.toFixed(3)} %`, '99.9 %', done >= 99.9],
    ['time added per frame on a clean link', `${added.toFixed(2)} ms`, '5 ms', added < 5],
  ];
  console.log(`${READS} reads and ${WRITES} writes in ${((clock.realNow() - start.real) / 1000).toFixed(1)} s`);
  for (const [what, got, goal, isMet] of rows) console.log(`${isMet ? 'ok  ' : 'MISS'} ${what}: ${got} (goal ${goal})`);
  process.exitCode = rows.every(([, , , isMet]) => isMet) ? 0 : 1;
}

main();
