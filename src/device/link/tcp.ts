import { directConnect } from '../../core/base/records';
import { showToast } from '../../core/base/toast';
import { i18nFormat } from '../../i18n';
import { openTcp, type TcpSocket } from '../../platform/tcp';
import { isFailure, Line, type Transport } from './line';
import { DeviceLink } from './link';
import { logFrame } from './log';
import { failUpload } from './state';
import { bytesToText, textToBytes } from './values';

/** Where the device answers. Takes effect with the next connection. */
export const host = { host: '192.168.1.105', port: 0 };

/** The phone's own patience with an address where nobody answers is too long for a page. */
const CONNECT_TIMEOUT = 5000;

interface Connection {
  socket: TcpSocket;
  isOpen: Promise<void>;
}

let current: Connection | undefined;

function connect(): Connection {
  const connection = {} as Connection;
  connection.isOpen = new Promise((opened, failed) => {
    const lost = () => {
      clearTimeout(timer);
      failed(new Error('The device does not answer.'));
      if (current !== connection) return;
      closeTcp();
      failUpload(undefined, 'disconnected');
      if (directConnect.isLoginPage && directConnect.btnLogin) showToast({ title: i18nFormat('login.fail'), duration: 3000 });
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
  forgets: true,
  async write(frame) {
    current ??= connect();
    const { socket, isOpen } = current;
    await isOpen;
    socket.write(frame);
  },
};

export const tcpLink = new DeviceLink(new Line(overTcp), logFrame);

export const isTcpOpen = () => current !== undefined;

/** Ends the connection; the next frame opens a new one. */
export function closeTcp() {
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
