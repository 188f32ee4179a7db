/*
 * Simulates a device around one register image, which the local link and direct calls both read
 * and write. A packet on a connection goes either to the firmware receiver or through the faults
 * to a Modbus or text answer, which leaves in order and perhaps disturbed. Writes of both ways end
 * in `take`, which tells the network side and the owner. Clock, live values and network state are
 * refreshed before a whole image or a Modbus read is given out.
 */
import { crc16, MOST_REGISTERS_READ, MOST_REGISTERS_WRITTEN, sealed } from '../../src/device/link/frames';
import { getRegisterByAddress } from '../../src/device/link/registers/table';
import { fromHex, toHex } from '../../src/device/link/values';
import { disturbed, inOrder } from './faults';
import { FirmwareReceiver, versionRegisters } from './firmware';
import { RegisterImage } from './image';
import { createNetwork } from './network';
import { factorySettings } from './settings';
import type { DeviceFault, DeviceOptions, SimulatedDevice } from './types';
import { scanReply } from './wifi';

const READ = 3;
const WRITE = 16;

const CUSTOM_SWITCH = 25006;

const NO_SUCH_FUNCTION = 1;
const NO_SUCH_VALUE = 3;
const FAILED = 4;

/**
 * The last two bytes are the check sum of those before, low byte first: 0x1234 ends the frame as
 * 34 12.
 */
const isSound = (frame: Uint8Array) => {
  const end = frame.length - 2;
  return frame.length >= 4 && crc16(frame, 0, end) === (frame[end] | (frame[end + 1] << 8));
};

const FRAMES_KEPT = 1000;

/**
 * Each word holds two values, the first in the high byte: November 2025 gives 25 * 256 + 11 =
 * 6411.
 */
const clockOf = (now: Date) => ({
  deviceRTCYYMM: ((now.getFullYear() % 100) << 8) | (now.getMonth() + 1),
  deviceRTCDDHH: (now.getDate() << 8) | now.getHours(),
  deviceRTCmmss: (now.getMinutes() << 8) | now.getSeconds(),
});

/** An inverter, data logger or energy module as the phone meets it. */
export function createDevice({
  sn,
  settings = {},
  live = () => ({}),
  now = () => new Date(),
  onWritten,
  onOnline,
}: DeviceOptions): SimulatedDevice {
  const image = new RegisterImage();
  image.set({ ...factorySettings(sn), ...settings });
  const network = createNetwork(image, sn.slice(11, 13) === '20', onOnline);
  function measure() {
    image.set({ ...clockOf(now()), ...live() });
    // Joining a network moves on only here, not by a timer: this sets the state register and may
    // call `onOnline`.
    network.measure();
  }

  /** The first word of the custom switches says which of them the second one is about: the others stay. */
  function keepSwitches(start: number, data: Uint8Array) {
    // The place in bytes of the first switch word. A write that does not hold both words passes
    // unchanged.
    const at = 2 * (CUSTOM_SWITCH - start);
    if (at < 0 || at + 4 > data.length) return data;
    const held = image.read(CUSTOM_SWITCH, 2);
    // Bits outside the mask come from the image, the others from the write: held 0x0E, mask 0x03
    // and written 0x01 give 0x0C | 0x01 = 0x0D.
    return data.map((byte, i) => (i - at === 2 || i - at === 3 ? (held[i - at] & ~data[i - 2]) | (byte & data[i - 2]) : byte));
  }

  function take(start: number, written: Uint8Array) {
    const data = keepSwitches(start, written);
    // The image comes first, because the network side reads the network's name and password from
    // it when it is told.
    image.write(start, data);
    for (let at = 0; at < data.length; at += 2) {
      const name = getRegisterByAddress(start + at / 2)?.name;
      if (name) network.written(name, wordAt(data, at));
      if (name) onWritten?.(name, wordAt(data, at));
    }
  }

  const device: SimulatedDevice = {
    sn,
    name: String(settings.ODM_SN ?? sn),
    faults: [],
    frames: [],
    firmware: new FirmwareReceiver(),
    install: (version) => image.set(versionRegisters(version)),
    image() {
      measure();
      return image.toHexMap();
    },
    write(values) {
      // All addresses are checked before the first is written, so a refused call changes nothing.
      // Each check that meets a fault uses up one of its `times`, whatever its kind.
      const refused = Object.keys(values).some((address) => nextFault(device, WRITE, Number(address), 1)?.kind === 'refuseWrite');
      if (!refused) for (const [address, hex] of Object.entries(values)) take(Number(address), fromHex(hex));
      return !refused;
    },
    connect({ data, close }) {
      let open = true;
      // `open` is checked when a piece is due, so pieces still waiting after a hang-up are
      // dropped.
      const send = inOrder((bytes) => open && data(bytes));
      const takeFirmware = (frame: Uint8Array) => {
        if (!open) return;
        const { answer, hangsUp, installs } = device.firmware.take(frame);
        if (answer) data(answer);
        if (installs) device.install(installs);
        if (!hangsUp) return;
        open = false;
        close();
      };
      return {
        receive(packet) {
          // Firmware frames leave here, so they are not kept in `frames` and do not meet the
          // device's `faults`.
          if (packet[0] === 0xfd) return takeFirmware(packet);
          if (device.frames.push(toHex(packet)) > FRAMES_KEPT) device.frames.shift();
          const fault = !isSound(packet) ? undefined : nextFault(device, packet[1], wordAt(packet, 2), wordAt(packet, 4));
          if (fault?.kind === 'gone') {
            open = false;
            return close();
          }
          // The request has no effect here; with "lost" it is carried out and only the answer is
          // dropped.
          if (fault?.kind === 'unheard') return;
          const answer = isSound(packet) ? modbus(packet, fault) : text(packet);
          if (!answer) return;
          for (const piece of disturbed(answer, fault)) send(piece);
        },
        close() {
          open = false;
        },
      };
    },
  };

  function modbus(request: Uint8Array, fault?: DeviceFault): Uint8Array {
    const [address, asked] = request;
    const start = wordAt(request, 2);
    const count = wordAt(request, 4);
    // A refusal repeats the function with its top bit set: 3 comes back as 0x83.
    const refuse = (code: number) => sealed([address, asked | 0x80, code]);
    if (fault?.kind === 'exception' || fault?.kind === 'refuseWrite') return refuse(FAILED);
    if (asked === READ) {
      if (count < 1 || count > MOST_REGISTERS_READ) return refuse(NO_SUCH_VALUE);
      measure();
      return sealed([address, asked, 2 * count, ...image.read(start, count)]);
    }
    if (asked === WRITE) {
      // Before the data stand address, function, start, count and the number of bytes, seven in
      // all; the check sum follows. Two registers need a count of 2, and 4 both as the number of
      // bytes and as the real length.
      const data = request.slice(7, -2);
      const fits = count >= 1 && count <= MOST_REGISTERS_WRITTEN && data.length === 2 * count && request[6] === data.length;
      if (!fits) return refuse(NO_SUCH_VALUE);
      take(start, data);
      return sealed([...request.slice(0, 6)]);
    }
    return refuse(NO_SUCH_FUNCTION);
  }

  return device;
}

/**
 * Bytes past the end count as 0, so a short packet still gives numbers.
 */
const wordAt = (bytes: Uint8Array, at: number) => (bytes[at] << 8) | bytes[at + 1];

/**
 * Takes the first fault that the request meets; when its `times` run out, it is removed. Start 100
 * with count 5 meets address 104 but not 105. Without an address, a fault meets any request for at
 * least one register.
 */
function nextFault(device: SimulatedDevice, asked: number, start: number, count: number): DeviceFault | undefined {
  const index = device.faults.findIndex(
    ({ kind, address = start, onWrite = kind === 'refuseWrite' }) =>
      address >= start && address < start + count && (!onWrite || asked === WRITE),
  );
  const fault = device.faults[index];
  if (fault?.times !== undefined && --fault.times <= 0) device.faults.splice(index, 1);
  return fault;
}

function text(packet: Uint8Array): Uint8Array | undefined {
  return Buffer.from(packet).toString() === 'Query Module Router Info?' ? Buffer.from(scanReply) : undefined;
}
