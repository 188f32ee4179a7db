import dgram from 'react-native-udp';
import { overWifi } from '../network/overWifi';
import type { OpenUdp } from './types';

export type { UdpEvents, UdpSocket } from './types';

export const openUdp: OpenUdp = (on) => {
  let socket: ReturnType<typeof dgram.createSocket> | undefined;
  let waiting: (() => void)[] | undefined = [];
  let over = false;
  const close = () => {
    if (!over) socket?.close();
    over = true;
  };
  const fail = (error: Error) => {
    if (over) return;
    close();
    on.close?.(error.message);
  };
  overWifi((made) => {
    if (over) return made();
    socket = dgram.createSocket({ type: 'udp4' });
    socket.on('message', (data: Uint8Array, from: { address: string }) => {
      if (!over) on.data(new Uint8Array(data), from.address);
    });
    socket.on('error', fail);
    socket.bind(0, (error?: Error) => {
      made();
      if (error || over) return;
      socket?.setBroadcast(true);
      on.open?.();
      for (const send of waiting ?? []) send();
      waiting = undefined;
    });
  }).catch(fail);
  return {
    send: (bytes, host, port) => {
      // The library cuts the data when the offset is not 0.
      const send = () => !over && socket?.send(bytes, 0, bytes.length, port, host, (error) => error && fail(error));
      if (waiting) waiting.push(send);
      else send();
    },
    close,
  };
};
