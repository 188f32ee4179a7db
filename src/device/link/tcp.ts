import { logLine } from '../../base/log';
import { sleep } from '../../base/sleep';
import { showToast } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { openTcp, type TcpSocket } from '../../platform/tcp';
import { directConnect } from './connection';
import { DEVICE_ADDRESS } from './frames';
import { isFailure, Line, type Transport } from './line';
import { DeviceLink } from './link';
import { linkLog } from './log';
import { failUpload } from './state';
import { textToBytes, toHex } from './values';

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
/** The device that the pages are open for, with its serial number once it has told it. */
let session: { serialNumber?: string } = {};
/** The present connection is known to lead to it. */
let isRecognised = false;

function lose() {
  if (!current) return;
  dropTcp();
  failUpload(undefined, 'disconnected');
  if (directConnect.isLoginPage && directConnect.btnLogin) showToast({ title: i18nFormat('login.fail'), duration: 3000 });
}

function connect(): Connection {
  const connection = {} as Connection;
  connection.isOpen = new Promise((opened, failed) => {
    const lost = () => {
      clearTimeout(timer);
      failed(new Error('The device does not answer.'));
      if (current === connection) lose();
    };
    const timer = setTimeout(lost, CONNECT_TIMEOUT);
    connection.socket = openTcp(host.host, host.port, {
      open: () => {
        clearTimeout(timer);
        opened();
      },
      data: (bytes) => {
        if (current === connection) overTcp.onData?.(bytes);
      },
      close: lost,
    });
  });
  return connection;
}

/** Connects with the first frame, and again after the connection was lost. */
const overTcp: Transport = {
  async write(frame) {
    if (!host.port) throw new Error('No device is chosen.');
    current ??= connect();
    const { socket, isOpen } = current;
    await isOpen;
    socket.write(frame);
  },
  // In its own network every device has the same address, and the phone may have moved on to the network of the next one: a connection
  // that comes back must lead to the same device.
  async beforeJob() {
    if (isRecognised || !session.serialNumber || directConnect.isLoginPage) return;
    await tcpLink.readRegisters(SERIAL_NUMBER.address, SERIAL_NUMBER.size);
    if (!isRecognised) lose();
  },
};

export const tcpLink: DeviceLink = new DeviceLink(new Line(overTcp, linkLog(logLine)), (start, data) => {
  if (start !== SERIAL_NUMBER.address) return;
  const serialNumber = toHex(data.subarray(0, 2 * SERIAL_NUMBER.size));
  session.serialNumber ??= serialNumber;
  // The login takes whichever device is there.
  if (directConnect.isLoginPage && serialNumber !== session.serialNumber) session = { serialNumber };
  isRecognised = serialNumber === session.serialNumber;
});

/** Gives a check whether the session of this moment still lasts. A lost connection does not end it. */
export function watchTcpDevice(): () => boolean {
  const own = session;
  return () => own === session;
}

/** Ends the session with the device. Nothing is sent until `host` names the next one. */
export function closeTcp() {
  session = {};
  host.port = 0;
  if (current) dropTcp();
  else overTcp.onClose?.();
}

/** Closes the connection; the session goes on, and its next frame connects again. */
export function dropTcp() {
  const closing = current;
  current = undefined;
  isRecognised = false;
  if (!closing) return;
  closing.socket.close();
  overTcp.onClose?.();
}

/** A list of networks comes in several packets, one soon after the other. */
const REST_WITHIN = 300;
const TEXT_PATIENCE = 10_000;

/** Words begin with no device address: that is a late Modbus answer. */
const textFrom = (received: Uint8Array, from: number) => (received[from] === DEVICE_ADDRESS ? undefined : received.subarray(from));

/**
 * Asks the communication module something in words, such as "Query Module Router Info?". Nothing when it does not answer. The answer holds
 * names from outside: it is no single text.
 */
export function queryModule(question: string): Promise<Uint8Array | undefined> {
  const { line } = tcpLink;
  return line.inTurn(async () => {
    const first = await line.ask(textToBytes(question), textFrom, TEXT_PATIENCE);
    if (isFailure(first)) return undefined;
    const packets = [first];
    const stop = line.listen(
      (bytes) => packets.push(bytes),
      () => {},
    );
    await sleep(REST_WITHIN);
    stop();
    return Uint8Array.from(packets.flatMap((packet) => [...packet]));
  });
}
