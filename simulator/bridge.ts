/*
 * Gives a browser TCP, UDP and Bluetooth through WebSockets on an existing HTTP server. The path
 * of the upgrade request selects the kind of link. Loopback hosts get real sockets, other hosts
 * and Bluetooth ids reach simulated devices. For connections, the text `open` tells the client
 * that it may send, and bytes then pass both ways until one side closes.
 */
import { createSocket } from 'node:dgram';
import type { Server } from 'node:http';
import { connect } from 'node:net';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import { deviceAt, discover } from './device/discovery';
import type { SimulatedDevice } from './device/types';
import type { Simulator } from './simulator';

const loopback = (host: string) => host === 'localhost' || host === '::1' || /^127\.\d+\.\d+\.\d+$/.test(host);
/**
 * The cast relies on the `ws` default of delivering a message as one Buffer.
 */
const bytesOf = (data: RawData) => new Uint8Array(data as Buffer);

function link(device: SimulatedDevice | undefined, client: WebSocket) {
  // A `gone` fault without an address means the whole device; one with an address does not prevent
  // the connection.
  if (!device || device.faults.some(({ kind, address }) => kind === 'gone' && address === undefined))
    return client.close(1011, 'no such device');
  const line = device.connect({ data: (bytes) => client.send(bytes), close: () => client.close() });
  client.on('message', (data: RawData) => line.receive(bytesOf(data)));
  client.on('close', () => line.close());
  client.send('open');
}

function linkOverBle(device: SimulatedDevice | undefined, client: WebSocket) {
  if (device?.connectDelay) setTimeout(() => link(device, client), device.connectDelay);
  else link(device, client);
}

function tcp(simulator: Simulator, client: WebSocket, host: string, port: number) {
  if (!loopback(host)) return link(deviceAt(simulator, host), client);
  const socket = connect({ host, port });
  socket.on('connect', () => client.send('open'));
  socket.on('data', (bytes) => client.send(bytes));
  // A close frame has room for 123 bytes of reason, so a long message has to be shortened.
  socket.on('error', (error) => client.close(1011, error.message.slice(0, 100)));
  socket.on('close', () => client.close());
  client.on('message', (data: RawData) => socket.write(bytesOf(data)));
  client.on('close', () => socket.destroy());
}

function udp(simulator: Simulator, client: WebSocket) {
  const socket = createSocket('udp4');
  // Without a listener, Node throws an `error` event, which would end the whole simulator because
  // of one failed datagram.
  socket.on('error', () => {});
  // Datagrams travel as JSON because each one needs its address beside its bytes.
  const tell = (from: string, bytes: Uint8Array) => client.send(JSON.stringify({ from, bytes: [...bytes] }));
  socket.on('message', (bytes, from) => tell(from.address, bytes));
  client.on('message', (data: RawData) => {
    const { host, port, bytes } = JSON.parse(data.toString());
    if (loopback(host)) socket.send(Uint8Array.from(bytes), port, host);
    else discover(simulator, Uint8Array.from(bytes), port, tell);
  });
  client.on('close', () => socket.close());
}

function scan(simulator: Simulator, client: WebSocket) {
  // Devices appear one by one and ever weaker: the first after 40 ms with -44, the second after 80
  // ms with -48. The `ble-` prefix added here is removed again on connecting.
  let delay = 0;
  for (const { sn, name } of simulator.nearby()) {
    delay += 40;
    setTimeout(() => client.send(JSON.stringify({ id: `ble-${sn}`, name, rssi: -40 - delay / 10 })), delay);
  }
}

/** Passes on what a browser cannot do itself: sockets and Bluetooth. Addresses outside this machine are played by the simulated devices. */
export function startBridge(server: Server, simulator: Simulator) {
  // With `noServer` the library does not attach itself to a server, so the handler below decides
  // about each path.
  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, socket, head) => {
    // The request holds just a path; the base is there because `URL` needs an absolute address.
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://simulator');
    sockets.handleUpgrade(request, socket, head, (client) => {
      const asked = (name: string) => searchParams.get(name) ?? '';
      if (pathname === '/_simulator/tcp') tcp(simulator, client, asked('host'), Number(asked('port')));
      else if (pathname === '/_simulator/udp') udp(simulator, client);
      else if (pathname === '/_simulator/ble/scan') scan(simulator, client);
      else if (pathname === '/_simulator/ble/connect') linkOverBle(simulator.answering(asked('id').replace(/^ble-/, '')), client);
      else if (pathname.startsWith('/_simulator/')) client.close(1008, 'unknown path');
      // Anything else is the development server's reloading. It gets a silent line: browsers open one socket after the other.
    });
  });
}
