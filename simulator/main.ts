/*
 * Starts the simulator's server and, once it is up, the device sockets on the same simulator; a
 * failed start ends the process with code 1.
 */
import { startSimulator } from './server';
import { startSockets } from './sockets';

const port = Number(process.env.SIMULATOR_PORT ?? 8090);
startSimulator({ port, log: console.log }).then(
  ({ url, simulator }) => {
    console.log(`the simulator: ${url}`);
    startSockets(simulator, Number(process.env.DEVICE_PORT ?? 8502), console.log);
  },
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. SIMULATOR_PORT=... gives the simulator another one.` : error.stack);
    process.exit(1);
  },
);
