import { bridge } from '../phone/index.web';
import type { OpenUdp } from './types';

export type { UdpEvents, UdpSocket } from './types';

export const openUdp: OpenUdp = (on) => {
  const socket = bridge('udp');
  const waiting: string[] = [];
  let over = false;
  socket.onopen = () => {
    on.open?.();
    for (const text of waiting) socket.send(text);
  };
  socket.onmessage = ({ data }) => {
    const { from, bytes } = JSON.parse(data);
    if (!over) on.data(Uint8Array.from(bytes), from);
  };
  socket.onclose = ({ reason }) => {
    if (!over) on.close?.(reason || undefined);
    over = true;
  };
  return {
    send: (bytes, host, port) => {
      const text = JSON.stringify({ host, port, bytes: [...bytes] });
      if (socket.readyState === WebSocket.OPEN) socket.send(text);
      else if (!over) waiting.push(text);
    },
    close: () => {
      over = true;
      socket.close();
    },
  };
};
