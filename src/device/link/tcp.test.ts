import { createDevice } from '../../../simulator/device/device';
import type { DeviceFault } from '../../../simulator/device/types';
import { noteFront } from '../../base/away';
import { toastHost } from '../../base/toast';
import { openTcp, type TcpEvents } from '../../platform/tcp';
import { changeConnection } from './connection';
import { closeTcp, host, queryModule, tcpLink, watchTcpDevice } from './tcp';
import { bytesToText } from './values';

jest.mock('../../platform/tcp', () => ({ openTcp: jest.fn() }));
jest.useFakeTimers();

const device = createDevice({ sn: 'A112407001230037' });
let events: TcpEvents;

const choose = () => Object.assign(host, { host: '192.168.1.40', port: 502 });

beforeEach(() => {
  choose();
  jest
    .mocked(openTcp)
    .mockReset()
    .mockImplementation((_host, _port, on) => {
      events = on;
      const line = device.connect(on);
      setTimeout(on.open, 10);
      return { write: (bytes) => line.receive(bytes), close: () => line.close() };
    });
});
afterEach(closeTcp);

async function soon<T>(answer: Promise<T>, ms = 1000): Promise<T> {
  await jest.advanceTimersByTimeAsync(ms);
  return answer;
}

test('connects with the first question, and again after the connection was lost', async () => {
  expect((await soon(tcpLink.read(['workMode']))).values).toMatchObject({ workMode: 257 });
  expect(openTcp).toHaveBeenCalledWith('192.168.1.40', 502, expect.anything());
  device.faults = [{ kind: 'lost', times: 1 }];
  const cut = tcpLink.read(['workMode']);
  await jest.advanceTimersByTimeAsync(100);
  events.close();
  expect((await cut).failure).toBe('closed');
  expect((await soon(tcpLink.read(['workMode']), 100)).values).toMatchObject({ workMode: 257 });
});

test('a connection that comes back leads to the same device, or to none', async () => {
  expect((await soon(tcpLink.read(['SN']))).failure).toBeUndefined();
  events.close();
  expect((await soon(tcpLink.write({ workMode: 1024 }))).results.workMode).toBe(1);
  events.close();
  // The phone has joined the network of the next device.
  const next = createDevice({ sn: 'A112407001230047' });
  const own = device.connect;
  device.connect = next.connect;
  expect(await soon(tcpLink.write({ workMode: 257 }))).toMatchObject({ results: { workMode: 0 }, failure: 'closed' });
  expect(next.image()['50000']).toBe('0101');
  const isStillThere = watchTcpDevice();
  closeTcp();
  expect(isStillThere()).toBe(false);
  expect((await soon(tcpLink.read(['SN']))).failure).toBe('closed');
  choose();
  expect(String((await soon(tcpLink.read(['SN']))).values.SN)).toContain(next.sn);
  device.connect = own;
});

test('after hours of sleep the device is read, but what was pressed before is not written any more', async () => {
  await soon(tcpLink.read(['SN']));
  events.close();
  const [write, read] = [tcpLink.write({ workMode: 1024 }), tcpLink.read(['workMode'])];
  noteFront(false);
  jest.setSystemTime(Date.now() + 3 * 3_600_000);
  noteFront(true);
  expect((await soon(write)).failure).toBe('closed');
  expect((await soon(read)).failure).toBeUndefined();
});

test.each<DeviceFault>([
  { kind: 'doubled', ms: 20, times: 1 },
  { kind: 'lost', times: 1 },
  { kind: 'damaged', times: 1 },
])('the question "same device?" bears an answer that is $kind', async (fault) => {
  await soon(tcpLink.read(['SN']));
  events.close();
  device.faults = [fault];
  expect(await soon(tcpLink.read(['DeviceSN']), 4000)).toEqual({ values: { DeviceSN: 'A1L24071012000A7' } });
});

test('where nobody answers, the user who logs in hears of it', async () => {
  jest.mocked(openTcp).mockReturnValue({ write: jest.fn(), close: jest.fn() });
  const toast = jest.spyOn(toastHost, 'show');
  expect((await soon(tcpLink.read(['SN']), 6000)).failure).toBe('closed');
  expect(toast).not.toHaveBeenCalled();
  changeConnection({ isLoginPage: true, btnLogin: true });
  await soon(tcpLink.read(['SN']), 6000);
  expect(toast).toHaveBeenCalledTimes(1);
});

test('the module tells the networks it sees', async () => {
  expect(bytesToText((await soon(queryModule('Query Module Router Info?'))) ?? new Uint8Array())).toContain('WiFi:1,Home,82');
  expect(await soon(queryModule('What?'), 11_000)).toBeUndefined();
});
