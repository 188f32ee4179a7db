// The checks that need a device nearby. They go to the phone's sockets and Bluetooth directly, and change nothing in the device.
import { isDeviceNetwork } from '../../base/deviceNetwork';
import { isValidSN } from '../../device/identity/validators';
import { answeredData, findReply, MOST_REGISTERS_READ, readRequest, sealed } from '../../device/link/frames';
import { bytesToText, textToBytes, toHex } from '../../device/link/values';
import { type BleDevice, ble } from '../../platform/ble';
import { ownIp, state } from '../../platform/network';
import { openTcp } from '../../platform/tcp';
import { openUdp } from '../../platform/udp';

/**
 * In milliseconds, and for one exchange, not a whole check: `hotspot` grants it to the search and
 * again to the connection.
 */
const PATIENCE = 15_000;
const SERIAL_NUMBER = 10000;
const readSerialNumber = readRequest(SERIAL_NUMBER, 8);

/** The longest frame of the protocol, asking for an echo. A device echoes or refuses it only when its check bytes hold: when it came whole. */
const DIAGNOSTICS = 8;
/**
 * Four bytes of head and 250 of data make 254 before sealing. The data counts from 0 to 249, so
 * each value fits in a byte and a lost or swapped piece would show in the echo.
 */
const longFrame = sealed([readSerialNumber[0], DIAGNOSTICS, 0, 0, ...Array.from({ length: 250 }, (_, index) => index)]);

/** Waits for the outcome of what `start` begins, and then calls the clean-up that it gave. */
async function outcome<T>(start: (done: (value: T) => void, failed: (reason?: string) => void) => () => void): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  // Does nothing until `start` has returned its clean-up, so the `finally` below also works when
  // `start` throws.
  let end = () => {};
  try {
    return await new Promise<T>((done, reject) => {
      // May be called after `done`, for instance when the clean-up closes the socket: a settled
      // promise ignores it.
      const failed = (reason = 'closed') => reject(new Error(reason));
      timer = setTimeout(failed, PATIENCE, 'no answer');
      end = start(done, failed);
    });
  } finally {
    clearTimeout(timer);
    end();
  }
}

const tcp = () =>
  outcome<string>((done, failed) => {
    const socket = openTcp('10.10.100.254', 502, {
      open: () => socket.write(readSerialNumber),
      // Skips the three bytes before the data; 8 registers of 2 bytes are 16, hence 3 up to 19.
      data: (bytes) => done(bytesToText(bytes.slice(3, 19))),
      close: failed,
    });
    return socket.close;
  });

const udp = () =>
  outcome<string>((done, failed) => {
    const socket = openUdp({ data: (bytes, from) => done(`${from} ${bytesToText(bytes)}`), close: failed });
    // A broadcast, since the device's address is not known yet; the first answer counts.
    socket.send(textToBytes('Query PV Inverter Module Info?'), '255.255.255.255', 5743);
    return socket.close;
  });

const firstDevice = () =>
  outcome<BleDevice>((done, failed) => {
    const scan = ble.scan((device) => isValidSN(device.name) && done(device)).catch((error) => failed(error.message));
    // The function that stops the scan comes only with the promise, so the clean-up waits for it.
    // After a failed start there is none to call.
    return () => scan.then((stop) => stop?.());
  });

/** Sends a frame, and gives the data of its answer. */
type Ask = (frame: Uint8Array, withResponse?: boolean) => Promise<Uint8Array>;

async function overBluetooth(talk: (ask: Ask, name: string) => Promise<string>) {
  const { id, name } = await firstDevice();
  // The connection has a single listener, and the `ask` under way puts its function here. Asks
  // must therefore follow one another: a second one started early would take the bytes of the
  // first.
  let hear: ((bytes: Uint8Array) => void) | undefined;
  const line = await ble.connect(id, { data: (bytes) => hear?.(bytes), close: () => {} });
  const ask: Ask = (frame, withResponse) =>
    outcome((done, failed) => {
      let received = new Uint8Array();
      hear = (bytes) => {
        // An answer may come in several pieces, so they are joined until `findReply` recognises a
        // reply; without one the wait goes on.
        received = Uint8Array.from([...received, ...bytes]);
        const reply = findReply(frame, received, 0);
        // For the long frame a refusal is as good as the echo, so both end the wait with the bytes
        // as they came.
        if (frame === longFrame) return (reply || toHex(received) === toHex(frame)) && done(received);
        if (reply?.kind === 'answer') done(answeredData(reply.frame));
        else if (reply) failed(`refused with code ${reply.frame[2]}`);
      };
      line.write(frame, withResponse).catch((error) => failed(String(error)));
      return () => {
        hear = undefined;
      };
    });
  return talk(ask, name).finally(line.close);
}

export const deviceChecks = {
  tcp,
  udp,
  bluetooth: () => overBluetooth(async (ask, name) => `${name} ${bytesToText(await ask(readSerialNumber))}`),
  'text register': () =>
    overBluetooth(async (ask) => {
      const held = await ask(readSerialNumber);
      const text = bytesToText(held);
      // In UTF-8 `ž` is the two bytes C5 BE, so encoding the text again must give the held bytes
      // followed by these.
      const encoded = toHex(textToBytes(`${text}ž`));
      if (encoded !== `${toHex(held)}C5BE`) throw new Error(`"${text}ž" would be sent as "${encoded}"`);
      return `${text} is encoded as the device holds it`;
    }),
  'long frame': () =>
    overBluetooth(async (ask) => {
      for (const withResponse of [true, false]) await ask(longFrame, withResponse);
      const { length } = await ask(readRequest(SERIAL_NUMBER, MOST_REGISTERS_READ));
      return `${longFrame.length} bytes sent with and without response, ${length} read`;
    }),
  async hotspot() {
    const ip = await ownIp();
    if (!isDeviceNetwork(ip)) throw new Error(`The phone has the address ${ip ?? '--'}. Join the Wi-Fi of a device, with mobile data on.`);
    // The parts are awaited from left to right: the connection is tried only after a device has
    // answered the broadcast.
    return `${(await state()).type} ${ip}, found ${await udp()}, reached ${await tcp()}`;
  },
};
