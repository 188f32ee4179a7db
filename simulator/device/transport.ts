import type { Transport } from '../../src/device/link/line';
import { inOrder } from './faults';
import type { SimulatedDevice } from './types';

/** The shortest way from a link to a device: through memory, for tests and measurements. `travel` gives the ms of each packet's way. */
export function inMemory(device: SimulatedDevice, travel = () => 0): Transport {
  const toDevice = inOrder((bytes) => line.receive(bytes));
  const toPhone = inOrder((bytes) => transport.onData?.(bytes));
  const transport: Transport = { write: async (bytes) => toDevice({ after: travel(), bytes }) };
  const line = device.connect({ data: (bytes) => toPhone({ after: travel(), bytes }), close: () => transport.onClose?.() });
  return transport;
}
