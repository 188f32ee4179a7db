import { directConnect } from '../../base/records';
import { showToast } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { openTcp, type TcpSocket } from '../../platform/tcp';
import { findReply, readRequest } from './frames';
import { isFailure, Line, type Transport } from './line';
import { DeviceLink } from './link';
import { logFrame } from './log';
import { failUpload } from './state';
import { bytesToText, textToBytes, toHex } from './values';

/** Where the device answers; port 0: no device is chosen. Set it after `closeTcp`. */
export const host = { host: '192.168.1.105', port: 0 };

/** The phone's own patience with an address where nobody answers is too long for a page. */
const CONNECT_TIMEOUT = 5000;

interface Connection {
  socket: TcpSocket;
  isOpen: Promise<void>;
}

let current: Connection | undefined;

const SERIAL_NUMBER = { address: 10000, size: 8 };
const whoAreYou = readRequest(SERIAL_NUMBER.address, SERIAL_NUMBER.size);
/** Serial number of the device that the pages are open for, once it has told it. */
let expected: string | undefined;

/** Whether the answer is that of this device; nothing until it has come whole. */
function recognises(device: string | undefined) {
  let received = new Uint8Array();
  return (bytes: Uint8Array): boolean | undefined => {
    received = Uint8Array.from([...received, ...bytes]);
    const reply = findReply(whoAreYou, received, 0);
    return reply && reply.kind === 'answer' && toHex(reply.data) === device;
  };
}

/**
 * In its own network every device has the same address, and the phone may have moved on to the network of the next one: a
 * connection that comes back must lead to the same device.
 */
function connect(): Connection {
  const connection = {} as Connection;
  const device = directConnect.isLoginPage ? undefined : expected;
  connection.isOpen = new Promise((opened, failed) => {
    const lost = () => {
      clearTimeout(timer);
      failed(new Error('The device does not answer.'));
      if (current !== connection) return;
      drop();
      failUpload(undefined, 'disconnected');
      if (directConnect.isLoginPage && directConnect.btnLogin) showToast({ title: i18nFormat('login.fail'), duration: 3000 });
    };
    const timer = setTimeout(lost, CONNECT_TIMEOUT);
    let isReady = false;
    const ready = () => {
      clearTimeout(timer);
      isReady = true;
      opened();
    };
    const isDevice = recognises(device);
    connection.socket = openTcp(host.host, host.port, {
      open: () => (device ? connection.socket.write(whoAreYou) : ready()),
      data: (bytes) => {
        if (current !== connection) return;
        if (isReady) return overTcp.onData?.(bytes);
        const answer = isDevice(bytes);
        if (answer !== undefined) (answer ? ready : lost)();
      },
      close: lost,
    });
  });
  return connection;
}

/** Connects with the first frame, and again after the connection was lost. */
const overTcp: Transport = {
  forgets: true,
  async write(frame) {
    if (!host.port) throw new Error('No device is chosen.');
    current ??= connect();
    const { socket, isOpen } = current;
    await isOpen;
    socket.write(frame);
  },
};

export const tcpLink = new DeviceLink(new Line(overTcp), (direction, bytes, startAddress, dataAt) => {
  logFrame(direction, bytes, startAddress, dataAt);
  if (direction === 'received' && startAddress === SERIAL_NUMBER.address && bytes.length > 0) {
    expected = toHex(bytes.subarray(0, 2 * SERIAL_NUMBER.size));
  }
});

export const isTcpOpen = () => current !== undefined;

let session = 0;

/** Gives a check whether the session of this moment still lasts. A lost connection does not end it. */
export function watchTcpDevice(): () => boolean {
  const own = session;
  return () => own === session;
}

/** Ends the session with the device. Nothing is sent until `host` names the next one. */
export function closeTcp() {
  session++;
  expected = undefined;
  host.port = 0;
  if (current) drop();
  else overTcp.onClose?.();
}

function drop() {
  const closing = current;
  current = undefined;
  if (!closing) return;
  closing.socket.close();
  overTcp.onClose?.();
}

/** A list of networks comes in several packets, one soon after the other. */
const REST_WITHIN = 300;
const TEXT_PATIENCE = 10_000;

/** Asks the communication module something in words, such as "Query Module Router Info?". Nothing when it does not answer. */
export function queryModule(question: string): Promise<string | undefined> {
  const { line } = tcpLink;
  return line.inTurn(async () => {
    const first = await line.ask(textToBytes(question), (received) => received, TEXT_PATIENCE);
    if (isFailure(first)) return undefined;
    const packets = [first];
    const stop = line.listen(
      (bytes) => packets.push(bytes),
      () => {},
    );
    await new Promise((done) => setTimeout(done, REST_WITHIN));
    stop();
    return bytesToText(Uint8Array.from(packets.flatMap((packet) => [...packet])));
  });
}
