import { simulator } from '../build/index.web';

/** What a browser cannot know about the phone: the simulator says it, and a test can change it there. */
export type Phone = {
  ip: string;
  bluetooth: 'on' | 'off' | 'unauthorized' | 'unsupported';
  location: 'on' | 'off';
  apiLevel: number;
  permissions: Record<string, 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked'>;
};

export async function phone(): Promise<Phone> {
  const reply = await fetch(`${simulator}/_simulator/phone`);
  if (!reply.ok) throw new Error('The simulator does not answer.');
  return reply.json();
}

/** Opens a WebSocket to the simulator, which passes bytes on to sockets and Bluetooth. */
export function bridge(path: string, query: Record<string, string | number> = {}) {
  const texts = Object.entries(query).map(([key, value]) => [key, String(value)]);
  const socket = new WebSocket(`${simulator.replace(/^http/, 'ws')}/_simulator/${path}?${new URLSearchParams(texts)}`);
  socket.binaryType = 'arraybuffer';
  return socket;
}
