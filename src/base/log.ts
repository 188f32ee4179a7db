import { appendText, documentDir, exists, remove, sizeOf } from '../platform/files';

/** The file in which one finds later what the phone and a device said to each other. */
export const LogConfig = { path: `${documentDir}logRNFS.txt`, mostBytes: 1_000_000 };

const WRITE_EVERY = 1000;

let lines: string[] = [];

async function flush() {
  const text = lines.join('');
  lines = [];
  try {
    if ((await exists(LogConfig.path)) && (await sizeOf(LogConfig.path)) > LogConfig.mostBytes) await remove(LogConfig.path);
    await appendText(LogConfig.path, text);
  } catch (error) {
    console.log('log file:', error);
  }
}

/** Secrets are masked by the one who writes. */
export function logLine(text: string) {
  if (lines.length === 0) setTimeout(flush, WRITE_EVERY);
  lines.push(`${new Date().toISOString()} ${text}\n`);
}
