export type UdpEvents = { open?(): void; data(bytes: Uint8Array, from: string): void; close?(reason?: string): void };
export type UdpSocket = { send(bytes: Uint8Array, host: string, port: number): void; close(): void };
/** May send to the broadcast address. What is sent before the socket is open goes out when it is. */
export type OpenUdp = (on: UdpEvents) => UdpSocket;
