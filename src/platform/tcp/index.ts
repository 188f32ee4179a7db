import Sockets from 'react-native-tcp-socket';
import { overWifi } from '../network/overWifi';
import type { OpenTcp } from './types';

export type { TcpEvents, TcpSocket } from './types';

export const openTcp: OpenTcp = (host, port, on) => {
  let socket: Sockets.Socket | undefined;
  let over = false;
  const close = () => {
    over = true;
    socket?.destroy();
  };
  const end = (error?: Error) => {
    if (over) return;
    close();
    on.close(error?.message);
  };
  overWifi((made) => {
    if (over) return made();
    socket = Sockets.createConnection({ host, port }, () => {
      made();
      if (!over) on.open();
    });
    socket.on('data', (data) => {
      if (!over) on.data(typeof data === 'string' ? Uint8Array.from(data, (one) => one.charCodeAt(0)) : new Uint8Array(data));
    });
    socket.on('error', (error) => {
      made();
      end(error);
    });
    socket.on('close', () => end());
  }).catch(end);
  return {
    write: (bytes) => {
      if (!over) socket?.write(bytes);
    },
    close,
  };
};
