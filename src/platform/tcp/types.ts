export type TcpEvents = { open(): void; data(bytes: Uint8Array): void; close(reason?: string): void };
export type TcpSocket = { write(bytes: Uint8Array): void; close(): void };
/** Write after `open`. `close` is called once, also when the connection never opened; not after our own `close()`. */
export type OpenTcp = (host: string, port: number, on: TcpEvents) => TcpSocket;
