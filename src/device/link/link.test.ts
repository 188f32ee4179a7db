import { createDevice } from '../../../simulator/device/device';
import { inMemory } from '../../../simulator/device/transport';
import type { DeviceFault } from '../../../simulator/device/types';
import { noteFront } from '../../base/away';
import { findReply, readRequest, sealed } from './frames';
import { Line } from './line';
import { DeviceLink } from './link';
import { linkLog } from './log';
import { parseProtocol } from './registers/table';
import { toHex } from './values';

jest.useFakeTimers();

function connected(faults: DeviceFault[] = [], travel = 0) {
  const done: string[] = [];
  const device = createDevice({ sn: 'A112407001230037', onWritten: (register) => done.push(register) });
  device.faults = faults;
  const transport = inMemory(device, () => travel);
  const sent: string[] = [];
  const { write } = transport;
  transport.write = (frame) => {
    sent.push(toHex(frame));
    return write(frame);
  };
  const log: string[] = [];
  return {
    device,
    transport,
    sent,
    done,
    log,
    link: new DeviceLink(
      new Line(
        transport,
        linkLog((line) => log.push(line)),
      ),
    ),
  };
}

/** Lets the clock run until the answer is there. */
async function soon<T>(answer: Promise<T>): Promise<T> {
  let done = false;
  answer.finally(() => {
    done = true;
  });
  while (!done) await jest.advanceTimersByTimeAsync(10);
  return answer;
}

const text = (value: unknown) => String(value).replace(/\0/g, '');

test('reads touching registers with one frame each and tells every name', async () => {
  const { link, sent } = connected();
  const progress = jest.fn();
  const { values, failure } = await soon(link.read(['firmwareVersion', 'internalFirmwareVersion', 'SN', 'nonsense', 'SN'], progress));
  expect(sent).toEqual(['0103271000084F7D', '0103271B00043EBA']);
  expect(values).toEqual({ SN: 'A112407001230037', firmwareVersion: 0x09040006, internalFirmwareVersion: 0x0f050000 });
  expect(failure).toBeUndefined();
  expect(progress).toHaveBeenCalledTimes(1);
  expect((await soon(link.read(['deviceRTCmmss']))).values).toHaveProperty(['deviceRTCmmss']);
});

test('writes touching registers with one frame; what does not fit is not sent', async () => {
  const { link, sent, device } = connected();
  expect(await soon(link.write({ upPowerPct: 1000, upPowerPct2: -500, ownerPassword: 'much too long' }))).toEqual({
    results: { ownerPassword: 0, upPowerPct2: 1, upPowerPct: 1 },
  });
  expect(sent).toEqual(['0110620D000306FFFFFE0C03E8738D']);
  expect(device.image()['25101']).toBe('FFFFFE0C');
});

test.each<[string, DeviceFault[]]>([
  ['late', [{ kind: 'late', ms: 2500, times: 1 }]],
  ['just in time at the device', [{ kind: 'late', ms: 2995, times: 1 }]],
  ['later than two waits', [{ kind: 'late', ms: 6500, times: 1 }]],
  ['lost twice', [{ kind: 'lost', times: 2 }]],
  ['damaged', [{ kind: 'damaged', times: 1 }]],
  ['in pieces', [{ kind: 'split', times: 1 }]],
  ['doubled', [{ kind: 'doubled', ms: 100 }]],
  [
    'late, with the marker refused,',
    [
      { kind: 'late', ms: 4000, times: 1 },
      { kind: 'exception', address: 10000, times: 1 },
    ],
  ],
])('an answer that is %s leaves the next ones right', async (_, faults) => {
  const { link } = connected(faults, 10);
  // Eight registers each: one answer would fit the other question.
  const answers = await soon(Promise.all([link.read(['SN']), link.read(['DeviceSN']), link.read(['SN'])]));
  expect(answers.map(({ values }) => text(values.SN ?? values.DeviceSN))).toEqual([
    'A112407001230037',
    'A1L24071012000A7',
    'A112407001230037',
  ]);
});

test('refusal, foreign answers, silence and a closed link are told apart, once each', async () => {
  const { link, transport } = connected([
    { kind: 'exception', address: 10011 },
    { kind: 'lost', address: 25000 },
    { kind: 'damaged', address: 25010 },
  ]);
  expect(await soon(link.read(['SN', 'firmwareVersion']))).toEqual({
    values: { SN: 'A112407001230037', firmwareVersion: null },
    failure: 'refused',
  });
  expect(await soon(link.read(['safetySetting', 'workMode']))).toEqual({ values: {}, failure: 'silent' });
  expect(await soon(link.read(['ctRate']))).toEqual({ values: {}, failure: 'foreign' });
  expect(await soon(link.write({ safetySetting: 2, workMode: 257 }))).toMatchObject({
    results: { safetySetting: 0, workMode: 0 },
    failure: 'silent',
  });
  const cut = link.read(['safetySetting']);
  await jest.advanceTimersByTimeAsync(100);
  transport.onClose?.();
  expect(await soon(cut)).toEqual({ values: {}, failure: 'closed' });
  expect(text((await soon(link.read(['SN']))).values.SN)).toBe('A112407001230037');
});

test('a write without confirmation is read back', async () => {
  const { link, sent, device } = connected([{ kind: 'lost', times: 1 }]);
  expect((await soon(link.write({ workMode: 1024 }))).results.workMode).toBe(1);
  // The write, a marker, the read.
  expect(sent).toHaveLength(3);

  device.faults = [{ kind: 'refuseWrite' }];
  expect(await soon(link.write({ workMode: 257 }))).toMatchObject({ results: { workMode: 0, emsDispatchMode: 0 }, failure: 'refused' });
});

const LOST: DeviceFault = { kind: 'lost', onWrite: true, times: 1 };
const LATE: DeviceFault = { kind: 'late', onWrite: true, ms: 4000, times: 1 };
const UNHEARD: DeviceFault = { kind: 'unheard', onWrite: true, times: 1 };
const GONE: DeviceFault = { kind: 'gone', onWrite: true };
const DEAF: DeviceFault = { kind: 'unheard' };

type Accident = [what: string, faults: DeviceFault[], failure: string | undefined, done: number];

/** Every register holds the number already that is written. */
async function again(
  field:
    | 'restart'
    | 'AFCIClear'
    | 'startNetwork'
    | 'safeParamsEnable'
    | 'economicTimeGroupEnable'
    | 'U7PKCaptureRodsStartScan'
    | 'CaptureRodsStartScan',
  faults: DeviceFault[],
) {
  const { link, device, done } = connected();
  device.write({ [Number(parseProtocol(field))]: '0001' });
  done.length = 0;
  device.faults = faults.map((fault) => ({ ...fault }));
  const { results, failure } = await soon(link.write({ [field]: 1 }));
  return [results[field], failure, done.length];
}

test.each<Accident>([
  ['goes well', [], undefined, 1],
  ['is confirmed, and the answer gets lost', [LOST], 'foreign', 1],
  ['is confirmed late', [LATE], undefined, 1],
  ['gets lost', [UNHEARD], 'foreign', 0],
  ['is refused', [{ kind: 'refuseWrite' }], 'refused', 0],
  ['closes the link', [GONE], 'closed', 0],
  ['silences the device', [LOST, DEAF], 'silent', 1],
  ['is lost, as is all about its register,', [25009, 21301, 20150].map((address) => ({ kind: 'unheard', address })), 'foreign', 0],
])('a command that %s is sent once, and done only when the device says so', async (_, faults, failure, done) => {
  for (const field of ['restart', 'AFCIClear', 'startNetwork'] as const)
    expect(await again(field, faults)).toEqual([failure ? 0 : 1, failure, done]);
});

test('a command that has not left the phone silences nobody', async () => {
  const { link, device, done } = connected([DEAF]);
  await soon(link.read(['SN']));
  expect(await soon(link.write({ restart: 1 }))).toEqual({ results: { restart: 0 }, failure: 'foreign' });
  device.faults = [];
  expect(done).toEqual([]);
});

test.each<Accident>([
  ['its answer gets lost', [LOST], undefined, 2],
  ['its answer is late', [LATE], undefined, 1],
  ['it gets lost twice', [{ ...UNHEARD, times: 2 }], undefined, 1],
  ['it never arrives', [{ kind: 'unheard', onWrite: true }], 'silent', 0],
])('a setting that works by being written is sent again until it is confirmed: %s', async (_, faults, failure, done) => {
  for (const field of ['safeParamsEnable', 'economicTimeGroupEnable', 'U7PKCaptureRodsStartScan', 'CaptureRodsStartScan'] as const)
    expect(await again(field, faults)).toEqual([failure ? 0 : 1, failure, done]);
});

test('what the phone cannot write at once is sent again, a command is not', async () => {
  const { link, transport, device } = connected();
  const { write } = transport;
  transport.isUp = () => true;
  const failNext = () => {
    transport.write = async () => {
      transport.write = write;
      throw new Error('busy');
    };
  };
  failNext();
  expect(text((await soon(link.read(['SN']))).values.SN)).toBe('A112407001230037');
  failNext();
  expect((await soon(link.write({ workMode: 1024 }))).results.workMode).toBe(1);
  expect(device.image()['50000']).toBe('0400');
  failNext();
  expect(await soon(link.write({ restart: 1 }))).toMatchObject({ results: { restart: 0 }, failure: 'foreign' });
});

test('a write that never reached the device is sent again', async () => {
  const { link, device } = connected([{ kind: 'unheard', times: 1 }]);
  expect((await soon(link.write({ workMode: 1024 }))).results.workMode).toBe(1);
  expect(device.image()['50000']).toBe('0400');
});

test.each(['smartDeviceRestart', 'CaptureRodsCommunicationModuleReset'] as const)('%s is a command', async (field) => {
  const { link, sent } = connected([{ kind: 'unheard', onWrite: true }]);
  expect((await soon(link.write({ [field]: 1 }))).results[field]).toBe(0);
  expect(sent.filter((frame) => frame.startsWith('0110'))).toHaveLength(1);
});

test('the copy of a confirmation does not confirm the next write', async () => {
  const { link, device } = connected([{ kind: 'doubled', ms: 80, times: 1 }, { kind: 'refuseWrite' }], 10);
  await soon(link.write({ ctRate: 2 }));
  expect(await soon(link.write({ ctRate: 3 }))).toEqual({ results: { ctRate: 0 }, failure: 'refused' });
  expect(device.image()['25010']).toBe('0002');
});

test('equal answers cost frames only when they follow each other closely', async () => {
  const { link, sent } = connected();
  await soon(link.read(['ctRate']));
  await jest.advanceTimersByTimeAsync(300);
  await soon(link.read(['ctRate']));
  expect(sent).toHaveLength(2);
  expect((await soon(link.read(['ctRate']))).values).toEqual({ ctRate: 1 });
  expect(sent).toHaveLength(5);
});

test('a device that refuses every marker stays usable', async () => {
  const { link } = connected([
    { kind: 'lost', times: 1 },
    { kind: 'exception', address: 10000 },
    { kind: 'exception', address: 60000 },
  ]);
  expect(await soon(link.read(['ctRate']))).toEqual({ values: { ctRate: 1 } });
});

test('an answer is found behind a stray byte', async () => {
  const { link, transport, sent } = connected();
  const hear = transport.onData;
  transport.onData = (bytes) => hear?.(Uint8Array.of(0xff, ...bytes));
  expect(await soon(link.read(['ctRate']))).toEqual({ values: { ctRate: 1 } });
  expect(sent).toHaveLength(1);
});

test('the log tells what went wrong, and no secret, not even from a late answer', async () => {
  const { link, transport, log, device } = connected([{ kind: 'refuseWrite', times: 1 }]);
  await soon(link.write({ ctRate: 2 }));
  transport.onData?.(Uint8Array.of(0xab));
  transport.onClose?.();
  expect(log).toEqual(['write ctRate: 25010+1', expect.stringMatching(/^sent 01 10/), 'received 01 90 04 4D C3', 'dropped AB', 'closed']);
  device.faults = [{ kind: 'late', ms: 4000, times: 1 }];
  expect((await soon(link.read(['checkCode']))).values).toEqual({ checkCode: '246801' });
  expect(log).toEqual(expect.arrayContaining(['no answer: silent', `dropped${' **'.repeat(11)}`, `received 01 03 06${' **'.repeat(8)}`]));
  expect(log.join()).not.toContain('32 34 36 38');
});

test('what waits for one device never reaches the next', async () => {
  const { link, transport, device, sent } = connected([{ kind: 'lost' }]);
  const read = link.read(['SN']);
  const write = link.write({ workMode: 1024 });
  await jest.advanceTimersByTimeAsync(100);
  transport.onClose?.();
  device.faults = [];
  expect(await soon(read)).toEqual({ values: {}, failure: 'closed' });
  expect(await soon(write)).toMatchObject({ results: { workMode: 0 }, failure: 'closed' });
  expect(sent).toHaveLength(1);
  expect((await soon(link.write({ workMode: 1024 }))).results.workMode).toBe(1);
});

test.each([
  ['has not begun is not sent any more', 0, { upPowerPct2: 0, breakPoint: 0 }, 'closed'],
  ['has begun goes on', 1, { upPowerPct2: 1, breakPoint: 1 }, undefined],
])('a write that %s when the phone has slept for hours', async (_, begun, results, failure) => {
  const { link, transport, sent } = connected();
  const { write } = transport;
  const sleepOnce = () => {
    noteFront(false);
    jest.setSystemTime(Date.now() + 3 * 3_600_000);
    noteFront(true);
  };
  const writing = link.write({ upPowerPct2: -500, breakPoint: 1 });
  if (begun) {
    transport.write = async (frame) => {
      await write(frame);
      if (sent.length === 1) sleepOnce();
    };
  } else sleepOnce();
  expect(await soon(writing)).toEqual({ results, failure });
  expect(sent).toHaveLength(begun * 2);
  expect((await soon(link.read(['SN']))).failure).toBeUndefined();
});

test('a frame that the phone was slow to send does not answer for the next one', async () => {
  const { link, transport } = connected();
  const { write } = transport;
  transport.write = async (frame) => {
    transport.write = write;
    await new Promise((sent) => setTimeout(sent, 12_000));
    await write(frame);
  };
  const answers = Promise.all([link.read(['SN']), link.read(['DeviceSN'])]);
  expect(await soon(answers)).toEqual([
    { values: {}, failure: 'closed' },
    { values: {}, failure: 'closed' },
  ]);
  await jest.advanceTimersByTimeAsync(2000);
  expect(text((await soon(link.read(['DeviceSN']))).values.DeviceSN)).toBe('A1L24071012000A7');
});

test('a line that babbles leaves nobody waiting', async () => {
  const { link, transport, device } = connected();
  const babble = setInterval(() => transport.onData?.(Uint8Array.of(1, 2, 3)), 20);
  device.faults = [{ kind: 'lost' }];
  expect((await soon(link.read(['SN']))).failure).toBe('foreign');
  device.faults = [];
  clearInterval(babble);
  expect(text((await soon(link.read(['SN']))).values.SN)).toBe('A112407001230037');
});

test('a doubled answer that waited behind a busy phone is not taken for the next one', async () => {
  const { link, transport } = connected([], 10);
  const copies: Uint8Array[] = [];
  const hear = transport.onData;
  transport.onData = (bytes) => {
    copies.push(bytes);
    hear?.(bytes);
  };
  await soon(link.read(['SN']));
  // The phone has been drawing; the copy has come meanwhile and is told only after the next frame has left.
  const next = link.read(['DeviceSN']);
  setTimeout(() => hear?.(copies[0]), 10);
  expect(text((await soon(next)).values.DeviceSN)).toBe('A1L24071012000A7');
});

test('no heap of bytes passes for an answer', () => {
  const request = readRequest(10000, 8);
  const answer = sealed([1, 3, 16, ...Array.from({ length: 16 }, (_, i) => i)]);
  expect(findReply(request, answer, 0)?.kind).toBe('answer');
  const refusal = sealed([1, 0x83, 2]);
  expect(findReply(request, refusal, 0)).toEqual({ kind: 'refused', frame: refusal });
  expect(findReply(request, Uint8Array.of(...refusal, ...refusal), 0)?.kind).toBe('refused');
  expect(findReply(request, Uint8Array.of(...refusal, 7, 7), 0)).toBeUndefined();
  let seed = 1;
  const random = (below: number) => {
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  for (let i = 0; i < 20_000; i++) {
    const heap = Uint8Array.from(answer).slice(0, random(answer.length + 1));
    for (let k = random(3); k >= 0 && heap.length > 0; k--) heap[random(heap.length)] ^= 1 + random(255);
    const isWhole = heap.length === answer.length && heap.every((byte, at) => byte === answer[at]);
    if (!isWhole && findReply(request, heap, 0)) throw new Error(`taken for an answer: ${toHex(heap)}`);
  }
});
