import { startSimulator } from './server';

const port = Number(process.env.SIMULATOR_PORT ?? 8090);
startSimulator({ port, log: console.log }).then(
  ({ url }) => console.log(`the simulator: ${url}`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. SIMULATOR_PORT=... gives the simulator another one.` : error.stack);
    process.exit(1);
  },
);
