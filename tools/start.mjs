// npm start: the app in the browser, with its simulator.
import { spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { needPort, prepare, quiet } from './prepare.mjs';

// Comes first and blocks until done: the programs started below live in node_modules and need the
// made files.
prepare();
const port = process.env.PORT ?? '8081';
const simulator = process.env.SIMULATOR_PORT ?? '8090';
// Both ports are checked before anything starts, so a taken one ends in a clear sentence and
// leaves no half of the pair running.
await needPort(port, 'PORT');
await needPort(simulator, 'SIMULATOR_PORT');

const page = `http://localhost:${port}`;
const asked = new URLSearchParams({
  ...(process.env.EDITION && { edition: process.env.EDITION }),
  ...(process.env.SIMULATOR_PORT && { simulator }),
});
const start = (args, more) => spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...more } });
const children = [
  start(['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', '--include=simulator/**/*.ts', 'simulator/main.ts']),
  start(['node_modules/expo/bin/cli', 'start', '--web', '--port', port], quiet),
];
let changed;
// One save can raise several events; each restarts the 100 ms, so the texts are made once after
// the last. The watcher does not keep the process alive by itself.
watch('src/i18n/texts', { persistent: false }, () => {
  clearTimeout(changed);
  changed = setTimeout(() => start(['tools/texts.mjs', '--make']), 100);
});
const stop = () => {
  for (const child of children) child.kill();
};
// App and simulator end together. The first code other than 0 is kept, and a child ended by a
// signal counts as 0. Setting the exit code also ends the waiting loop below.
for (const child of children)
  child.on('exit', (code) => {
    process.exitCode ||= code ?? 0;
    stop();
  });
process.on('SIGINT', stop).on('SIGTERM', stop);

// Asks every 200 ms until the app's server answers, or until a child has ended and no answer can
// be expected.
while (!(await fetch(`${page}/status`).catch(() => undefined))?.ok && process.exitCode === undefined)
  await new Promise((again) => setTimeout(again, 200));
if (process.exitCode !== undefined) process.exit(); // what has stopped has told why
const address = `${page}/${asked.size ? `?${asked}` : ''}`;
console.log(`the app: ${address}`);
if (process.stdout.isTTY) {
  // Each system has its own command to open an address. If it is missing nothing is lost, as the
  // address has just been printed.
  const [open, ...args] = { darwin: ['open'], win32: ['cmd', '/c', 'start'] }[process.platform] ?? ['xdg-open'];
  spawn(open, [...args, address], { stdio: 'ignore' }).on('error', () => {});
}
