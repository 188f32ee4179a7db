import { createDevice } from '../../../simulator/device/device';
import { inMemory } from '../../../simulator/device/transport';
import type { DeviceFault } from '../../../simulator/device/types';
import { findReply, readRequest, sealed } from './frames';
import { Line, type Transport } from './line';
import { DeviceLink } from './link';
import { toHex } from './values';

jest.useFakeTimers();

function connected(faults: DeviceFault[] = []) {
  const device = createDevice({ sn: 'A112407001230037' });
  device.faults = faults;
  const transport = inMemory(device);
  const sent: string[] = [];
  const { write } = transport;
  transport.write = (frame) => {
    sent.push(toHex(frame));
    return write(frame);
  };
  return { device, transport, sent, link: new DeviceLink(new Line(transport)) };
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
  ['lost twice', [{ kind: 'lost', times: 2 }]],
  ['damaged', [{ kind: 'damaged', times: 1 }]],
  ['in pieces', [{ kind: 'split', times: 1 }]],
  ['doubled', [{ kind: 'doubled', times: 1 }]],
])('an answer that is %s leaves the next ones right', async (_, faults) => {
  const { link } = connected(faults);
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

test('a write without confirmation is read back; a command is never sent twice', async () => {
  const { link, sent, device } = connected([{ kind: 'lost', times: 1 }]);
  expect((await soon(link.write({ workMode: 1024 }))).results.workMode).toBe(1);
  expect(sent).toHaveLength(2);

  const restart = '0110';
  device.faults = [{ kind: 'lost', address: 25009 }];
  sent.length = 0;
  expect((await soon(link.write({ restart: 1 }))).results.restart).toBe(0);
  expect(sent.filter((frame) => frame.startsWith(restart))).toHaveLength(1);

  device.faults = [{ kind: 'refuseWrite' }];
  expect(await soon(link.write({ workMode: 257 }))).toMatchObject({ results: { workMode: 0, emsDispatchMode: 0 }, failure: 'refused' });
});

test('a write that never reached the device is sent again', async () => {
  const { transport, device } = connected();
  const { write } = transport;
  const frames: Uint8Array[] = [];
  const deaf: Transport = {
    write: async (frame) => {
      frames.push(frame);
      if (frames.length > 1) await write(frame);
    },
  };
  transport.onData = (bytes) => deaf.onData?.(bytes);
  expect((await soon(new DeviceLink(new Line(deaf)).write({ workMode: 1024 }))).results.workMode).toBe(1);
  expect(frames).toHaveLength(3);
  expect(device.image()['50000']).toBe('0400');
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
  const { link, transport } = connected();
  const babble = setInterval(() => transport.onData?.(Uint8Array.of(1, 2, 3)), 2);
  expect((await soon(link.read(['SN']))).failure).toBe('foreign');
  clearInterval(babble);
  expect(text((await soon(link.read(['SN']))).values.SN)).toBe('A112407001230037');
});

test('a doubled answer that waited behind a busy phone is not taken for the next one', async () => {
  const { link, transport } = connected();
  const copies: Uint8Array[] = [];
  const hear = transport.onData;
  transport.onData = (bytes) => {
    copies.push(bytes);
    hear?.(bytes);
  };
  await soon(link.read(['SN']));
  // The phone draws for 200 ms; the copy has come meanwhile and is told only now.
  const clock = performance.now.bind(performance);
  const busy = jest.spyOn(performance, 'now').mockImplementation(() => clock() + 200);
  const next = link.read(['DeviceSN']);
  setTimeout(() => hear?.(copies[0]), 0);
  expect(text((await soon(next)).values.DeviceSN)).toBe('A1L24071012000A7');
  busy.mockRestore();
});

test('no heap of bytes passes for an answer', () => {
  const request = readRequest(10000, 8);
  const answer = sealed([1, 3, 16, ...Array.from({ length: 16 }, (_, i) => i)]);
  expect(findReply(request, answer, 0)?.kind).toBe('answer');
  const refusal = sealed([1, 0x83, 2]);
  expect(findReply(request, refusal, 0)).toEqual({ kind: 'refused', code: 2 });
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
