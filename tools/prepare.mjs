// Brings a clone to the state in which it can run: packages as locked, and the made files.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
process.chdir(root);

// Nothing that the tools start may call home. "Headless" keeps Expo from downloading a debugger at every start.
export const quiet = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_UNSTABLE_HEADLESS: '1' };

export function stop(message) {
  console.error(message);
  process.exit(1);
}

function run(what, command, args) {
  const { status, error } = spawnSync(command, args, {
    stdio: 'inherit',
    shell: process.platform === 'win32' && command === 'npm',
    env: { ...process.env, ...quiet },
  });
  if (status !== 0) stop(`${what} failed${error ? `: ${error.message}` : ''}. The lines above tell why.`);
}

export function prepare() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) stop(`Node ${process.versions.node} is too old: 20.19 or newer is needed.`);
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  const mark = 'node_modules/.locked';
  if (!existsSync(mark) || readFileSync(mark, 'utf8') !== lock) {
    run('Installing the packages', 'npm', ['ci', '--no-audit', '--no-fund']);
    // What packages say of their browser versions is often wrong, and the browser's type check is about our own.
    for (const file of readdirSync('node_modules', { recursive: true })) if (file.endsWith('.web.d.ts')) rmSync(`node_modules/${file}`);
    writeFileSync(mark, lock);
  }
  // The icon font, the pages of the web frames and the texts of each language are made from their sources.
  for (const tool of [['tools/icons.mjs'], ['tools/pages.mjs'], ['tools/texts.mjs', '--make']]) run(tool[0], process.execPath, tool);
}

/** Ends with a sentence when somebody else listens there. */
export async function needPort(port, variable) {
  if (!/^\d+$/.test(port)) stop(`${variable}=${port} is no port: it must be a number.`);
  const free = await new Promise((done) => {
    const server = createServer();
    server.once('error', () => done(false));
    server.listen(port, () => server.close(() => done(true)));
  });
  if (!free) stop(`Port ${port} is taken. Close what uses it, or choose another one: ${variable}=${Number(port) + 100} npm start`);
}
