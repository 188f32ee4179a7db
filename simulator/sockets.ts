/*
 * Puts one simulated device on loopback sockets. Each TCP connection opens its own line to the
 * device and passes bytes both ways, while UDP datagrams go through discovery and the replies
 * return to their sender.
 */
import { createSocket } from 'node:dgram';
import { createServer } from 'node:net';
import { deviceAt, discover } from './device/discovery';
import type { Simulator } from './simulator';

const discoveryPort = 5743;

/** The first device on real sockets of this machine, for an emulator or a tool that speaks to it without a browser. */
export function startSockets(simulator: Simulator, port: number, log: (line: string) => void) {
  const server = createServer((socket) => {
    const device = deviceAt(simulator, '10.10.100.254');
    // The device is looked up for each connection, so the server keeps listening even while there
    // is none.
    if (!device) return socket.destroy();
    const line = device.connect({ data: (bytes) => socket.write(bytes), close: () => socket.end() });
    socket.on('data', (bytes) => line.receive(new Uint8Array(bytes)));
    socket.on('error', () => socket.destroy());
    // Node emits 'close' after a destroy too, so a failed socket also ends its line.
    socket.on('close', () => line.close());
  });
  server.on('error', (error) => log(`no device over TCP: ${error.message}`));
  server.listen(port, '127.0.0.1', () => log(`a device: 127.0.0.1:${port}`));

  const finder = createSocket('udp4');
  finder.on('error', (error) => log(`no discovery: ${error.message}`));
  finder.on('message', (bytes, from) =>
    discover(simulator, new Uint8Array(bytes), discoveryPort, (_address, reply) => finder.send(reply, from.port, from.address)),
  );
  finder.bind(discoveryPort, '127.0.0.1');
}
