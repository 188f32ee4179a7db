// Finds a Chromium for the end-to-end tests; installs one when there is none.
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';

// The headless shell draws no window, and takes a quarter less of the processor.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export function find() {
  if (process.env.CHROME_PATH) return process.env.CHROME_PATH;
  for (const dir of (process.env.PATH ?? '').split(delimiter))
    for (const name of names) {
      const file = join(dir, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {}
    }
}

export function browser() {
  const found = find();
  if (found) return found;
  const debian = existsSync('/etc/os-release') && /^ID(_LIKE)?=.*debian/m.test(readFileSync('/etc/os-release', 'utf8'));
  if (debian && process.getuid?.() === 0) {
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
    spawnSync('apt-get', ['update', '-q'], { stdio: 'inherit', env });
    // Older releases have no headless shell.
    for (const name of names.slice(0, 2)) {
      console.log(`installing ${name} (apt-get)`);
      spawnSync('apt-get', ['install', '-qy', '--no-install-recommends', name], { stdio: 'inherit', env });
      const installed = find();
      if (installed) return installed;
    }
  }
  console.log('installing chromium (playwright)');
  const { status } = spawnSync(process.execPath, ['node_modules/playwright-core/cli.js', 'install', 'chromium'], { stdio: 'inherit' });
  if (status !== 0)
    throw new Error('No Chromium was found, and none could be downloaded. Install one, or name it: CHROME_PATH=/path/to/chromium');
  return undefined; // playwright finds its own
}

/** How tests and tools start the browser: no calls home, and a film in place of the camera. */
export const launchOptions = (film) => ({
  executablePath: find(),
  args: [
    '--disable-quic',
    '--disable-background-networking',
    '--disable-smooth-scrolling', // a busy machine would stop halfway
    '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1, EXCLUDE localhost',
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    ...(film ? [`--use-file-for-fake-video-capture=${film}`] : []),
  ],
});

/** For tests, which ask what the app does and not how quickly: they spare the processor. */
export function testOptions(film) {
  const options = launchOptions(film);
  // No process of its own for every frame, and no optimised code: a page under test has closed before that pays.
  options.args.push('--disable-site-isolation-trials', '--js-flags=--no-maglev,--no-turbofan');
  return options;
}
