import { bridge } from '../phone/index.web';
import type { OpenTcp } from './types';

export type { TcpEvents, TcpSocket } from './types';

// A browser has no sockets: the simulator passes the bytes on.
export const openTcp: OpenTcp = (host, port, on) => {
  const socket = bridge('tcp', { host, port });
  let over = false;
  socket.onmessage = ({ data }) => {
    if (over) return;
    if (typeof data === 'string') on.open();
    else on.data(new Uint8Array(data));
  };
  socket.onclose = ({ reason }) => {
    if (!over) on.close(reason || undefined);
    over = true;
  };
  return {
    write: (bytes) => {
      if (socket.readyState === WebSocket.OPEN) socket.send(bytes as Uint8Array<ArrayBuffer>);
    },
    close: () => {
      over = true;
      socket.close();
    },
  };
};
