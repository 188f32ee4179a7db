import Sockets from 'react-native-tcp-socket';
import type { OpenTcp } from './types';

export type { TcpEvents, TcpSocket } from './types';

export const openTcp: OpenTcp = (host, port, on) => {
  let over = false;
  let reason: string | undefined;
  const socket = Sockets.createConnection({ host, port }, () => !over && on.open());
  socket.on('data', (data) => {
    if (!over) on.data(typeof data === 'string' ? Uint8Array.from(data, (one) => one.charCodeAt(0)) : new Uint8Array(data));
  });
  const end = () => {
    if (over) return;
    over = true;
    on.close(reason);
  };
  socket.on('error', (error) => {
    reason = error.message;
    socket.destroy();
    end();
  });
  socket.on('close', end);
  return {
    write: (bytes) => {
      if (!over) socket.write(bytes);
    },
    close: () => {
      over = true;
      socket.destroy();
    },
  };
};
