import type { Call } from './cloud';
import { placeOf } from './operationLog';
import type { Simulator } from './simulator';

/** How long the report takes after the test's page has been opened. */
const REPORT_MS = 3000;

/** When each device's test was run, by the machine's own clock. */
export const autoTests = (simulator: Simulator) => simulator.memory('auto tests', () => new Map<string, number>());

export const reportLines = [
  'Over-voltage (59.S1): 253.0 V, 2.9 s, passed',
  'Under-voltage (27.S1): 195.5 V, 1.5 s, passed',
  'Over-frequency (81>.S1): 50.2 Hz, 0.1 s, passed',
  'Under-frequency (81<.S1): 49.8 Hz, 0.1 s, passed',
];

/** The link is signed, as a file store's are: all of it must come back. */
export const reportLink = (host: string, sn: string) => `http://${host}/reports/${sn}?expires=1&signature=a%2Bb`;

export const hasReport = ({ simulator, headers }: Call, link: string) =>
  [...autoTests(simulator)].some(([sn, at]) => link === reportLink(headers.host, sn) && Date.now() - at >= REPORT_MS);

/** Opening the page runs the test. */
export function autoTestPage({ query: { sn, token }, simulator }: Call) {
  if (!simulator.userOf(token) || !placeOf(simulator, sn)) return new Response('Please sign in again.', { status: 401 });
  autoTests(simulator).set(sn, Date.now());
  const rows = reportLines.map((line) => `<p>${line.replace('<', '&lt;')}</p>`).join('');
  const html = `<!doctype html><meta name="viewport" content="width=device-width"><body style="font: 14px sans-serif; margin: 16px"><h3>Auto test of ${sn}</h3>${rows}`;
  return new Response(html, { headers: { 'content-type': 'text/html; charset=utf-8' } });
}
