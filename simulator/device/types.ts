import type { FirmwareReceiver } from './firmware';

/** Values by register name, in the units that the app shows: kW, V, %, °C. The device turns them into words. */
export type LiveValues = Record<string, number | string>;

export type DeviceFault = {
  /**
   * "lost": the answer is lost, "unheard": the request. "gone": the device hangs up, and without an `address` takes no connection
   * until the fault is over.
   */
  kind: 'late' | 'lost' | 'unheard' | 'damaged' | 'split' | 'doubled' | 'exception' | 'refuseWrite' | 'gone';
  /** Only writes meet the fault; a refused write always is one. */
  onWrite?: boolean;
  /** How late, or how long between the pieces. */
  ms?: number;
  /** How many answers it meets; absent: all. */
  times?: number;
  /** Only requests that touch this register. */
  address?: number;
};

export type DeviceOptions = {
  sn: string;
  /** What the registers hold at first, where that differs from what every device holds. */
  settings?: LiveValues;
  /** What the device measures right now. A written register keeps what was written, a measured one follows the world. */
  live?(): LiveValues;
  now?(): Date;
  /** For each named register of a write, over the local link or through the cloud, with its first word. */
  onWritten?(register: string, word: number): void;
  /** It has joined the network that it was given. */
  onOnline?(): void;
};

/** One connection to the device, over TCP or Bluetooth. */
export type DeviceLine = { receive(bytes: Uint8Array): void; close(): void };

export type SimulatedDevice = {
  sn: string;
  /** What it is called over Bluetooth: its number, or the one that its brand gave it. */
  name: string;
  /** The register image: first address of each value to its hex text. */
  image(): Record<string, string>;
  /** Hex texts of one or more registers by first address; false when the device refuses the write. */
  write(values: Record<string, string>): boolean;
  faults: DeviceFault[];
  /** How long it takes to accept a Bluetooth connection, ms. */
  connectDelay?: number;
  /** The requests that reached it over the local link, as hex texts; the newest thousand. */
  frames: string[];
  firmware: FirmwareReceiver;
  /** Reports this version from now on. */
  install(version: string): void;
  connect(on: { data(bytes: Uint8Array): void; close(): void }): DeviceLine;
};
