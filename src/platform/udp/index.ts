import dgram from 'react-native-udp';
import type { OpenUdp } from './types';

export type { UdpEvents, UdpSocket } from './types';

export const openUdp: OpenUdp = (on) => {
  const socket = dgram.createSocket({ type: 'udp4' });
  let waiting: (() => void)[] | undefined = [];
  let over = false;
  socket.on('message', (data: Uint8Array, from: { address: string }) => {
    if (!over) on.data(new Uint8Array(data), from.address);
  });
  socket.on('error', (error: Error) => {
    if (over) return;
    over = true;
    on.close?.(error.message);
  });
  socket.bind(0, () => {
    socket.setBroadcast(true);
    on.open?.();
    for (const send of waiting ?? []) send();
    waiting = undefined;
  });
  return {
    send: (bytes, host, port) => {
      // The library cuts the data when the offset is not 0.
      const send = () => socket.send(bytes, 0, bytes.length, port, host, () => {});
      if (waiting) waiting.push(send);
      else if (!over) send();
    },
    close: () => {
      over = true;
      waiting = waiting && [];
      socket.close();
    },
  };
};
