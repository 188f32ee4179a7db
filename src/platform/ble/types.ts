export type BleState = 'on' | 'off' | 'unauthorized' | 'unsupported';
export type BleDevice = { id: string; name: string; rssi: number };
export type BleEvents = { data(bytes: Uint8Array): void; close(): void };
export type BleConnection = {
  id: string;
  /** One frame, in as few pieces as the link allows. */
  write(bytes: Uint8Array, withResponse?: boolean): Promise<void>;
  close(): Promise<void>;
};

export type Ble = {
  state(): Promise<BleState>;
  onState(changed: (state: BleState) => void): () => void;
  /** Asks the user to switch Bluetooth on; false when that was refused. */
  enable(): Promise<boolean>;
  /** Tells each device once. Gives the function that ends the scan. */
  scan(found: (device: BleDevice) => void): Promise<() => void>;
  /** Connects, asks for long frames and listens. `close` is called when the device hangs up, not after our own `close()`. */
  connect(id: string, on: BleEvents): Promise<BleConnection>;
};
