import type { Transport } from '../../src/device/link/line';
import type { SimulatedDevice } from './types';

/** The shortest way from a link to a device: through memory, for tests and measurements. */
export function inMemory(device: SimulatedDevice): Transport {
  const transport: Transport = { write: async (frame) => line.receive(frame) };
  const line = device.connect({ data: (bytes) => transport.onData?.(bytes), close: () => transport.onClose?.() });
  return transport;
}
